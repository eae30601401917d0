import { DeviceError } from '@/device/errors'
import { type Credential, lock as device, type LockKey, type Validity } from '@/device/lock'

/** In milliseconds: somebody has to put the finger on the lock, several times. */
const AT_THE_LOCK = 120_000

/** Locks report without saying to whom: only the latest asks. */
let stopListening: () => void = () => undefined

/** Teaches a lock a finger, a card or a face. Resolves with the number that the lock has given it, also after its page has closed. */
export function enrol(key: LockKey, credential: Credential, validity: Validity, wait: (patience: number, loading: string) => void): Promise<string> {
  stopListening()
  return new Promise((resolve, reject) => {
    const stop = device.onEnrolment(credential, (enrolment) => {
      if (enrolment.state === 'waiting') return wait(AT_THE_LOCK, '请刷卡')
      end()
      if (enrolment.state === 'done') resolve(enrolment.number)
      else reject(new DeviceError('failed'))
    })
    let isWaiting = true
    const end = () => {
      isWaiting = false
      stop()
    }
    stopListening = end
    device.enrol(key, credential, validity).then(
      () => isWaiting && wait(AT_THE_LOCK, credential === 'card' ? '请刷卡' : '请在门锁上录入'),
      (reason) => {
        end()
        reject(reason)
      },
    )
  })
}
