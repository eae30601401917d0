import type { World } from '..'
import { pdfPaper } from '../esign/paper'
import type { TemplateSigner } from '../esign/templates'

const party = (roleCode: string, roleLabel: string, sortNo: number, place: Pick<TemplateSigner, 'stampType' | 'areasJson' | 'keywordsJson'>): TemplateSigner => ({
  roleCode, roleLabel, userType: roleCode === 'COMPANY' ? '2' : '1', sortNo, signType: '0', bindSeal: roleCode === 'COMPANY' ? 1 : 0, ...place,
})
const at = (signX: number, signY: number) => ({ stampType: '1', areasJson: JSON.stringify([{ pageNo: 2, signX, signY, size: 120 }]), keywordsJson: '' })
const beside = (keyword: string) => ({ stampType: '2', areasJson: '', keywordsJson: JSON.stringify([{ keyword, move: '0' }]) })
const field = (name: string, fieldLabel: string) => ({ placeholder: name, sourcePath: name, fieldLabel })

/** The first company's contract templates: two for deals, one for contracts with owners, one that is out of use. */
export function seedEsign({ organisation, files, esignTemplates }: World): void {
  const [{ companyId, companyName }] = organisation.companies
  const paper = (title: string, ...parties: string[]) => files.add('application/pdf', pdfPaper([
    [title, '', `丙方（居间方）：${companyName}`, '甲方（业主）：<ownerName>', '房屋坐落：<entityName>', '成交价格：<transactionPrice> 万元', '', '一、甲方保证房屋权属清晰，无查封、抵押等限制交易的情形。', '二、乙方按约定时间支付房款，丙方协助办理过户手续。', '三、未尽事宜由各方协商解决。'],
    ['签署页', '', ...parties.flatMap((each) => [each, '', '', '', ''])],
  ])).fileId
  const common = { companyId, fileSuffix: 'pdf', status: 'ENABLED' as const }
  const three = [field('ownerName', '业主姓名'), field('customName', '客户姓名'), field('entityName', '小区名称'), field('transactionPrice', '成交价')]

  esignTemplates.add({
    ...common, name: '旧版居间合同', bizType: 'TRANSACTION', sortType: '2', remark: '2024 年以前使用', status: 'DISABLED', fields: three,
    fileId: paper('房屋买卖居间合同（旧版）', '甲方签字', '乙方签字', '丙方盖章'),
    signers: [party('OWNER', '房东', 1, beside('甲方签字')), party('CUSTOM', '购房客户', 2, beside('乙方签字')), party('COMPANY', '经纪人', 3, beside('丙方盖章'))],
  })
  esignTemplates.add({
    ...common, name: '收房委托合同', bizType: 'AGREEMENT', sortType: '1', remark: '', fields: [field('ownerName', '业主姓名'), field('villageName', '小区名称'), field('priceTotal', '合同价格')],
    fileId: paper('房屋委托出售合同', '甲方签字', '乙方盖章'), signers: [party('OWNER', '房东', 1, at(150, 190)), party('COMPANY', '经纪人', 2, at(150, 320))],
  })
  esignTemplates.add({
    ...common, name: '三方居间合同', bizType: 'TRANSACTION', sortType: '2', remark: '二手房买卖通用', fields: three, fileId: paper('房屋买卖居间合同', '甲方签字', '乙方签字', '丙方盖章'),
    signers: [party('OWNER', '房东', 1, at(150, 190)), party('CUSTOM', '购房客户', 2, at(150, 320)), party('COMPANY', '经纪人', 3, at(150, 450))],
  })
}
