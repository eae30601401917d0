import { getHouseStandard, type HouseStandard, saveAutocomplete, type SavedForm } from '@/api/agent'
import type { Id, Picture } from '@/api/types'
import { uploadAnonFile } from '@/api/uploads'
import { useRecordForm } from '@/composables/useRecordForm'
import { usePersistentLoad } from '@/composables/usePersistentLoad'
import { isSuccess } from '@/utils/request'
import { goBack } from '@/utils/navigation'
import { RECOMMEND, REMAKE } from './texts'

const PICTURE = '/static/house/shoufang.jpg'

/** What nobody has touched yet is missing. */
interface StandardForm extends Omit<HouseStandard, 'imgStrList'> {
  pictures?: Picture[]
}

/** Which houses the company collects: its standard, or with an id the one that it has. */
export function useStandardForm(id?: Id) {
  const record = useRecordForm<StandardForm, SavedForm<HouseStandard>>({
    empty: () => ({}),
    load: id ? () => getHouseStandard({ id }) : undefined,
    read: ({ content }) => ({ ...content, pictures: (content?.imgStrList ?? []).map((fileUrl) => ({ fileUrl })) }),
    check({ areaList, priceLow, priceHigh, areaLow, areaHigh, pictures }) {
      if (!areaList?.length) return '请选择主营区域！'
      if (!priceLow || !priceHigh) return '请填写价格范围！'
      if (!areaLow || !areaHigh) return '请填写面积范围！'
      return pictures?.length ? undefined : '至少需要一张团队介绍图片！'
    },
    save: ({ pictures = [], ...content }) => saveAutocomplete({
      id: id ?? '', type: 'HOUSE_STANDARD', content: { ...content, imgStrList: pictures.map(({ fileUrl }) => fileUrl) },
      // Only what was uploaded on this visit has an id.
      fileIdList: pictures.flatMap(({ fileId }) => fileId ?? []),
    }),
    savedText: '添加成功',
    saved() {
      uni.$emit('updateStandard')
      goBack()
    },
  })
  const { form } = record

  const suggest = usePersistentLoad(async () => {
    const { code = 200, data } = await uploadAnonFile(PICTURE, { quiet: true })
    if (isSuccess({ code }) && data) {
      form.pictures ??= [data]
      form.remake ??= REMAKE
      form.recommend ??= RECOMMEND
    }
    // A picture that is refused once is refused again.
    return true
  })
  if (!id) void suggest()

  return record
}
