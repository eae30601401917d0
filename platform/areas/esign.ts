import type { Api } from '../api'
import type { World } from '../world'

/** Contracts that are signed on the phone, and what they are made from. */
export function esignArea(api: Api, { esignTemplates }: World): void {
  const path = '/api/vorar/esign'
  api.post(`${path}/template/list`, ({ input, member }) =>
    esignTemplates.list(member, input).map((template) => ({ ...esignTemplates.record(template), signers: undefined, fields: undefined })))
  api.get(`${path}/template/get`, ({ input, member }) => esignTemplates.record(esignTemplates.find(input.id, member)))
  api.post(`${path}/template/save`, ({ input, member }) => esignTemplates.save(member, input))
  api.post(`${path}/template/enable`, ({ input, member }) => esignTemplates.setStatus(member, input.id, 'ENABLED'))
  api.post(`${path}/template/disable`, ({ input, member }) => esignTemplates.setStatus(member, input.id, 'DISABLED'))
}
