import { useRecordForm } from '@/composables/useRecordForm'
import { goBack } from '@/utils/navigation'

type Options<Form extends object, Loaded> = Parameters<typeof useRecordForm<Form, Loaded>>[0]

/** A form about one listed house. Its page closes when the platform has accepted, and the open pages of the house load again. */
export const useHouseEdit = <Form extends object, Loaded = Form>(options: Omit<Options<Form, Loaded>, 'saved'>) =>
  useRecordForm<Form, Loaded>({
    savingText: '提交中',
    savedText: '提交成功',
    saved() {
      uni.$emit('refreshPublish')
      goBack()
    },
    ...options,
  })
