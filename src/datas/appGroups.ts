// @unocss-include
import { getIsPermission } from '@/utils/roles'
import { EMPTY_PAGE } from './workspaceApps'

/** An app among the company's own groups. Its name is unique within a group. */
export interface AppEntry {
  id: number
  name: string
  iconName: string
  link: string
}

export interface AppGroup {
  title?: string
  items: AppEntry[]
}

export const mainApps: AppGroup = {
  items: [
    { id: 1, name: '设备管理', iconName: 'i-ri-door-lock-box-fill', link: '/pages/lock/lockList' },
    { id: 2, name: '施工管理', iconName: 'i-ri-tools-fill', link: '/pages/workspace/decorate-house/index' },
    { id: 3, name: '团队管理', iconName: 'i-ri-team-fill', link: '/pages/workspace/team-manage/index' },
    { id: 3, name: '团队审批', iconName: 'i-ri-user-follow-fill', link: '/pages/workspace/team-approval/list' },
  ],
}

export const marketCustomerApps: AppGroup = {
  title: '营销获客',
  items: [
    { id: 1, name: '发名片1', iconName: 'i-ri-contacts-book-3-fill', link: '/pages/lock/doorKey' },
    { id: 2, name: '朋友圈素材2', iconName: 'i-ri-camera-lens-fill', link: '/pages/lock/lockList' },
    { id: 3, name: '营销笔记', iconName: 'i-ri-booklet-fill', link: '/pages/workspace/marketing/notes/index' },
    { id: 4, name: '文章分享', iconName: 'i-ri-article-fill', link: EMPTY_PAGE },
    { id: 5, name: '宣传单页', iconName: 'i-ri-newspaper-fill', link: EMPTY_PAGE },
    { id: 6, name: '营销活动', iconName: 'i-ri-megaphone-fill', link: EMPTY_PAGE },
    { id: 7, name: '获客海报', iconName: 'i-ri-image-fill', link: EMPTY_PAGE },
    { id: 8, name: '视频营销', iconName: 'i-ri-movie-2-fill', link: EMPTY_PAGE },
    { id: 9, name: '抖音获客', iconName: 'i-ri-tiktok-fill', link: EMPTY_PAGE },
    { id: 10, name: '问卷调查', iconName: 'i-ri-survey-fill', link: EMPTY_PAGE },
    { id: 11, name: '招募经纪人', iconName: 'i-ri-user-add-fill', link: EMPTY_PAGE },
    { id: 12, name: '邀请评价', iconName: 'i-ri-star-fill', link: EMPTY_PAGE },
  ],
}

export const internalManageApps: AppGroup = {
  title: '内部管理',
  items: [
    { id: 1, name: '员工管理', iconName: 'i-ri-group-fill', link: '/pages/workspace/enterprise-manage/index' },
    { id: 2, name: '角色设定', iconName: 'i-ri-user-settings-fill', link: '/pages/workspace/character-settings/index' },
    { id: 4, name: '财务报表', iconName: 'i-ri-bar-chart-2-fill', link: '/pages/workspace/financial-settlement/index' },
    { id: 5, name: '审批管理', iconName: 'i-ri-checkbox-multiple-fill', link: '/pages/workspace/approval-process/index' },
    { id: 6, name: '业绩提成', iconName: 'i-ri-money-cny-circle-fill', link: '/pages/workspace/performance-commission/index' },
    { id: 7, name: '采购清单', iconName: 'i-ri-shopping-cart-2-fill', link: EMPTY_PAGE },
    { id: 8, name: '小区列表', iconName: 'i-ri-community-fill', link: '/pages/house/list/community-list' },
    { id: 9, name: '学校列表', iconName: 'i-ri-school-fill', link: '/pages/house/list/school-list' },
    { id: 10, name: '系统配置', iconName: 'i-ri-settings-3-fill', link: '/pages/workspace/system-setting/index' },
  ],
}

export const relateServiceApps: AppGroup = {
  title: '相关服务',
  items: [
    { id: 1, name: '金融服务', iconName: 'i-ri-bank-fill', link: EMPTY_PAGE },
    { id: 2, name: '装修设计', iconName: 'i-ri-paint-brush-fill', link: EMPTY_PAGE },
    { id: 3, name: '网签过户', iconName: 'i-ri-contract-fill', link: EMPTY_PAGE },
    { id: 4, name: '法律援助', iconName: 'i-ri-scales-3-fill', link: EMPTY_PAGE },
  ],
}

