import { answered, attempt } from './errors'
import { service } from './host'

export interface Calls {
  /** Hands a number to the phone's dialler. */
  dial(number: string): Promise<void>
  /** Opens a text message for the user to send; without a number they choose who gets it. */
  writeMessage(text: string, number?: string): Promise<void>
}

export const calls: Calls = service('calls', {
  dial: (number) => attempt(async () => void (await uni.makePhoneCall({ phoneNumber: number }))),
  writeMessage: (text, number) =>
    answered((done, failed) => {
      const message = plus.messaging.createMessage(plus.messaging.TYPE_SMS)
      message.to = number ? [number] : []
      message.body = text
      plus.messaging.sendMessage(message, done, failed)
    }),
})
