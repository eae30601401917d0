import { ref } from 'vue'

/** A comment from its first letter until it is taken. What is typed while it is on its way stays for the next one. */
export function useCommentText(send: (text: string) => Promise<boolean>) {
  const text = ref('')
  const isSending = ref(false)

  async function submit(): Promise<void> {
    if (isSending.value) return
    isSending.value = true
    const sent = text.value
    if ((await send(sent)) && text.value.startsWith(sent)) text.value = text.value.slice(sent.length)
    isSending.value = false
  }

  return { text, isSending, submit }
}
