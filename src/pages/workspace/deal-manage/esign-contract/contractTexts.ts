import type { EsignContract, EsignSigner } from '@/api/esign'

const ENDED = { color: '#FFF1F0', textColor: '#F5222D' }
const tagColours: Record<string, typeof ENDED> = {
  COMPLETED: { color: '#E8FFF3', textColor: '#00A870' },
  REVOKED: ENDED,
  REFUSED: ENDED,
}

/** What the tag of a contract says, and in which colours. */
export function statusTag({ status = '', statusName, signedCount, signerTotal }: EsignContract) {
  const text = status === 'SIGNING' ? `签约进行中 ${signedCount ?? 0}/${signerTotal ?? 0} 人已签署` : statusName || status
  return { text, ...(tagColours[status] ?? { color: '#FFF7E6', textColor: '#D46B08' }) }
}

/** How a contract calls its signer at this place of the list. */
export const partyLabel = (index: number): string => ['甲方', '乙方', '丙方', '丁方'][index] ?? `签署方${index + 1}`

export const hasSigned = ({ signStatus }: EsignSigner): boolean => String(signStatus) === '2'

/** Owner and buyer sign on their own phones; the company does it here. */
export const canShareSign = ({ roleCode = '', roleLabel = '' }: EsignSigner): boolean =>
  ['OWNER', 'CUSTOM'].includes(roleCode.toUpperCase()) || /房东|业主|购房|客户|买方|买房/.test(roleLabel)
