import { type Activity, type ActivityPrize, getActivity, saveActivity } from '@/api/activity'
import type { ZxdmHouse } from '@/api/consignmentHouse'
import { getHouseOld } from '@/api/house'
import type { Id, Picture } from '@/api/types'
import { useFieldChecks } from '@/components/form-controller/fieldChecks'
import { useHousesPicker } from '@/composables/useHousePicker'
import { useRecordForm } from '@/composables/useRecordForm'
import { showConfirm, toast } from '@/utils/feedback'
import { fileIds } from '@/utils/images'
import { goBack } from '@/utils/navigation'
import { nextLevel } from './prizeLevels'

export interface FormPrize {
  /** Tells the rows apart while others are removed. */
  key: number
  level: string
  prizeNum: number
  content: string
  /** None or one. */
  picture: Picture[]
}

interface ActivityForm {
  houses: ZxdmHouse[]
  pictures: Picture[]
  /** As they were typed. */
  joinMinShareNum: string
  joinMinViewNum: string
  joinMinTakeToSeeNum: string
  content: string
  isDoubleChance: boolean
  prizes: FormPrize[]
  beginTime: string
  settleTime: string
  /** Comes from the platform and goes back as it was. */
  drawTime: string
}

let lastKey = 0
const newPrize = (level: string): FormPrize => ({ key: ++lastKey, level, prizeNum: 1, content: '', picture: [] })

const readPrize = ({ level, prizeNum, content, prizeImg, prizeImgFileId }: ActivityPrize): FormPrize => ({
  key: ++lastKey, level, prizeNum: Number(prizeNum), content: content ?? '', picture: prizeImg ? [{ fileUrl: prizeImg, fileId: prizeImgFileId ?? undefined }] : [],
})

const sentPrize = ({ level, prizeNum, content, picture }: FormPrize): ActivityPrize => ({
  level, prizeNum, content, prizeImg: picture[0]?.fileUrl ?? null, prizeImgFileId: fileIds(picture)[0] ?? null,
})

const emptyForm = (): ActivityForm => ({
  houses: [], pictures: [], joinMinShareNum: '', joinMinViewNum: '', joinMinTakeToSeeNum: '', content: '', isDoubleChance: true, prizes: [newPrize(nextLevel([]))],
  beginTime: '', settleTime: '', drawTime: '',
})

const readActivity = (activity: Activity): ActivityForm => ({
  houses: activity.houseZxdmList ?? [], pictures: activity.bannerImgList ?? [],
  joinMinShareNum: String(activity.joinMinShareNum ?? ''), joinMinViewNum: String(activity.joinMinViewNum ?? ''), joinMinTakeToSeeNum: String(activity.joinMinTakeToSeeNum ?? ''),
  content: activity.content ?? '', isDoubleChance: Number(activity.isDoubleChance) === 1, prizes: (activity.prizeList ?? []).map(readPrize),
  beginTime: activity.beginTime ?? '', settleTime: activity.settleTime ?? '', drawTime: activity.drawTime ?? '',
})

function prizeFault({ level, content, prizeNum }: FormPrize): string | false {
  if (!content.trim()) return `请填写${level}的奖品名称！`
  return !(prizeNum > 0) && `请填写${level}的数量！`
}

/** The activity `id` that is edited, or a new one, for the house `houseId` if that is given. */
export function useActivityForm(id?: Id, houseId?: Id) {
  const load = id ? () => getActivity({ id }) : houseId ? () => getHouseOld({ id: houseId }) : undefined
  const record = useRecordForm<ActivityForm, Activity | ZxdmHouse>({
    empty: emptyForm,
    load,
    read: (loaded) => (id ? readActivity(loaded as Activity) : { ...emptyForm(), houses: [loaded as ZxdmHouse] }),
    check: useFieldChecks((form) => ({
      houses: !form.houses.length && '请先选择关联房源！',
      targets: !form.joinMinShareNum && !form.joinMinViewNum && !form.joinMinTakeToSeeNum && '请填写活动分享次数、曝光人数、带看次数要求！',
      content: !form.content.trim() && '请填写活动及奖励说明！',
      ...Object.fromEntries(form.prizes.map((prize) => [`prize-${prize.key}`, prizeFault(prize)])),
      beginTime: !form.beginTime && '请选择开始时间！',
      settleTime: !form.settleTime && '请选择截止时间！',
    })),
    save: ({ houses, pictures, prizes, isDoubleChance, ...fields }) => saveActivity({
      ...fields, id, isDoubleChance: isDoubleChance ? 1 : 0, prizeList: prizes.map(sentPrize), bannerFileIdList: fileIds(pictures),
      projectIdList: houses.map((house) => house.id),
    }),
    savingText: '提交中...',
    savedText: '提交成功！',
    saved() {
      uni.$emit('refreshActivityList')
      goBack()
    },
  })
  const { form } = record

  const chooseHouses = useHousesPicker((houses) => {
    if (houses.length) form.houses = houses
  })

  const addPrize = () => void form.prizes.push(newPrize(nextLevel(form.prizes.map(({ level }) => level))))
  async function removePrize(prize: FormPrize): Promise<void> {
    if (form.prizes.length === 1) return toast('至少需要保留一个奖品！')
    const { confirm } = await showConfirm('确定要删除该奖品吗？')
    if (confirm) form.prizes = form.prizes.filter(({ key }) => key !== prize.key)
  }

  return { record, form, chooseHouses, addPrize, removePrize }
}
