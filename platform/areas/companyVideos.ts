/*
 * Lists, shows, adds and deletes the videos of the calling member's company. Reading passes the
 * company's id to the store, while adding and deleting pass the whole member.
 */
import type { Api } from '../api'
import { matches, page } from '../records'
import type { World } from '../world'

/** The videos of a company's WeChat channels. */
export function companyVideosArea(api: Api, { companyVideos }: World): void {
  const path = '/api/vorar/company'
  api.post(`${path}/listCompanyVideoByPage`, ({ input, member }) => {
    // `videoLabel` holds several labels joined by commas. It is split so that whole labels are
    // compared: "12" finds "12,7" but not "123,7". Without a label in the request every label
    // passes.
    const videos = companyVideos.of(member.companyId).filter((each) =>
      matches(input.publishCompanyUserId, each.publishCompanyUserId) && (!input.videoLabel || each.videoLabel.split(',').includes(String(input.videoLabel))))
    return page(videos, input, companyVideos.record)
  })
  api.get(`${path}/getCompanyVideo`, ({ input, member }) => companyVideos.record(companyVideos.find(input.id, member.companyId)))
  api.post(`${path}/addCompanyVideo`, ({ input, member }) => companyVideos.save(member, input))
  api.post(`${path}/deleteCompanyVideo`, ({ input, member }) => companyVideos.remove(input.id, member))
}
