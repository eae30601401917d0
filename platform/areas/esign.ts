/*
 * Connects the signing routes to four stores: templates, contracts made from them, the quota that
 * a company buys, and its seals. Most routes that work on one contract find it for the calling
 * member first and pass the contract itself on, so the methods behind them receive a record and
 * not an id. Quota and orders are picked by the member's company, whereas the packages are the
 * same for whoever asks.
 */
import type { Api } from '../api'
import type { World } from '../world'

/** Contracts that are signed on the phone, and what they are made from. */
export function esignArea(api: Api, { esignTemplates, esignContracts, esignQuota, esignSeals }: World): void {
  const path = '/api/vorar/esign'
  // Signers and fields are set to undefined after the spread, which drops them from the JSON. The
  // list stays short, and the get route below answers the full template.
  api.post(`${path}/template/list`, ({ input, member }) =>
    esignTemplates.list(member, input).map((template) => ({ ...esignTemplates.record(template), signers: undefined, fields: undefined })))
  api.get(`${path}/template/get`, ({ input, member }) => esignTemplates.record(esignTemplates.find(input.id, member)))
  api.post(`${path}/template/save`, ({ input, member }) => esignTemplates.save(member, input))
  api.post(`${path}/template/enable`, ({ input, member }) => esignTemplates.setStatus(member, input.id, 'ENABLED'))
  api.post(`${path}/template/disable`, ({ input, member }) => esignTemplates.setStatus(member, input.id, 'DISABLED'))

  api.post(`${path}/contract/create`, ({ input, member }) => ({ id: esignContracts.create(member, input).id }))
  // Shares the method with create; the third argument alone tells it that a contract is made
  // again.
  api.post(`${path}/contract/recreate`, ({ input, member }) => ({ id: esignContracts.create(member, input, true).id }))
  // The record method is handed over bare, so it must work without its object as this.
  api.post(`${path}/contract/list`, ({ input, member }) => esignContracts.list(member, input).map(esignContracts.record))
  api.post(`${path}/contract/get`, ({ input, member }) => esignContracts.record(esignContracts.find(input.contractId, member)))
  api.post(`${path}/contract/signUrl`, ({ input, member }) => esignContracts.link(esignContracts.find(input.contractId, member), input.signerId))
  api.post(`${path}/contract/file`, ({ input, member }) => esignContracts.file(esignContracts.find(input.contractId, member)))
  api.post(`${path}/contract/revoke`, ({ input, member }) => esignContracts.revoke(esignContracts.find(input.contractId, member)))

  api.post(`${path}/quota/getQuota`, ({ member }) => esignQuota.of(member.companyId))
  api.get(`${path}/quota/packages`, () => esignQuota.packages)
  api.post(`${path}/quota/createOrder`, ({ input, member }) => esignQuota.order(member, input))
  // The orders of the companies lie in one array, so this filter is what keeps a member to those
  // of the own company.
  api.post(`${path}/quota/orders`, ({ member }) => esignQuota.orders.filter((each) => each.companyId === member.companyId).map(esignQuota.record))
  api.post(`${path}/quota/cancelOrder`, ({ input, member }) => esignQuota.cancel(member, input.outTradeNo))

  api.post(`${path}/company/authUrl`, ({ input, member }) => esignSeals.authorisation(member, input))
  api.post(`${path}/seal/list`, ({ member }) => esignSeals.list(member).map(esignSeals.record))
  api.post(`${path}/seal/generate`, ({ input, member }) => esignSeals.make(member, input))
  api.post(`${path}/seal/upload`, ({ input, member }) => esignSeals.upload(member, input))
  api.post(`${path}/seal/setDefault`, ({ input, member }) => esignSeals.setDefault(member, input.sealId))
}
