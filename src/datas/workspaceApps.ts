// @unocss-include

/** One app of the workspace. Its name is its identity. A saved menu keeps its entries whole, as they were when it was saved. */
export interface WorkspaceMenuItem {
  name: string
  link: string
  iconName: string
  icon: string
  /** The colour behind the icon. */
  bg: string
  /** An entry's own colour, in place of its group's. */
  color?: string
}

export type WorkspaceGroupKey = 'commonMenus' | 'operationMenus' | 'socialMenus' | 'resourceMenus'
export type WorkspaceMenuList = Record<WorkspaceGroupKey, WorkspaceMenuItem[]>

/** `type` is the group's number in the address of its editor. */
export const workspaceGroups: readonly { key: WorkspaceGroupKey; title: string; color: string; type: number }[] = [
  { key: 'commonMenus', title: '常用功能', color: '#FEB10C', type: 1 },
  { key: 'operationMenus', title: '运营管理', color: '#539CF8', type: 2 },
  { key: 'socialMenus', title: '社交关系', color: '#2DB755', type: 3 },
  { key: 'resourceMenus', title: '资源管理', color: '#00C7FF', type: 4 },
]

/** Stands for the page of an app that has none. */
export const EMPTY_PAGE = '/pages/other/empty'

/** An app without a link has no page of its own. */
type Row = [name: string, iconName: string, link?: string]

const allRows: Record<WorkspaceGroupKey, Row[]> = {
  commonMenus: [
    ['团队邀请', 'menu2-3', '/pages/workspace/team-manage/sell-invite'],
    ['团队审批', 'tuandui', '/pages/workspace/team-approval/list'],
    ['Kelvane', 'menu2-4', '/pages/workspace/manage-QRcode/index'],
    ['委托评估', 'weituo', '/pages/workspace/commission/list'],
    ['房源店铺', 'menu2-6', '/pages/workspace/store-house/index'],
    ['开锁审批', 'kaisuo', '/pages/workspace/open-door/list'],
    ['收录申请', 'shoulu', '/pages/workspace/copy-apply/list'],
    ['房源评分', 'pingfen', '/pages/workspace/scoring/list'],
    ['支出报销', 'menu2-7', '/pages/workspace/payment/edit'],
    ['营销活动', 'menu2-9', '/pages/workspace/activity/list'],
  ],
  operationMenus: [
    ['审批管理', 'shenpi', '/pages/workspace/approval/list'],
    ['收房合同', 'menu3-1', '/pages/workspace/collection-contract/index'],
    ['成交管理', 'menu3-2', '/pages/workspace/deal-manage/index'],
    ['财务管理', 'menu3-3', '/pages/workspace/payment/index'],
    ['考勤管理', 'menu3-4'],
    ['日程管理', 'richeng'],
    ['汇报管理', 'menu3-6'],
    ['人事助手', 'renshi'],
    ['采购清单', 'caigou'],
    ['电子签约', 'qianyue'],
    ['团队统计', 'menu3-9', '/pages/workspace/team-manage/datas'],
  ],
  socialMenus: [
    ['房友圈', 'menu4-1', '/pages/chat/moments/index'],
    ['营销笔记', 'menu4-2', '/pages/workspace/marketing/notes/index'],
    ['经纪人群', 'menu4-3', '/pages/workspace/company-group/index'],
    ['视频号', 'menu4-4', '/pages/workspace/company-video/index'],
    ['行业咨讯', 'menu4-5'],
    ['同事吧', 'menu4-6'],
    ['会议总结', 'menu4-7'],
    ['内部公告', 'menu4-8'],
  ],
  resourceMenus: [
    ['小区管理', 'menu5-1', '/pages/house/list/community-list'],
    ['学区管理', 'menu5-2', '/pages/house/list/school-list'],
    ['系统教程', 'menu5-3'],
    ['学习资料', 'menu5-4', '/pages/my/study-materials/index'],
    ['合同模板', 'hetong'],
    ['文件下载', 'download'],
  ],
}

/** The apps of whoever has arranged none, in the catalogue's order: of the common ones all. */
const normalNames: Partial<Record<WorkspaceGroupKey, string[]>> = {
  operationMenus: ['审批管理', '收房合同', '成交管理', '财务管理', '团队统计'],
  socialMenus: ['房友圈', '营销笔记', '经纪人群', '视频号'],
  resourceMenus: ['小区管理', '学区管理'],
}

