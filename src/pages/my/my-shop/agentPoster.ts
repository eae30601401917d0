import type { Agent } from '@/api/agent'
import type { Id } from '@/api/types'
import { AGENT_PAGE, type HousePosterInfo } from '@/components/share/shareRecord'
import { getImageList } from '@/utils/images'
import { objectToQueryString } from '@/utils/query'

/** What the share sheet and the poster show of an agent. Both ids are company-user ids: whose shop it is, and who shares it. */
export function agentPoster(agent: Agent, ids: { id: Id; scuid: Id }): HousePosterInfo {
  const { avatar, realName, nickname, phone, workPhone, storeName, userRatingScore, creditRatingScore } = agent
  const scores = [Number(userRatingScore) && `评价${userRatingScore}分`, Number(creditRatingScore) && `信誉分${creditRatingScore}分`]
  const picture = avatar && getImageList(avatar)[0]
  return {
    page: AGENT_PAGE, scene: objectToQueryString(ids),
    avatar: picture, banner: picture, name: realName || nickname, mobile: workPhone || phone,
    title: scores.filter(Boolean).join(' | ') || undefined,
    company: `#${storeName || '门店名称'}`,
  }
}
