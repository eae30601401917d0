import { computed, type ComputedRef, inject, type InjectionKey, provide, type ShallowRef, shallowRef, watch } from 'vue'

/** What is wrong, by field name. A field that is right has no entry, or an empty one. */
type Messages = Record<string, string | false | null | undefined>

interface Checks {
  messages: ComputedRef<Messages>
  /** The first field that the latest check found wrong. Each check makes a new one. */
  first: ShallowRef<{ prop: string } | undefined>
}

const CHECKS: InjectionKey<Checks> = Symbol('checks of the form')

/**
 * The checks of a form, in the order of its fields. Answers with the first message, for `useRecordForm`, and brings its
 * `FormItem` into sight; from the first failed check on, each message also stands under the `FormItem` with that `prop`,
 * until the user has put it right:
 *
 *     check: useFieldChecks((form) => ({ title: !form.title && '请输入标题', phone: !isPhone(form.phone) && '手机号格式错误' }))
 */
export function useFieldChecks<Form extends object>(messagesOf: (form: Form) => Messages): (form: Form) => string | undefined {
  const checked = shallowRef<Form>()
  const messages = computed(() => (checked.value ? messagesOf(checked.value) : {}))
  const first: Checks['first'] = shallowRef()
  provide(CHECKS, { messages, first })
  return (form) => {
    checked.value = form
    const [prop, message] = Object.entries(messages.value).find(([, each]) => each) ?? []
    first.value = prop === undefined ? undefined : { prop }
    return message || undefined
  }
}

/** The message of one field; `show` brings the field into sight when the user has to put it right first. */
export function useFieldMessage(prop: () => string | undefined, show: () => void): ComputedRef<string> {
  const checks = inject(CHECKS, undefined)
  if (checks) watch(checks.first, (first) => first && first.prop === prop() && show(), { flush: 'post' })
  return computed(() => checks?.messages.value[prop() ?? ''] || '')
}
