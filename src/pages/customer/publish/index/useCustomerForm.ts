import { watch } from 'vue'
import { type CustomerProject, getCustomerProject, saveCustomerProject } from '@/api/customer'
import type { Id } from '@/api/types'
import { useFieldChecks } from '@/components/form-controller/fieldChecks'
import { isEmpty } from '@/components/form-controller/fieldValue'
import { type ChosenCommunity, useCommunityPicker } from '@/composables/useCommunityPicker'
import { useRecordForm } from '@/composables/useRecordForm'
import { CustomerSourceEnum, CustomerTypeEnum } from '@/datas/customers'
import { useSessionStore } from '@/store/session'
import { toast } from '@/utils/feedback'
import { goBack, openPage } from '@/utils/navigation'
import { commaList } from '@/utils/text'
import { type CustomerTags, EVENT_CUSTOMER_TAGS_CHANGE, EVENT_CUSTOMER_TAGS_ECHO } from '../../tagEvents'

/** Several values of one field. The platform joins them by ",", here they are lists. */
const listFields = [
  'customerPhone', 'customerTags', 'houseRooms', 'houseHalls', 'houseToilets', 'houseRenovation', 'houseOrientation', 'housePropertyRight', 'expectAreaId',
] as const
type ListField = (typeof listFields)[number]

interface CustomerForm extends Omit<Partial<CustomerProject>, ListField>, Record<ListField, string[]> {
  communities: ChosenCommunity[]
}

const eachList = <Value>(read: (field: ListField) => Value) =>
  Object.fromEntries(listFields.map((field) => [field, read(field)])) as Record<ListField, Value>
const isBelow = (lowest: unknown, highest: unknown) => Number(lowest || 0) < Number(highest || 0)

/** The wished communities. Where one is gone since, nobody can tell which of the ids the names are for. */
function communitiesOf({ expectVillageId, expectVillageName }: CustomerProject): ChosenCommunity[] {
  const ids = commaList(expectVillageId)
  const names = commaList(expectVillageName)
  return ids.map((id, index) => ({ id, villageName: ids.length === names.length ? names[index] : undefined }))
}

/** A customer who is registered, or edited when they have an id. */
export function useCustomerForm(id?: Id) {
  const session = useSessionStore()

  const record = useRecordForm<CustomerForm, CustomerProject>({
    empty: () => ({
      customerSex: 1, intentionLevel: 4, source: CustomerSourceEnum.MyRegister, customerType: CustomerTypeEnum.Buy, cooperateFlag: 0,
      minPrice: '', maxPrice: '', areaMin: '', areaMax: '', floorMin: '', floorMax: '', visitorId: '',
      ...eachList(() => []), communities: [],
    }),
    load: id ? () => getCustomerProject({ id }) : undefined,
    read: (customer) => ({ ...customer, ...eachList((field) => commaList(String(customer[field] ?? ''))), communities: communitiesOf(customer) }),
    check: useFieldChecks((form) => ({
      customerName: !form.customerName?.trim() && '请输入客户姓名',
      customerSex: isEmpty(form.customerSex) && '请选择性别',
      'customerPhone.0': !Number(form.customerPhone[0]) && '请输入手机号码',
      price: !isBelow(form.minPrice, form.maxPrice) && `请输入合理的${form.customerType === CustomerTypeEnum.Buy ? '总价' : '租金'}范围`,
      area: [form.areaMin, form.areaMax].some(isEmpty) ? '请输入面积范围' : !isBelow(form.areaMin, form.areaMax) && '请输入合理的面积范围',
      layout: ![form.houseRooms, form.houseHalls, form.houseToilets].every((counts) => counts.length) && '请选择户型',
    })),
    save: ({ communities, ...form }) => saveCustomerProject({
      ...(!id && { phone: [] }), ...form, ...eachList((field) => form[field].filter(Boolean).join()),
      expectCityId: session.companyInfo?.cityId, expectVillageId: communities.map((each) => each.id).join(),
    }),
    savedText: '提交成功',
    saved() {
      goBack()
      uni.$emit('customer-project-list-refresh')
      uni.$emit('refreshCustomer')
    },
  })
  const { form } = record

  // A single count is allowed, but a range finds more houses.
  watch(() => [form.houseRooms, form.houseHalls, form.houseToilets].map((counts) => counts.length === 1), (now, before) => {
    const first = now.findIndex((isSingle, index) => isSingle && !before[index])
    if (first >= 0) toast(`请选择${'室厅卫'[first]}数范围`)
  })

  const chooseCommunities = useCommunityPicker(() => form.communities, (chosen) => (form.communities = chosen))

  function chooseTags() {
    openPage('/pages/customer/customer-tags/index', { type: form.customerType === CustomerTypeEnum.Buy ? 'buy' : 'rent' }, {
      events: { [EVENT_CUSTOMER_TAGS_CHANGE]: ({ tags }: CustomerTags) => (form.customerTags = tags) },
      success: ({ eventChannel }) => eventChannel.emit(EVENT_CUSTOMER_TAGS_ECHO, { tags: form.customerTags }),
    })
  }

  return { ...record, chooseCommunities, chooseTags }
}
