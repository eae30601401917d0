import { counted, options } from './optionList'

export const RentalWays = options([7, '整租'], [8, '合租'])

/** Months of deposit, months paid at a time. */
export const RentalPaymentWays = options(
  ['1,1', '押一付一'], ['1,2', '押一付二'], ['1,3', '押一付三'], ['1,6', '押一付六'],
  ['2,1', '押二付一'], ['2,2', '押二付二'], ['2,3', '押二付三'], ['2,6', '押二付六'],
  ['3,1', '押三付一'], ['3,2', '押三付二'], ['3,3', '押三付三'], ['3,6', '押三付六'],
)

/** The same as two columns of a picker. */
export const PaymentWays = [counted(12, (number) => `押${number}`), counted(12, (number) => `付${number}`)] as const

export const RentalStatus = options([1, '空置'], [2, '即将退租'])

export const FurnitureSituation = options(
  [1, '设施齐全'], [2, '缺少家具'], [3, '缺少家电'], [4, '缺家具家电'], [5, '没有软装'],
)

export const TenantRequirements = options([1, '只租家庭'], [2, '可合租'], [3, '可做宿舍'], [4, '可托管'], [5, '无要求'])
