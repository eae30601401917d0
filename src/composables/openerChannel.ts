import { getCurrentInstance } from 'vue'

interface Channel {
  on(event: string, listen: (data: never) => void): void
  emit(event: string, data: object): void
}

/** The way back to the page that opened this one, which hears it by the `events` of `openPage`. For the setup of a page. */
export const openerChannel = (): Channel =>
  (getCurrentInstance()?.proxy as unknown as { getOpenerEventChannel(): Channel }).getOpenerEventChannel()
