import { hideLoading, showLoading, toast } from '@/utils/feedback'
import { openPage } from '@/utils/navigation'

/** What stands on a poster about a renovation: of a project for the owner of the house, or of a company for workers. */
export interface FitmentSharePoster {
  title?: string
  banner?: string
  projectName?: string
  address?: string
  cityName?: string
  startTime?: string
  duration?: string
  description?: string
  /** Whom to ask. */
  avatar?: string
  name?: string
  phone?: string
  /** The picture of the code. */
  qrcode?: string
  /** The mini-program's page that the code opens, and its query. */
  page?: string
  scene?: string
}

/** Opens the page that paints a poster, once all of it is there: without its code a poster leads nowhere. */
export async function openFitmentPoster(route: string, compose: () => Promise<FitmentSharePoster | undefined>): Promise<void> {
  showLoading('生成海报中...')
  const data = await compose()
  hideLoading()
  if (data) openPage(route, { data })
  else toast('生成海报失败，请重试')
}
