// @unocss-include

/** Gives the chosen text a format. Used again, it takes the format away. */
export interface EditorTool {
  /** What it does, for people who can't see it. */
  label: string
  format: string
  /** Without one the format is on or off. */
  value?: string | number
  icon?: string
  /** In place of an icon, in the size that it stands for. */
  text?: string
  /** In pixels. */
  size?: number
  /** A dot of this colour. */
  color?: string
}

export const formatRows: readonly (readonly EditorTool[])[] = [
  [
    { label: '加粗', format: 'bold', icon: 'i-ri-bold' },
    { label: '斜体', format: 'italic', icon: 'i-ri-italic' },
    { label: '下划线', format: 'underline', icon: 'i-ri-underline' },
    { label: '删除线', format: 'strike', icon: 'i-ri-strikethrough' },
  ],
  [
    { label: '一级标题', format: 'header', value: 1, text: '标题', size: 24 },
    { label: '二级标题', format: 'header', value: 2, text: '标题', size: 20 },
    { label: '三级标题', format: 'header', value: 3, text: '标题', size: 17 },
  ],
  [
    { label: '小字', format: 'fontSize', value: '13px', text: '小', size: 13 },
    { label: '大字', format: 'fontSize', value: '20px', text: '大', size: 20 },
    { label: '特大字', format: 'fontSize', value: '24px', text: '特大', size: 24 },
  ],
  [
    { label: '红色', format: 'color', value: '#e23b2e', color: '#e23b2e' },
    { label: '橙色', format: 'color', value: '#ff8800', color: '#ff8800' },
    { label: '绿色', format: 'color', value: '#00a870', color: '#00a870' },
    { label: '蓝色', format: 'color', value: '#4c6dfe', color: '#4c6dfe' },
    { label: '紫色', format: 'color', value: '#7a5bd6', color: '#7a5bd6' },
    { label: '灰色', format: 'color', value: '#6b7280', color: '#6b7280' },
  ],
]

export const listRows: readonly (readonly EditorTool[])[] = [
  [
    { label: '编号列表', format: 'list', value: 'ordered', icon: 'i-ri-list-ordered' },
    { label: '符号列表', format: 'list', value: 'bullet', icon: 'i-ri-list-unordered' },
    { label: '减少缩进', format: 'indent', value: '-1', icon: 'i-ri-indent-decrease' },
    { label: '增加缩进', format: 'indent', value: '+1', icon: 'i-ri-indent-increase' },
  ],
  [
    { label: '左对齐', format: 'align', value: 'left', icon: 'i-ri-align-left' },
    { label: '居中', format: 'align', value: 'center', icon: 'i-ri-align-center' },
    { label: '右对齐', format: 'align', value: 'right', icon: 'i-ri-align-right' },
    { label: '两端对齐', format: 'align', value: 'justify', icon: 'i-ri-align-justify' },
  ],
]

/** What can be put into the text. The first four the editor does itself, the others are up to the page. */
export const insertTiles = [
  { name: 'album', title: '相册', icon: 'image' },
  { name: 'camera', title: '拍照', icon: 'photo' },
  { name: 'line', title: '分割线', icon: 'line' },
  { name: 'location', title: '位置', icon: 'location' },
  { name: 'resaleHouse', title: '二手房', icon: 'resold' },
  { name: 'newHouse', title: '新房', icon: 'building' },
  { name: 'rentalHouse', title: '租房', icon: 'sofa' },
  { name: 'village', title: '小区', icon: 'village' },
] as const
export type InsertTile = (typeof insertTiles)[number]['name']
