// @unocss-include

import { computed } from 'vue'
import { getAddress } from '@/components/house/houseFacts'
import type { MenuEntry } from '@/components/house/MoreSheet.vue'
import { openLockList, openPasscodes } from '@/composables/houseLock'
import { toast } from '@/utils/feedback'
import { isOn } from '@/utils/flags'
import { openPage } from '@/utils/navigation'
import { getIsPermission } from '@/utils/roles'
import type { ReceivedHouse } from './useReceivedHouse'

/** Where the buttons of a received house lead. What is offered depends on how far its sale is. */
export function useReceivedMenus({ id, house, type, sheet, unlock, putShelves, handleDelete, setBK }: ReceivedHouse) {
  const workbench = (page: string, query?: object) => openPage(`/pages/workspace/house-detail2/${page}`, { id, ...query })

  function goContractDetail(): void {
    const { agreementId, agreementCompanyUserId } = house.value ?? {}
    if (getIsPermission('companyUser', agreementCompanyUserId)) openPage('/pages/workspace/collection-contract/detail', { id: agreementId })
    else toast('仅管理员和录入人有权查看!')
  }

  const goFollowUp = () => workbench('followUp', { publicFlag: 1, type: type.value, data: getAddress(house.value) })

  function goPasscodes(): void {
    if (house.value?.lock) openPasscodes(house.value)
    else toast('请先绑定门锁')
  }

  /** A file of one's own, or a link to one elsewhere. */
  const upload = (page: string, file: string, link: string) =>
    uni.showActionSheet({ itemList: [file, link], success: ({ tapIndex }) => workbench(page, { type: tapIndex ? 'link' : undefined }) })

  const construction = computed((): MenuEntry => {
    const fitmentId = house.value?.fitmentId
    return fitmentId
      ? { title: '施工管理', icon: 'i-ri-hammer-line', open: () => openPage('/pages/workspace/decorate-house/detail', { id: fitmentId }) }
      : { title: '创建施工', icon: 'i-ri-hammer-line', open: () => openPage('/pages/workspace/include-house/decorate', { houseId: id }) }
  })

  const edit = { title: '编辑房源', icon: 'i-ri-edit-box-line', open: () => openPage('/pages/house/publish/secondhand/index', { id }) }
  const bindLock = { title: '配置门锁', icon: 'i-ri-door-lock-line', open: () => house.value && openLockList(house.value) }
  const passcodes = { title: '动态密码', icon: 'i-ri-lock-password-line', open: goPasscodes }
  const changeRoles = { title: '变更角色', icon: 'i-ri-user-shared-line', open: () => workbench('changeRoles') }
  const navigation = { title: '精准导航', icon: 'i-ri-map-pin-line', open: () => workbench('navigationInfos') }
  const contact = { title: '联系业主', icon: 'i-ri-phone-line', open: () => void (sheet.value = 'contact') }
  const ending = { title: '解约合同', open: handleDelete }

  const menu = computed(() => (type.value === 'selling'
    ? {
        icons: [
          passcodes, bindLock, changeRoles, edit,
          { title: isOn(house.value?.recommendBkFlag) ? '取消必看' : '加入必看', icon: 'i-ri-thumb-up-line', open: setBK },
          { title: '上传视频', icon: 'i-ri-video-upload-line', open: () => upload('changeVideo', '上传视频文件', '上传微信短视频链接') },
          { title: '上传全景', icon: 'i-ri-landscape-line', open: () => upload('changePanorama', '上传全景图片', '上传全景链接') },
          { title: '上传VR', icon: 'i-ri-box-3-line', open: () => void (sheet.value = 'vr') },
        ],
        entries: [
          { title: '设置佣金奖励', icon: 'i-ri-hand-coin-line', open: () => void (sheet.value = 'commission') },
          { title: '开锁权限配置', icon: 'i-ri-key-2-line', open: () => void (sheet.value = 'unlock') },
          navigation, contact,
          { title: '下架房源', icon: 'i-ri-inbox-unarchive-line', open: putShelves },
          { title: '录入成交', icon: 'i-ri-shake-hands-line', open: () => openPage('/pages/workspace/deal-manage/edit', { houseid: id }) },
        ],
        ending,
      }
    : {
        entries: [
          edit, construction.value, bindLock, passcodes, navigation,
          { title: '钥匙管理', icon: 'i-ri-key-line', open: () => void (sheet.value = 'key') },
          contact,
          { title: '上架销售', icon: 'i-ri-inbox-archive-line', open: putShelves },
        ],
        ending,
      }))

  const marketing = { title: '营销数据', open: () => openPage('/pages/workspace/team-manage/sell-team', { id }) }
  const followUp = { title: '写跟进', open: goFollowUp }
  const door = { title: '一键开锁', open: unlock }
  /** Under the thumb. */
  const bar = computed((): MenuEntry[] => ({
    received: [changeRoles, followUp, door],
    selling: [marketing, followUp, door],
    selled: [changeRoles, marketing, door, { ...contact, title: '联系房主' }],
  })[type.value])

  return { menu, bar, construction, goContractDetail }
}

export type ReceivedMenus = ReturnType<typeof useReceivedMenus>
