import { computed, type ComputedRef, inject, type InjectionKey, provide, shallowRef } from 'vue'

/** What is wrong, by field name. A field that is right has no entry, or an empty one. */
type Messages = Record<string, string | false | null | undefined>

const MESSAGES: InjectionKey<ComputedRef<Messages>> = Symbol('what is wrong in the form')

/**
 * The checks of a form, in the order of its fields. Answers with the first message, for `useRecordForm`; from the first
 * failed check on, each message also stands under the `FormItem` with that `prop`, until the user has put it right:
 *
 *     check: useFieldChecks((form) => ({ title: !form.title && '请输入标题', phone: !isPhone(form.phone) && '手机号格式错误' }))
 */
export function useFieldChecks<Form extends object>(messagesOf: (form: Form) => Messages): (form: Form) => string | undefined {
  const checked = shallowRef<Form>()
  const messages = computed(() => (checked.value ? messagesOf(checked.value) : {}))
  provide(MESSAGES, messages)
  return (form) => {
    checked.value = form
    return Object.values(messages.value).find(Boolean) || undefined
  }
}

export function useFieldMessage(prop: () => string | undefined): ComputedRef<string> {
  const messages = inject(MESSAGES, undefined)
  return computed(() => messages?.value[prop() ?? ''] || '')
}
