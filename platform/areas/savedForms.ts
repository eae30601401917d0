/*
 * Serves saved texts of two owners, the caller's company and the platform, through one lookup that
 * differs only in the owner it is given. A single text is fetched by its id alone, whichever list
 * it came from, and saving writes under the company of the member.
 */
import { type Api, Refusal } from '../api'
import type { World } from '../world'
import { PLATFORM } from '../world/savedForms'

/** What a company tells the agents it invites, and the code by which they join it. */
export function savedFormsArea(api: Api, { savedForms, organisation, files }: World): void {
  const path = '/api/agent/autocomplete'
  api.post(`${path}/listHouseStandard`, ({ input, member }) => savedForms.of(member.companyId, input.type).map(savedForms.record))
  api.post(`${path}/listAutocomplete`, ({ input }) => savedForms.of(PLATFORM, input.type).map(savedForms.record))
  for (const get of ['getHouseStandard', 'getAutocomplete']) {
    api.post(`${path}/${get}`, ({ input }) => savedForms.record(savedForms.find(input.id)))
  }
  api.post(`${path}/saveAutocomplete`, ({ input, member }) => {
    if (!input.type || !input.content) throw new Refusal('请填写内容')
    // Taken before the save, so an error raised here leaves the saved texts unchanged.
    files.take(input.fileIdList)
    savedForms.save(member.companyId, String(input.type), input.content, input.id)
  })
  api.get('/api/vorar/refer/getJoinReferCode', ({ member }) => organisation.company(member.companyId)!.companyCode)
}
