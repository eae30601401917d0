import type { CompanyUser, UserInfo } from '@/api/account'
import type { Box } from '@/components/poster/board'
import { cardBoard } from './cardBoard'
import { evaluateBoard } from './evaluateBoard'
import { storeBoard } from './storeBoard'

interface LeadPoster {
  /** The mini-program's page that the code opens, and its query. */
  page: string
  scene: (user: Partial<CompanyUser>) => string
  board: (code: string, user: Partial<UserInfo>) => Box
}

/** A tab without a poster is not open yet. */
export const tablist: { name: string; poster?: LeadPoster }[] = [
  {
    name: '公司名片',
    poster: { page: 'packageA/pages/company/companyCard', scene: ({ id = '', companyId = '' }) => `id=${companyId}&sid=${id}`, board: cardBoard },
  },
  { name: '店铺海报', poster: { page: 'packageA/pages/store/houseStore', scene: ({ id = '' }) => `scuid=${id}`, board: storeBoard } },
  { name: '收房海报', poster: { page: 'packageA/pages/entrust/landlord', scene: ({ companyId = '' }) => `id=${companyId}`, board: evaluateBoard } },
  { name: '个人名片' },
]
