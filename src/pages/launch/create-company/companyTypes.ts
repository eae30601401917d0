/** What a new company does. The value travels as "companyType". */
export const companyTypes = [
  { value: 'DECORATION_AGENT', title: '房产经纪业务', description: '适用于专门从事二手房和租房业务的公司' },
  { value: 'NEW_HOUSE_AGENT', title: '新房代理业务', description: '适用于开发商或专门代理新房项目的公司' },
  { value: 'APARTMENT_AGENT', title: '公寓/租赁托管业务', description: '适用于公寓租赁或专做租房托管业务的公司' },
] as const

export type CompanyType = (typeof companyTypes)[number]['value']

export const isCompanyType = (value: unknown): value is CompanyType => companyTypes.some((type) => type.value === value)
