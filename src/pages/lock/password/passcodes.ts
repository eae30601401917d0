import type { KeyboardPwdInfo } from '@/api/lock'

/** The kinds of passcodes in the order of their tabs, with the platform's numbers. */
export const passcodeKinds = [
  { name: '一次性密码', type: 1 },
  { name: '限时密码', type: 3 },
  { name: '永久密码', type: 2 },
] as const

export const isOfKind = ({ keyboardPwdType }: Partial<KeyboardPwdInfo>, tab: number): boolean => Number(keyboardPwdType) === passcodeKinds[tab].type

export const ONCE_HINT = '温馨提示：默认密码有效期为6小时，并且只能使用一次，超过时间或使用后密码将自动失效。'
export const TIMED_HINT = '温馨提示：在开始和结束时间内有效，必需在开始时间24小时内使用一次，否则将失效。'
export const LASTING_HINT = '添加需要靠近锁连接蓝牙或通过wifi添加'
