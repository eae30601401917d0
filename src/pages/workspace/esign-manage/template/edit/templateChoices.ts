/** Who signs, and what of the record fills the document, by the type of a template. */
export const parties = {
  TRANSACTION: {
    signers: [
      { roleCode: 'OWNER', keywordText: '甲方签字' },
      { roleCode: 'CUSTOM', keywordText: '乙方签字' },
      { roleCode: 'COMPANY', keywordText: '丙方盖章' },
    ],
    fields: [
      { name: 'ownerName', fieldLabel: '业主姓名' },
      { name: 'customName', fieldLabel: '客户姓名' },
      { name: 'entityName', fieldLabel: '小区名称' },
      { name: 'transactionPrice', fieldLabel: '成交价' },
    ],
    roles: [
      { label: '房东 OWNER', value: 'OWNER' },
      { label: '购房客户 CUSTOM', value: 'CUSTOM' },
      { label: '经纪人/公司 COMPANY', value: 'COMPANY' },
    ],
    sources: [
      { label: '业主姓名 ownerName', value: 'ownerName' },
      { label: '业主电话 ownerPhone', value: 'ownerPhone' },
      { label: '业主身份证 ownerIdcard', value: 'ownerIdcard' },
      { label: '客户姓名 customName', value: 'customName' },
      { label: '客户电话 customPhone', value: 'customPhone' },
      { label: '客户身份证 customIdcard', value: 'customIdcard' },
      { label: '小区/实体名 entityName', value: 'entityName' },
      { label: '楼栋 buildingNo', value: 'buildingNo' },
      { label: '单元 unitNo', value: 'unitNo' },
      { label: '门牌 houseNo', value: 'houseNo' },
      { label: '面积 houseArea', value: 'houseArea' },
      { label: '成交价 transactionPrice', value: 'transactionPrice' },
      { label: '报备单号 reportCode', value: 'reportCode' },
      { label: '成交备注 agreementRemark', value: 'agreementRemark' },
    ],
  },
  AGREEMENT: {
    signers: [
      { roleCode: 'OWNER', keywordText: '甲方签字' },
      { roleCode: 'COMPANY', keywordText: '乙方盖章' },
    ],
    fields: [
      { name: 'ownerName', fieldLabel: '业主姓名' },
      { name: 'villageName', fieldLabel: '小区名称' },
      { name: 'priceTotal', fieldLabel: '合同价格' },
    ],
    roles: [
      { label: '房东 OWNER', value: 'OWNER' },
      { label: '经纪人/公司 COMPANY', value: 'COMPANY' },
    ],
    /** The identity number is written otherwise than on a deal. */
    sources: [
      { label: '业主姓名 ownerName', value: 'ownerName' },
      { label: '业主电话 ownerPhone', value: 'ownerPhone' },
      { label: '业主身份证 ownerIdCard', value: 'ownerIdCard' },
      { label: '小区名称 villageName', value: 'villageName' },
      { label: '楼栋 buildingNo', value: 'buildingNo' },
      { label: '单元 unitNo', value: 'unitNo' },
      { label: '门牌 houseNo', value: 'houseNo' },
      { label: '面积 houseArea', value: 'houseArea' },
      { label: '合同价格 priceTotal', value: 'priceTotal' },
      { label: '合同编号 agreementNo', value: 'agreementNo' },
      { label: '备注 remark', value: 'remark' },
    ],
  },
}

export const bizTypes = [{ label: '成交三方', value: 'TRANSACTION' }, { label: '收房双方', value: 'AGREEMENT' }]
export const sortTypes = [{ label: '无序', value: '2' }, { label: '有序', value: '1' }]
export const userTypes = [{ label: '个人', value: '1' }, { label: '企业', value: '2' }]
export const stampTypes = [{ label: '关键字', value: '2' }, { label: '坐标', value: '1' }]
