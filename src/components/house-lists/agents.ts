import type { Id } from '@/api/types'

/** Someone whose houses can be searched for: a colleague, or an agent of the selling team. */
export interface Agent {
  brokerCompanyUserId?: Id | null
  companyUserId?: Id | null
  realName?: string
  nickname?: string
  duty?: string
  phone?: string
  mobile?: string
}

const trimmed = (...texts: (string | undefined)[]): string => texts.map((text) => text?.trim()).find(Boolean) ?? ''

/** Nothing for a member that the platform knows no membership of. */
export const agentId = ({ brokerCompanyUserId, companyUserId }: Agent): Id | undefined =>
  [brokerCompanyUserId, companyUserId].find((id): id is Id => id !== undefined && id !== null && id !== '')

const agentName = ({ nickname, realName }: Agent): string => trimmed(nickname, realName)

/** Names repeat in a large company: the number tells them apart. */
export const agentLabel = (agent: Agent): string =>
  [agentName(agent), trimmed(agent.phone, agent.mobile)].filter(Boolean).join(' ') || '未命名'

/** In a search field. It is never empty: whoever is searched for must be seen, and can be taken away. */
export const shownName = (agent: Agent): string => agentName(agent) || agentLabel(agent)

export const isMentioned = ({ realName, nickname, duty, phone, mobile }: Agent, text: string): boolean =>
  [realName, nickname, duty, phone, mobile].join(' ').toLowerCase().includes(text.trim().toLowerCase())
