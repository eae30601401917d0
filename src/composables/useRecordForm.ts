import { reactive, ref, type Ref } from 'vue'
import { toast } from '@/utils/feedback'
import { pause } from '@/utils/pause'
import { type ApiResponse, isSuccess } from '@/utils/request'
import { closeOnBack } from './closeOnBack'
import { doubleTap } from './doubleTap'
import { callPlatform } from './platformCall'
import { afterUploads } from './useUploads'

interface RecordFormOptions<Form extends object, Loaded> {
  /** The form as it stands before anything was loaded or typed. */
  empty: () => Form
  /** Loads the record that is edited; without it the form is for a new one. */
  load?: () => Promise<ApiResponse<Loaded>>
  /** What the loaded record puts into the form. By default the record itself. */
  read?: (loaded: Loaded) => Partial<Form>
  /** The first thing that is wrong, as the user shall read it. */
  check?: (form: Form) => string | undefined
  save: (form: Form) => Promise<ApiResponse<unknown>>
  /** Runs after the platform has accepted: announces the change and leaves the page. */
  saved: (reply: ApiResponse<unknown>) => void
  savingText?: string
  savedText?: string
}

export type FormStatus = 'loading' | 'ready' | 'failed'

/** In milliseconds. */
const PAGE_CHANGE = 1000

/**
 * An edit form. What was typed stays through every failed check and save; a record that has not loaded can't be
 * overwritten by an empty form; one save runs at a time, after the page's uploads have arrived.
 */
export function useRecordForm<Form extends object, Loaded = Form>(options: RecordFormOptions<Form, Loaded>) {
  const { empty, load, read = (loaded) => loaded as unknown as Partial<Form>, check, save, saved } = options
  const form = reactive(empty()) as Form
  const status: Ref<FormStatus> = ref(load ? 'loading' : 'ready')
  const saving = ref(false)
  let isLoading = false
  // Who left while the form is being saved would be taken one page further by `saved`.
  closeOnBack(() => saving.value, () => undefined)

  async function reload(): Promise<void> {
    // A second reply would come over what the user has typed since the first.
    if (!load || isLoading) return
    isLoading = true
    status.value = 'loading'
    try {
      const reply = await load()
      if (!isSuccess(reply) || !reply.data) {
        status.value = 'failed'
        return
      }
      Object.assign(form, read(reply.data))
      status.value = 'ready'
    } catch {
      status.value = 'failed'
    } finally {
      isLoading = false
    }
  }

  async function submit(): Promise<void> {
    if (saving.value || status.value === 'loading') return
    if (status.value === 'failed') return reload()
    const wrong = check?.(form)
    if (wrong) return toast(wrong)
    saving.value = true
    const isOver = doubleTap()
    try {
      const reply = await callPlatform(save(form), {
        loading: options.savingText ?? '保存中',
        success: options.savedText ?? '保存成功',
      })
      if (!reply) return
      await isOver()
      saved(reply)
      // Until the page has gone, another tap would save a second record.
      await pause(PAGE_CHANGE)
    } finally {
      saving.value = false
    }
  }

  void reload()
  return { form, status, saving, reload, submit: afterUploads(submit) }
}