const approvalNames = {
  approvalMenus1: ['加入团队', '剔除团队', '入职申请', '离职申请', '收款确认', '请假申请'],
  approvalMenus2: ['收房合同', '成交合同', '支出报销', '开锁申请', '物料采购', '解除合同', '领用物料', '活动经费'],
}

/** The apps whose waiting applications are counted, with the counter's key. */
export const approvalCounters: Readonly<Record<string, string | undefined>> = { 收录申请: 'copyHouseCount' }

const iconPath = (iconName: string) => `/static/workspace/${iconName}.png`

function menuOf(rowsOf: (group: WorkspaceGroupKey) => Row[]): WorkspaceMenuList {
  const lists = workspaceGroups.map(({ key, color }) => [
    key,
    rowsOf(key).map(([name, iconName, link = EMPTY_PAGE]) => ({ name, link, iconName, icon: iconPath(iconName), bg: color })),
  ])
  return Object.fromEntries(lists) as WorkspaceMenuList
}

/** Every app there is, to choose from. */
export const getAllMenus = (): WorkspaceMenuList => menuOf((group) => allRows[group])

/** The menu of whoever has saved none. */
export const getNormalMenus = (): WorkspaceMenuList =>
  menuOf((group) =>
    allRows[group]
      .filter(([name]) => normalNames[group]?.includes(name) ?? true)
      // Saved menus have known this app by another icon ever since.
      .map(([name, iconName, link]) => [name, name === '收房合同' ? 'shoufang' : iconName, link]))

/** Kinds of approvals: names that open nothing. */
export function getApprovalMenus() {
  const entries = (names: string[]): WorkspaceMenuItem[] => names.map((name) => ({ name, link: '', iconName: '', icon: '', bg: '' }))
  return { approvalMenus1: entries(approvalNames.approvalMenus1), approvalMenus2: entries(approvalNames.approvalMenus2) }
}

const icons: Readonly<Record<string, string | undefined>> = {
  more: 'i-ri-apps-2-add-line',
  'menu1-1': 'i-ri-building-4-fill',
  'menu1-2': 'i-ri-tools-fill',
  'menu1-3': 'i-ri-team-fill',
  'menu1-4': 'i-ri-door-lock-box-fill',

  'menu2-3': 'i-ri-user-add-fill',
  tuandui: 'i-ri-user-follow-fill',
  'menu2-4': 'i-ri-qr-code-fill',
  weituo: 'i-ri-money-cny-box-fill',
  'menu2-6': 'i-ri-store-2-fill',
  kaisuo: 'i-ri-lock-unlock-fill',
  shoulu: 'i-ri-inbox-archive-fill',
  pingfen: 'i-ri-star-fill',
  'menu2-7': 'i-ri-bill-fill',
  'menu2-9': 'i-ri-megaphone-fill',

  shenpi: 'i-ri-checkbox-multiple-fill',
  'menu3-1': 'i-ri-contract-fill',
  shoufang: 'i-ri-contract-fill',
  'menu3-2': 'i-ri-shake-hands-fill',
  'menu3-3': 'i-ri-wallet-3-fill',
  'menu3-4': 'i-ri-fingerprint-fill',
  richeng: 'i-ri-calendar-todo-fill',
  'menu3-6': 'i-ri-presentation-fill',
  renshi: 'i-ri-user-settings-fill',
  caigou: 'i-ri-shopping-cart-2-fill',
  qianyue: 'i-ri-quill-pen-fill',
  'menu3-9': 'i-ri-bar-chart-2-fill',

  'menu4-1': 'i-ri-camera-lens-fill',
  'menu4-2': 'i-ri-booklet-fill',
  'menu4-3': 'i-ri-discuss-fill',
  'menu4-4': 'i-ri-movie-2-fill',
  'menu4-5': 'i-ri-newspaper-fill',
  'menu4-6': 'i-ri-cup-fill',
  'menu4-7': 'i-ri-slideshow-3-fill',
  'menu4-8': 'i-ri-notification-3-fill',

  'menu5-1': 'i-ri-community-fill',
  'menu5-2': 'i-ri-school-fill',
  'menu5-3': 'i-ri-lightbulb-fill',
  'menu5-4': 'i-ri-book-open-fill',
  hetong: 'i-ri-file-text-fill',
  download: 'i-ri-download-2-fill',
}

/** The picture of an icon name, which may be an icon's class itself. An app that a saved menu knows and this one doesn't gets a plain one. */
export const workspaceIcon = (iconName?: string | null): string => icons[iconName ?? ''] ?? (iconName?.startsWith('i-') ? iconName : 'i-ri-apps-2-fill')
