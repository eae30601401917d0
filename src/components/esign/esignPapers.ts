/** Names what an electronic contract is made for: a deal, or the contract by which the company received a house. */
export type EsignPaper = 'transaction' | 'agreement'

export const esignPapers = {
  transaction: {
    bizType: 'TRANSACTION',
    idField: 'transactionId',
    event: 'refreshDealDetail',
    /** In these a contract can be made. */
    statuses: ['REVIEWED'],
    refusal: '仅已审核成交单可发起签约',
    title: '三方电子合同',
    none: '暂未创建电子合同，审核通过后可发起线上签约',
    numberLabel: '关联成交单：',
    priceLabel: '交易金额：',
    action: '线上签约',
    question: '创建三方电子合同',
    source: '当前成交单',
    outcome: '生成三方居间电子合同，房源、交易金额数据将自动同步',
    noTemplate: '请先配置可用合同模版',
  },
  agreement: {
    bizType: 'AGREEMENT',
    idField: 'agreementId',
    event: 'refreshContractDetail',
    statuses: ['INIT', 'RENEW'],
    refusal: '仅履约中/续约中的收房合同可发起签约',
    title: '收房电子合同',
    none: '暂未创建电子合同，履约中可发起线上签约',
    numberLabel: '关联收房合同：',
    priceLabel: '合同价格：',
    action: '电子签约',
    question: '创建收房电子合同',
    source: '当前收房合同',
    outcome: '生成电子合同，业主与房源数据将自动同步',
    noTemplate: '请先配置可用的收房合同模版',
  },
} as const

const failed = { color: '#F5222D', ground: '#FFF1F0' }

/** How the tag of an electronic contract looks. */
export const esignColours: Record<string, { color: string; ground: string }> = {
  SIGNING: { color: '#FA8C16', ground: '#FFF7E6' },
  COMPLETED: { color: '#52C41A', ground: '#F6FFED' },
  REVOKED: failed,
  REFUSED: failed,
  EXPIRED: failed,
}
export const noEsignColour = { color: '#999999', ground: '#F5F5F5' }
