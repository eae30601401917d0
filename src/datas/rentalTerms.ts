/*
 * Holds the choices for letting a house: how it is let, how it is paid, its state and its tenants.
 * Payment terms exist in two forms: 押一付三 is the single text "1,3" in `RentalPaymentWays`, but 1
 * from the first column and 3 from the second in `PaymentWays`. The columns reach 12 while the
 * list stops at three months of deposit, so 押4 with 付1 has no row in the list.
 */
import type { OptionList } from './types'

/**
 * The codes are 7 and 8, not row positions; `rentModeState` has "1" and "2" for the same labels.
 */
export const RentalWays: OptionList<number> = [{ value: 7, label: '整租' }, { value: 8, label: '合租' }]

/** Months of deposit, months paid at a time. */
export const RentalPaymentWays: OptionList<string> = [
  { value: '1,1', label: '押一付一' }, { value: '1,2', label: '押一付二' }, { value: '1,3', label: '押一付三' },
  { value: '1,6', label: '押一付六' }, { value: '2,1', label: '押二付一' }, { value: '2,2', label: '押二付二' },
  { value: '2,3', label: '押二付三' }, { value: '2,6', label: '押二付六' }, { value: '3,1', label: '押三付一' },
  { value: '3,2', label: '押三付二' }, { value: '3,3', label: '押三付三' }, { value: '3,6', label: '押三付六' },
]

/** The same as two columns of a picker. */
export const PaymentWays: readonly OptionList<number>[] = [
  [
    { value: 1, label: '押1' }, { value: 2, label: '押2' }, { value: 3, label: '押3' }, { value: 4, label: '押4' },
    { value: 5, label: '押5' }, { value: 6, label: '押6' }, { value: 7, label: '押7' }, { value: 8, label: '押8' },
    { value: 9, label: '押9' }, { value: 10, label: '押10' }, { value: 11, label: '押11' }, { value: 12, label: '押12' },
  ],
  [
    { value: 1, label: '付1' }, { value: 2, label: '付2' }, { value: 3, label: '付3' }, { value: 4, label: '付4' },
    { value: 5, label: '付5' }, { value: 6, label: '付6' }, { value: 7, label: '付7' }, { value: 8, label: '付8' },
    { value: 9, label: '付9' }, { value: 10, label: '付10' }, { value: 11, label: '付11' }, { value: 12, label: '付12' },
  ],
]

export const RentalStatus: OptionList<number> = [{ value: 1, label: '空置' }, { value: 2, label: '即将退租' }]

/**
 * One code describes the whole state: 4 covers what 2 and 3 say together.
 */
export const FurnitureSituation: OptionList<number> = [
  { value: 1, label: '设施齐全' }, { value: 2, label: '缺少家具' }, { value: 3, label: '缺少家电' }, { value: 4, label: '缺家具家电' },
  { value: 5, label: '没有软装' },
]

/**
 * No requirement is 5 here, but "4" in `rentRequirementList`.
 */
export const TenantRequirements: OptionList<number> = [
  { value: 1, label: '只租家庭' }, { value: 2, label: '可合租' }, { value: 3, label: '可做宿舍' }, { value: 4, label: '可托管' },
  { value: 5, label: '无要求' },
]