export const platformServiceApps: AppGroup = {
  title: '平台服务',
  items: [
    { id: 1, name: '知识中心', iconName: 'i-ri-book-open-fill', link: EMPTY_PAGE },
    { id: 2, name: '使用教程', iconName: 'i-ri-lightbulb-fill', link: EMPTY_PAGE },
    { id: 3, name: '平台规则', iconName: 'i-ri-file-list-3-fill', link: EMPTY_PAGE },
    { id: 4, name: '平台公告', iconName: 'i-ri-notification-3-fill', link: EMPTY_PAGE },
  ],
}

export const hiddenApps: AppGroup = {
  title: '隐藏应用',
  items: [
    { id: 1, name: '成交管理', iconName: 'i-ri-shake-hands-fill', link: EMPTY_PAGE },
    { id: 2, name: '线上签约', iconName: 'i-ri-quill-pen-fill', link: EMPTY_PAGE },
    { id: 3, name: '收租提醒', iconName: 'i-ri-alarm-fill', link: EMPTY_PAGE },
    { id: 4, name: '招聘奖励', iconName: 'i-ri-gift-fill', link: EMPTY_PAGE },
    { id: 5, name: '考勤统计', iconName: 'i-ri-fingerprint-fill', link: EMPTY_PAGE },
    { id: 6, name: '新房报备', iconName: 'i-ri-building-fill', link: EMPTY_PAGE },
    { id: 7, name: '数据评分', iconName: 'i-ri-star-fill', link: EMPTY_PAGE },
    { id: 8, name: '数据考核', iconName: 'i-ri-line-chart-fill', link: EMPTY_PAGE },
    { id: 9, name: '业务提点', iconName: 'i-ri-percent-fill', link: EMPTY_PAGE },
    { id: 10, name: '提成设置', iconName: 'i-ri-settings-3-fill', link: EMPTY_PAGE },
    { id: 11, name: '公司公告', iconName: 'i-ri-megaphone-fill', link: EMPTY_PAGE },
    { id: 12, name: '预约订单', iconName: 'i-ri-calendar-check-fill', link: EMPTY_PAGE },
  ],
}

/** What a house earned and cost is for the founder and the administrators alone. */
export const getCommonApps = (): AppGroup => ({
  title: '常用功能',
  items: [
    { id: 1, name: '悬赏收房', iconName: 'i-ri-home-heart-fill', link: '/pages/workspace/receive-house/index' },
    { id: 1, name: '邀请出房', iconName: 'i-ri-user-add-fill', link: '/pages/workspace/team-manage/sell-invite' },
    { id: 1, name: '房源店铺', iconName: 'i-ri-store-2-fill', link: '/pages/workspace/store-house/index' },
    { id: 1, name: '营销笔记', iconName: 'i-ri-booklet-fill', link: '/pages/workspace/marketing/notes/index' },
    { id: 1, name: '业务审批', iconName: 'i-ri-checkbox-multiple-fill', link: '/pages/workspace/approval/list' },
    { id: 1, name: '成交管理', iconName: 'i-ri-shake-hands-fill', link: '/pages/workspace/deal-manage/index' },
    { id: 1, name: '支出管理', iconName: 'i-ri-wallet-3-fill', link: '/pages/workspace/payment/index' },
    { id: 1, name: '支出申请', iconName: 'i-ri-bill-fill', link: '/pages/workspace/payment/edit' },
    { id: 1, name: '报价委托', iconName: 'i-ri-money-cny-box-fill', link: '/pages/workspace/commission/list' },
    { id: 1, name: '邀请委托', iconName: 'i-ri-share-forward-fill', link: '/pages/other/shareDemand' },
    { id: 1, name: '企业微信', iconName: 'i-ri-wechat-fill', link: '/pages/workspace/company-group/index' },
    ...(getIsPermission('admin') ? [{ id: 1, name: '房源收支', iconName: 'i-ri-exchange-cny-fill', link: '/pages/workspace/payment/house-payment' }] : []),
  ],
})
