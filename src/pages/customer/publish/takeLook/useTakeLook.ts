import { type TakeToSeePlan, type TakeToSeeLog, takeToSee } from '@/api/customer'
import type { Id, Picture } from '@/api/types'
import { useRecordForm } from '@/composables/useRecordForm'
import { datestampToTime, timestampToTime2 } from '@/utils/dates'
import { toast } from '@/utils/feedback'
import { getImageList } from '@/utils/images'
import { queryRecord } from '@/utils/navigation'
import { emptyViewing, leaveSaved, useHouseChoice, type ViewingFields, viewingTimes } from '../viewingForm'

type ViewedHouse = TakeToSeeLog['houseProjectList'][number]

interface ViewingForm extends ViewingFields<ViewedHouse> {
  feedback: string
  /** The proof that it took place. */
  pictures: Picture[]
  /** Who came along, and who worked together with the agent: one person each. */
  companyUserList?: Id[]
  cooperateUserList?: Id[]
}

/** A plan whose viewing is recorded now. */
type TakenPlan = Partial<Omit<TakeToSeePlan, 'houseProjectList'>> & { houseProjectIds?: Id[]; attachment?: string }

export interface TakeLookQuery {
  /** The customer. */
  id?: string
  /** "BUYER" or "TENANT". */
  type?: string
  /** The house from whose page the form was opened. */
  houseData?: string
  /** A `TakenPlan`. */
  invt?: string
}

/** The customer was neither pleased nor disappointed. */
const viewed = (houseProjectId: Id): ViewedHouse => ({ houseProjectId, intentionLevel: 3 })
const clockTime = (time?: string) => timestampToTime2(time).slice(-5)

/** Records a viewing: of nothing yet, of one house, or as it was planned. */
export function useTakeLook({ id, type, houseData, invt }: TakeLookQuery) {
  const { houseId, houseType } = queryRecord<{ houseId?: Id; houseType?: string }>(houseData, {})
  const { attachment, ...plan } = queryRecord<TakenPlan>(invt, {})

  const record = useRecordForm<ViewingForm>({
    empty: () => ({
      ...emptyViewing(id, type), feedback: '', pictures: [],
      ...(houseId && { houseType: houseType ?? '', houseProjectList: [viewed(houseId)] }),
      ...(invt && {
        ...plan, date: datestampToTime(plan.date), startTime: clockTime(plan.startTime), endTime: clockTime(plan.endTime),
        houseProjectList: (plan.houseProjectIds ?? []).map(viewed), pictures: attachment ? getImageList(attachment).map((fileUrl) => ({ fileUrl })) : [],
      }),
    }),
    check: (form) =>
      (!form.houseType && '请选择房源类型') || (!form.date && '请选择带看日期') || (!form.pictures.length && '请选择附件') ||
      (!form.customerProjectId && '请选择带看客户') || (!form.startTime && '请选择带看时间') || undefined,
    save: ({ pictures, ...form }) => takeToSee({ ...form, ...viewingTimes(form), attachment: pictures.map(({ fileUrl }) => fileUrl).join() }),
    savingText: '提交中',
    savedText: '提交成功',
    saved: leaveSaved,
  })
  const { form } = record
  const { openHouses, removeHouse } = useHouseChoice(form, viewed)

  function addHouses() {
    if (form.customerProjectId) openHouses(form.customerProjectId, 'takeLook')
    else toast('请先选择客户')
  }

  return { ...record, addHouses, removeHouse }
}
