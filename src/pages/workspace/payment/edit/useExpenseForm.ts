import { computed } from 'vue'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { getOutlay, type Outlay, submitOutlayApproval } from '@/api/expense'
import { getHouseOld } from '@/api/house'
import { GetHouseBuildingZxdm } from '@/api/renovation'
import type { Id, Picture } from '@/api/types'
import { useFieldChecks } from '@/components/form-controller/fieldChecks'
import type { RowHouse } from '@/components/house/HouseRow.vue'
import { callPlatform } from '@/composables/platformCall'
import { loadOptions, useDictionaries } from '@/composables/useDictionaries'
import { useHousePicker } from '@/composables/useHousePicker'
import { useRecordForm } from '@/composables/useRecordForm'
import { showActions, toast } from '@/utils/feedback'
import { fileIds } from '@/utils/images'
import { goBack } from '@/utils/navigation'

/** The house that the money was spent on. */
export interface SpentHouse extends RowHouse {
  id?: Id
  /** Where it stands now, for the way to its page. */
  projectStatus?: string
  agentPublishFlag?: number | string
  isGone?: boolean
}

interface ExpenseForm {
  house?: SpentHouse
  /** Yuan, as it was typed. */
  outlayPrice: string
  /** What was chosen, and its names: they stay when the choices did not load. */
  outlayType: string
  outlayTypeName: string
  outlaySubtype: string
  outlaySubtypeName: string
  applyRemark: string
  pictures: Picture[]
}

const RENOVATION = 'DecorationDeal'
const NO_STAGE = { outlaySubtype: '', outlaySubtypeName: '' }

const ofHouse = (house: Partial<ZxdmHouse>): SpentHouse => ({ ...house, agentPublishFlag: house.agentPublicFlag })

const ofSheet = (sheet: Outlay): ExpenseForm => ({
  house: {
    ...sheet, id: sheet.projectId, projectStatus: sheet.houseProjectStatus, agentPublishFlag: sheet.houseAgentPublishFlag, imgStr: sheet.houseImgStrList,
    isGone: !sheet.existHouse,
  },
  outlayPrice: String(sheet.outlayPrice ?? ''), outlayType: sheet.outlayType ?? '', outlayTypeName: sheet.outlayTypeName ?? '',
  outlaySubtype: sheet.outlaySubtype ?? '', outlaySubtypeName: sheet.outlaySubtypeName ?? '', applyRemark: sheet.applyRemark ?? '', pictures: sheet.zcImgStrList ?? [],
})

/** The expense sheet `id` that is edited, or a new one, for a house that is given or has to be chosen. */
export function useExpenseForm(id?: Id, houseId?: Id) {
  const load = id ? () => getOutlay({ id }) : houseId ? () => getHouseOld({ id: houseId }) : undefined
  const record = useRecordForm<ExpenseForm, Outlay | ZxdmHouse>({
    empty: () => ({ house: undefined, outlayPrice: '', outlayType: '', outlayTypeName: '', ...NO_STAGE, applyRemark: '', pictures: [] }),
    load,
    read: (loaded) => (id ? ofSheet(loaded as Outlay) : { house: ofHouse(loaded as ZxdmHouse) }),
    check: useFieldChecks((form) => ({
      house: !form.house && '请先选择房源',
      outlayPrice: !form.outlayPrice && '请输入支出金额',
      outlayType: !form.outlayType && '请选择支出类型',
    })),
    save: ({ house, outlayPrice, outlayType, outlaySubtype, applyRemark, pictures }) => submitOutlayApproval({
      id, outlayPrice, outlayType, outlaySubtype: outlaySubtype || undefined, applyRemark, projectId: house?.id, applyImgStrList: fileIds(pictures),
    }),
    saved() {
      uni.$emit('refreshSellingHouseList')
      uni.$emit('refreshPaymentList')
      goBack()
    },
  })
  const { form } = record
  const isRenovation = computed(() => form.outlayType === RENOVATION)

  const chooseHouse = useHousePicker((house) => {
    if (house.id !== undefined) Object.assign(form, NO_STAGE, { house: ofHouse(house) })
  })

  const { type: { dealtype: types } } = useDictionaries('dealtype')
  async function chooseType(): Promise<void> {
    if (!types.length && !(await loadOptions(types))) return
    const index = await showActions('选择支出类型', types.map(({ label }) => label))
    if (index === undefined || types[index].value === form.outlayType) return
    Object.assign(form, NO_STAGE, { outlayType: types[index].value, outlayTypeName: types[index].label })
  }

  /** A stage of the house's renovation. */
  async function chooseStage(): Promise<void> {
    if (!form.house?.id) return toast('请先选择房源')
    const reply = await callPlatform(GetHouseBuildingZxdm({ id: form.house.id }), { loading: '加载中' })
    if (!reply) return
    const stages = reply.data?.houseBuildingList ?? []
    if (!stages.length) return toast('未查询到房源装修项目')
    const index = await showActions('选择装修项目', stages.map(({ fitmentName }) => fitmentName ?? ''))
    if (index !== undefined) Object.assign(form, { outlaySubtype: String(stages[index].fitmentId), outlaySubtypeName: stages[index].fitmentName })
  }

  return { record, form, isRenovation, chooseHouse, chooseType, chooseStage }
}
