import { createInterface } from 'node:readline'
import type { Fault } from './faults'
import type { Platform } from './server'

type Command = [usage: string, run: (...words: string[]) => unknown]

/** What a developer can do to the running platform by hand. */
function commands({ world, faults }: Platform): Record<string, Command> {
  return {
    accounts: ['accounts', () => world.organisation.users.map(({ phone, password, realName }) => `${phone}  ${password}  ${realName}`).join('\n')],
    expire: ['expire PHONE: its sessions end', (phone) => world.organisation.expire(phone)],
    fail: [
      'fail PATH refuse|unauthorized|error|slow [TIMES]',
      (path, kind, times) => faults.add({ path, kind: kind as Fault['kind'], times: times ? Number(times) : undefined }),
    ],
    heal: ['heal: nothing fails any more', () => faults.clear()],
  }
}

export function openConsole(platform: Platform): void {
  const known = commands(platform)
  createInterface({ input: process.stdin }).on('line', (line) => {
    const [name, ...words] = line.trim().split(/\s+/)
    if (!name) return
    if (!known[name]) {
      console.log(Object.values(known).map(([usage]) => `  ${usage}`).join('\n'))
      return
    }
    try {
      console.log(known[name][1](...words) ?? 'ok')
    } catch (error) {
      console.error(String(error))
    }
  })
}
