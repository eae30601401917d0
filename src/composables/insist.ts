import { showConfirm } from '@/utils/feedback'

/** Offers another try for as long as the call fails: what the user has chosen isn't lost with the line. */
export async function insist<Reply>(call: () => Promise<Reply | undefined>, question: string): Promise<Reply | undefined> {
  for (;;) {
    const reply = await call()
    if (reply) return reply
    const { confirm } = await showConfirm(question, { confirmText: '重试' })
    if (!confirm) return undefined
  }
}
