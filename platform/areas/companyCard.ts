/*
 * Serves and edits the company's card, the people shown on it and its decorated flats. The company
 * is taken from the calling member and never from the request, so members work on their own
 * company's card. Cases are looked up by id together with that company.
 */
import { type Api, Refusal } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** The card by which a company presents itself: its words, the flats it has decorated, its people. */
export function companyCardArea(api: Api, { companyCards, companyCases, files }: World): void {
  const path = '/api/vorar/company'
  api.get(`${path}/getCompanyCard`, ({ member }) => companyCards.record(companyCards.of(member.companyId)))
  api.post(`${path}/uploadCompanyCover`, ({ input, member }) => {
    const [cover] = files.take(input.imgStr)
    if (!cover) throw new Refusal('请上传封面')
    // The write lasts because it goes to the object that `of` hands out, so `of` has to return the
    // stored card and not a copy. Of several pictures the first is used.
    companyCards.of(member.companyId).cover = cover
  })
  api.post(`${path}/updateCompanyIntro`, ({ input, member }) => {
    if (!input.intro) throw new Refusal('请填写企业介绍')
    companyCards.of(member.companyId).companyIntro = String(input.intro)
  })

  api.post(`${path}/listCompanyCardUser`, ({ member }) => companyCards.usersOf(companyCards.of(member.companyId)))
  // A request without a list sets an empty one.
  api.post(`${path}/setCompanyCardUser`, ({ input, member }) =>
    companyCards.setUsers(companyCards.of(member.companyId), input.companyCardUserList ?? []))

  api.post(`${path}/listCompanyCaseByPage`, ({ input, member }) => page(companyCases.of(member.companyId), input, companyCases.record))
  api.get(`${path}/getCompanyCase`, ({ input, member }) => companyCases.record(companyCases.find(input.id, member.companyId)))
  api.post(`${path}/saveCompanyCase`, ({ input, member }) => void companyCases.save(member.companyId, input))
  api.post(`${path}/deleteCompanyCase`, ({ input, member }) => companyCases.remove(input.id, member.companyId))
}
