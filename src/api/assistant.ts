import request from '@/utils/request'
import type { Id } from './types'

export interface AssistantRequest {
  requirement: string
  /** What the user has asked so far. */
  history: { role: string; content: unknown }[]
  /** A company-user id, or 0. */
  userId: Id
}

/** The assistant thinks for longer than other endpoints do. */
const calls = { method: 'POST', road: 'assistant', timeout: 60_000, strict: true } as const

export const aiAssistant = (data: AssistantRequest) => request<string | undefined>({ url: '/api/vorar/ai/aiAssistant', data, ...calls })

/** Answers with a house or with a text, each of them perhaps as JSON text. */
export const aiRecommendHouse = (data: AssistantRequest) => request({ url: '/api/vorar/ai/aiRecommendHouse', data, ...calls })
