import { onUnmounted, shallowRef } from 'vue'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { type DealRecord, getTransactionZxdm, saveTransactionZxdm, setTransactionAgentTime, type ZxdmTransaction } from '@/api/deal'
import { getHouseOld } from '@/api/house'
import type { TeamSeller } from '@/api/seller'
import type { Picture } from '@/api/types'
import { useFieldChecks } from '@/components/form-controller/fieldChecks'
import { useRecordForm } from '@/composables/useRecordForm'
import { datestampToTime, getNowDay } from '@/utils/dates'
import { toast } from '@/utils/feedback'
import { fileIds } from '@/utils/images'
import { goBack } from '@/utils/navigation'
import { isSuccess, quietly } from '@/utils/request'
import { commaList } from '@/utils/text'
import { isIdCard, isPhone } from '@/utils/validation'
import { parties } from './dealTexts'

const scans = ['agreementImgStrList', 'ownerImgStrList', 'customImgStrList'] as const

/** What is typed and photographed. All else goes back to the platform as it came. */
const empty = () => ({
  transactionPrice: '' as string | number, agreementRemark: '',
  ownerName: '', ownerPhone: '', ownerIdcard: '', customName: '', customPhone: '', customIdcard: '',
  agreementImgStrList: [] as Picture[], ownerImgStrList: [] as Picture[], customImgStrList: [] as Picture[],
})
type Fields = ReturnType<typeof empty>
type DealForm = Fields & Omit<ZxdmTransaction, 'id' | keyof Fields>

const phoneFault = (phone: string, whose: string) => (phone ? !isPhone(phone) && `${whose}电话格式错误` : '不能为空')
const idCardFault = (idCard: string, whose: string) => (idCard ? !isIdCard(idCard) && `${whose}身份证格式错误` : '不能为空')

/** The form of a deal that was entered (`id`), or of the sale of a house (`houseid`). */
export function useDealForm(id: string, houseid: string) {
  /** What the form only shows, and since when the platform has the house on sale. */
  const house = shallowRef<Partial<ZxdmHouse>>({})
  /** Whether the platform knows that day as the form has it. */
  let isListed = true

  async function save(deal: DealForm) {
    const reply = await saveTransactionZxdm({
      ...deal, ...(id ? { id } : { entityId: houseid } satisfies Partial<ZxdmTransaction>),
      ...Object.fromEntries(scans.map((field) => [field, fileIds(deal[field] ?? [])])) as Record<(typeof scans)[number], string[]>,
    })
    isListed = datestampToTime(deal.agentTime) === datestampToTime(house.value.agentTime)
    if (isSuccess(reply) && !isListed) {
      const change = { id: reply.data?.id ?? id, agentTime: deal.agentTime }
      isListed = isSuccess(await quietly(() => setTransactionAgentTime(change)).catch(() => undefined))
    }
    return reply
  }

  const record = useRecordForm<DealForm, DealRecord | ZxdmHouse>({
    empty,
    load: () => (id ? getTransactionZxdm({ id }) : getHouseOld({ id: houseid })),
    read(loaded) {
      house.value = loaded
      if (id) return loaded as DealForm
      const { ownerName, ownerPhone, priceTotal, agentTime } = loaded
      return { ownerName, ownerPhone: commaList(ownerPhone)[0], transactionPrice: priceTotal, agentTime, transactionTime: getNowDay() }
    },
    check: useFieldChecks((deal) => ({
      transactionPrice: !(Number(deal.transactionPrice) > 0) && '请输入成交价格',
      ...Object.assign({}, ...parties.map(({ whose, name, phone, idCard }) => ({
        [name]: !deal[name] && `请输入${whose}姓名`, [phone]: phoneFault(deal[phone], whose), [idCard]: idCardFault(deal[idCard], whose),
      }))),
    })),
    save,
    savedText: '',
    saved() {
      if (isListed) toast('保存成功', 'success')
      else toast('成交已保存，上架时间未修改')
      for (const event of ['refreshSellingHouseList', 'refreshDealList', 'refreshDealDetail']) uni.$emit(event)
      goBack()
    },
  })

  function setAgent({ companyUserId = '', realName, nickname, avatar = '', duty = '' }: Partial<TeamSeller>) {
    Object.assign(record.form, {
      transactionCompanyUserId: companyUserId, transactionNickname: realName || nickname || '', transactionUserAvatar: avatar, transactionCompanyUserDuty: duty,
    })
  }
  uni.$on('chouseDealRole', setAgent)
  onUnmounted(() => uni.$off('chouseDealRole', setAgent))

  return { house, record }
}
