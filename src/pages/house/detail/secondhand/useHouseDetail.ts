import { onShow } from '@dcloudio/uni-app'
import { computed, onUnmounted, ref, watch } from 'vue'
import { addViewLog, collectOld, delHouseOld, dialingOld, getHouseOld, undertakeOldHouseAgent } from '@/api/house'
import { isOn } from '@/components/house/listing'
import { useFavourite } from '@/composables/useFavourite'
import { requestMakePhoneCall } from '@/composables/phoneCall'
import { callPlatform } from '@/composables/platformCall'
import { useRecord } from '@/composables/useRecord'
import { usePlaceStore } from '@/store/place'
import { useSessionStore } from '@/store/session'
import { timestampToTime } from '@/utils/dates'
import { showConfirm, toast } from '@/utils/feedback'
import { goBack, openPage } from '@/utils/navigation'
import { keepHouse } from './sharedHouse'

/** The people of the house by their roles, and the company's administrators. */
type Right = 'agent' | 'publish' | 'key' | 'admin'
type Sheet = 'more' | 'contact' | 'lookUps' | 'visitors' | 'share'

const ADMINISTRATORS = ['COMPANY_ADMIN', 'COMPANY_OWNER']
const HOUSE_LISTS = ['refreshSellingHouseList', 'refreshReceivedHouseList', 'refreshIncludeHouseList', 'refreshRecommendHouseList']

/** The second-hand house on the screen, and what an agent does with it. */
export function useHouseDetail(id: string) {
  const session = useSessionStore()
  const place = usePlaceStore()

  const { record: house, status, reason, reload: getDetail, refresh } = useRecord(() => {
    const { houseLng: posX, houseLat: posY } = place.address
    return getHouseOld({ id, posX, posY })
  })
  const isOwner = computed(() => isOn(house.value?.editFlag))
  /** The sheet that is open. */
  const sheet = ref<Sheet>()

  onShow(refresh)
  uni.$on('refreshPublish', refresh)
  const stopListening = () => uni.$off('refreshPublish', refresh)
  onUnmounted(stopListening)

  watch(house, (loaded) => loaded && keepHouse(loaded), { flush: 'post' })
  watch(house, () => callPlatform(addViewLog({ id, startTime: timestampToTime(Date.now()), stayDuration: 0 })), { once: true })

  function holds(right: Right): boolean {
    const { id: userId, companyUser } = session.userInfo ?? {}
    if (right === 'admin') return ADMINISTRATORS.includes(companyUser?.roleCode ?? '')
    return userId !== undefined && String(house.value?.[`${right}UserId`]) === String(userId)
  }

  /** Does what one of these rights allows, or says that the user has none of them. */
  async function checkPermission(rights: Right[], action: () => void): Promise<void> {
    if (rights.some(holds)) return action()
    const asking = sheet.value
    sheet.value = undefined
    await showConfirm('您没有权限执行此操作', { showCancel: false })
    sheet.value = asking
  }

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
    sheet.value = undefined
    const { confirm } = await showConfirm('是否承接房源')
    const isTakenOn = confirm && (await setHouseAgent())
    sheet.value = 'more'
    if (isTakenOn) await openEditPage()
  }

  async function delHouse(): Promise<void> {
    if (!(await callPlatform(delHouseOld({ id }), { loading: '删除中', success: '删除成功' }))) return
    // The lists load again on these; this page has nothing left to load.
    stopListening()
    goBack()
    for (const event of ['refreshPublish', ...HOUSE_LISTS]) uni.$emit(event)
  }

  const handleDelete = () => checkPermission(['publish', 'admin'], async () => {
    sheet.value = undefined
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

  const favourite = useFavourite(house, refresh, (collectStatus) => collectOld({ id, collectStatus }))

  return { house, status, reason, isOwner, sheet, getDetail, handleEdit, handleDelete, goVisitLord, uploadKey, ...favourite, toCall }
}
