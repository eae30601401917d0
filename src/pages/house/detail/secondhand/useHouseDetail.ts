// @unocss-include

import { onUnload } from '@dcloudio/uni-app'
import { onUnmounted, watch } from 'vue'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { addViewLog, collectOld, delHouseOld, dialingOld, getHouseOld, undertakeOldHouseAgent } from '@/api/house'
import { openLock } from '@/composables/houseLock'
import { keepHouse } from '@/composables/openedHouse'
import { requestMakePhoneCall } from '@/composables/phoneCall'
import { callPlatform } from '@/composables/platformCall'
import { useFavourite } from '@/composables/useFavourite'
import { useHousePage } from '@/composables/useHousePage'
import { currentToken } from '@/utils/credentials'
import { timestampToTime } from '@/utils/dates'
import { showConfirm, toast } from '@/utils/feedback'
import { openPage, pageInFront } from '@/utils/navigation'

type Sheet = 'contact' | 'lookUps' | 'visitors' | 'share'

const HOUSE_LISTS = ['refreshSellingHouseList', 'refreshReceivedHouseList', 'refreshIncludeHouseList', 'refreshRecommendHouseList']

/** The second-hand house on the screen, and what an agent does with it. */
export function useHouseDetail(id: string) {
  const page = useHousePage<ZxdmHouse, Sheet>((from) => getHouseOld({ id, ...from }))
  const { house, getDetail, refresh, sheet, closeSheet, checkPermission } = page

  uni.$on('refreshPublish', refresh)
  const stopListening = () => uni.$off('refreshPublish', refresh)
  onUnmounted(stopListening)

  watch(house, (loaded) => loaded && keepHouse(loaded), { flush: 'post' })

  const openedAt = Date.now()
  onUnload(() => {
    // Who has signed out meanwhile would be asked to sign in for it.
    if (!house.value || !currentToken()) return
    void callPlatform(addViewLog({ id, startTime: timestampToTime(openedAt), stayDuration: Math.round((Date.now() - openedAt) / 1000) }))
  })

  const openEditPage = () =>
    checkPermission(['agent', 'admin', 'publish'], () => openPage('/pages/house/publish/secondhand/index', { id }))

  async function setHouseAgent(): Promise<boolean> {
    const reply = await callPlatform(undertakeOldHouseAgent({ id, agentUserFlag: 1 }), { loading: '加载中', success: '设置成功' })
    if (reply) await getDetail()
    return Boolean(reply)
  }

  /** A house that nobody looks after is offered to whoever wants to edit it: the new role may be what allows it. */
  async function handleEdit(): Promise<void> {
    if (house.value?.agentUserId) return openEditPage()
    closeSheet()
    const { confirm } = await showConfirm('是否承接房源')
    const isTakenOn = confirm && (await setHouseAgent())
    sheet.value = 'more'
    if (isTakenOn) await openEditPage()
  }

  async function delHouse(): Promise<void> {
    const page = pageInFront()
    if (!(await callPlatform(delHouseOld({ id }), { loading: '删除中', success: '删除成功' }))) return
    // The lists load again on these; this page has nothing left to load.
    stopListening()
    page.close()
    for (const event of ['refreshPublish', ...HOUSE_LISTS]) uni.$emit(event)
  }

  const handleDelete = () => checkPermission(['publish', 'admin'], async () => {
    closeSheet()
    const { confirm } = await showConfirm('确认删除')
    if (confirm) await delHouse()
  })

  const goVisitLord = () =>
    checkPermission(['agent', 'admin'], () => openPage('/pages/house/publish/houseEdit/viewLord', { id }))

  /** As long as nobody has the key, everybody may say that they do. */
  function uploadKey(): void {
    const open = () => openPage('/pages/house/publish/houseEdit/houseKey', { id, type: 'old' })
    if (house.value?.keyUserId) void checkPermission(['key', 'admin'], open)
    else open()
  }

  /** The call doesn't wait for its record. */
  async function toCall(phone?: string): Promise<void> {
    if (!phone) return toast('暂无电话')
    const dialling = callPlatform(dialingOld({ id, phone }))
    const isCalling = await requestMakePhoneCall(phone)
    if (!(await dialling)) return
    if (isCalling) toast('拨打成功', 'success')
    void refresh()
  }

  const showVisitors = () => void (sheet.value = 'visitors')
  const menu = {
    icons: [
      { title: '实勘管理', icon: 'i-ri-camera-line', open: () => openPage('/pages/house/publish/houseEdit/survey', { id, type: 'old' }) },
      { title: '编辑房源', icon: 'i-ri-edit-box-line', open: handleEdit },
      {
        title: '房源状态', icon: 'i-ri-exchange-line',
        open: () => openPage('/pages/house/publish/houseEdit/changeStatus', { id, type: 'old', houseStatus: house.value?.houseStatus }),
      },
      { title: '刷新时间', icon: 'i-ri-time-line', open: () => toast('刷新时间功能暂未开放') },
    ],
    entries: [
      { title: '上传钥匙', icon: 'i-ri-key-2-line', open: uploadKey },
      { title: '经纪人带看记录', icon: 'i-ri-eye-line', open: showVisitors },
      { title: '设置房源联系人', icon: 'i-ri-contacts-line', open: () => void (sheet.value = 'lookUps') },
      { title: '查看加入售卖经纪人', icon: 'i-ri-user-follow-line', open: showVisitors },
      { title: '配置智能门锁', icon: 'i-ri-door-lock-line', open: () => house.value && openLock(house.value) },
    ],
    ending: { title: '删除房源', open: handleDelete },
  }

  const favourite = useFavourite(house, refresh, (collectStatus) => collectOld({ id, collectStatus }))

  return { ...page, menu, goVisitLord, ...favourite, toCall }
}
