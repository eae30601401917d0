import type { Api } from '../api'
import type { World } from '../world'

export function assistantArea(api: Api, { assistant }: World): void {
  api.post('/api/vorar/ai/aiAssistant', ({ input, member }) => assistant.answer(member, String(input.requirement)))
  api.post('/api/vorar/ai/aiRecommendHouse', ({ input, member }) => assistant.recommend(member, String(input.requirement)))
}
