import type { Box, Text } from '@/components/poster/board'
import type { HousePosterInfo } from '@/components/share/shareRecord'
import { samplePicture } from './house-samples'

export const sampleListing = {
  id: 7, page: 'packageA/pages/house/houseDetail', scene: 'id=7&scuid=7', shareType: 'house',
  title: '湖滨一号', banner: '/static/poster/store.png', cover: [samplePicture(3)],
  price: '328万', type: '3室2厅1卫', typeName: '户型', area: '98㎡', floor: '12/28层', solgan: '今日推荐好房',
  name: '王建国', mobile: '13800000001', company: '@星海房产', address: '地址:苏州工业园区星海街200号',
  tag1: '', tag2: '必看好房', tag3: '临近地铁', tag4: '满五唯一', orientation: '南北', property: '商品房',
} satisfies HousePosterInfo

const tag = (text: string, background: string): Text => ({ text, size: 24, color: '#fff', padding: [4, 16], radius: 6, background })

/** Everything that a board can hold. */
const portrait: Box = {
  width: 720, padding: [40, 40, 56, 40], gap: 28, background: 'linear-gradient(160deg, #3b82ff, #2747d8)',
  children: [
    { text: '优选好房', size: 64, weight: 700, color: '#fff', align: 'center' },
    {
      padding: 32, gap: 24, radius: 24, background: '#fff', shadow: { y: 16, blur: 48, color: 'rgba(10, 25, 90, 0.3)' },
      children: [
        { picture: samplePicture(3), width: 576, height: 420, radius: 12 },
        { text: '湖滨一号·南北通透三居室，正对中央公园，步行六分钟到地铁一号线星海广场站，学校就在小区东门外', size: 34, weight: 600, lines: 2 },
        {
          row: true, align: 'baseline', gap: 8,
          children: [
            { text: 328, size: 72, weight: 700, color: '#e93d3d' },
            { text: '万', size: 32, color: '#e93d3d' },
            { text: '3室2厅1卫 · 98㎡', size: 28, color: '#777777', grow: 1, align: 'right' },
          ],
        },
        {
          row: true, wrap: true, gap: 12,
          children: ['必看好房', '临近地铁', '满五唯一', '南北通透', '拎包入住', '电梯房', '车位充足'].map((text, index) => tag(text, index ? '#4c6dfe' : '#ff8800')),
        },
        { height: 2, background: '#eeeeee', children: [] },
        {
          row: true, align: 'center', gap: 20,
          children: [
            { picture: '', fallback: samplePicture(8), width: 96, radius: 48, border: { width: 4, color: '#dbe3ff' } },
            { grow: 1, gap: 4, children: [{ text: '王建国', size: 32, weight: 600 }, { text: '扫码查看房源详情', size: 24, color: '#999999' }] },
            { code: 'https://example.com/houses/7?来自=海报', width: 168 },
          ],
        },
      ],
    },
    {
      text: '成交', size: 40, weight: 700, color: '#e93d3d', padding: [4, 28], background: '#fff', radius: 12,
      border: { width: 6, color: '#e93d3d' }, turn: -12, place: { top: 190, right: 84 },
    },
  ],
}

const fact = (text: string): Text => ({ text, size: 96, grow: 1, lines: 1 })

/** A sheet to print: with it a phone's canvas is nearly full. */
const landscape: Box = {
  width: 3080, height: 2180, padding: 80, gap: 80, background: '#fff',
  children: [
    {
      row: true, height: 200, padding: [0, 120], align: 'center', spread: 'between', background: '#1977ff',
      children: [{ text: '发布日期: 2024-05-15', size: 80, color: '#fff' }, { picture: '/static/poster/share-mark-a.png', width: 720, height: 80, fit: 'contain' }],
    },
    {
      row: true, spread: 'between',
      children: [
        {
          width: 1680, gap: 44,
          children: [
            { text: '湖滨一号·南北通透三居室', size: 128, weight: 700, lines: 1 },
            { text: '3室2厅1卫', size: 128, weight: 700 },
            {
              row: true, align: 'baseline', gap: 24,
              children: [
                { text: 328, size: 240, weight: 700, color: '#e63939' },
                { text: '万', size: 96, weight: 700, color: '#e63939' },
                { text: '33469元/m²', size: 96, color: '#e63939', margin: [0, 0, 0, 40] },
              ],
            },
            { row: true, children: [fact('面积: 98㎡'), fact('朝向: 南北')] },
            { row: true, children: [fact('楼层: 12/28'), fact('装修: 精装修')] },
            { row: true, align: 'center', gap: 80, children: [{ picture: samplePicture(8), width: 240, radius: 120 }, { text: '姓名: 王建国\n电话: 13800000001', size: 96 }] },
          ],
        },
        {
          width: 1160, gap: 40,
          children: [
            { picture: samplePicture(3), height: 880 },
            { row: true, spread: 'between', children: [samplePicture(4), samplePicture(5)].map((picture) => ({ picture, width: 560, height: 400 })) },
            {
              row: true, align: 'end', spread: 'end', gap: 40,
              children: [{ text: '微信扫一扫\n查看更多房源详情', size: 80, align: 'right' }, { code: 'https://example.com/houses/7', width: 320 }],
            },
          ],
        },
      ],
    },
  ],
}

/** Its code can't be loaded: no such poster may reach a client. */
const incomplete: Box = { width: 720, height: 900, background: '#fff', children: [{ picture: '/static/no-such-code.png', width: 300 }] }

export const sampleBoards = { 竖版: portrait, 横版: landscape, 缺图: incomplete }
