import type { Id } from '@/api/types'
import { type Share, sendCard, useSharing } from '@/composables/useSharing'
import { useSessionStore } from '@/store/session'
import { objectToQueryString } from '@/utils/query'
import { NO_PICTURE } from './companyPictures'

interface CompanyShare extends Pick<Share, 'title' | 'picture'> {
  /** Of the mini-program's pages about companies. */
  page: 'companyCard' | 'caseDetail'
  id: Id
  summary?: string
}

/** Sends what the company shows of itself to a friend in WeChat, who sees from whom it comes. */
export function useCompanySharing() {
  const { run } = useSharing()
  const { userInfo } = useSessionStore()

  return ({ page, id, summary, ...card }: CompanyShare) => run(() => sendCard({
    ...card, page: `packageA/pages/company/${page}`, query: objectToQueryString({ id, sid: userInfo?.companyUser?.id }),
    placeholder: NO_PICTURE, within: [500, 400],
  }, summary ?? ''))
}
