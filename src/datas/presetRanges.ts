/** Preset rows of the range filters. Neighbours share their bound, and some rows lie within others. */
import type { OptionList } from './types'

/** 万 */
export const TotalPriceRangeOptions: OptionList<number> = [
  { value: 1, label: '40万以下', lowest: 0, highest: 40 }, { value: 2, label: '40-80万', lowest: 40, highest: 80 },
  { value: 3, label: '80-120万', lowest: 80, highest: 120 }, { value: 4, label: '120-180万', lowest: 120, highest: 180 },
  { value: 5, label: '180-240万', lowest: 180, highest: 240 }, { value: 6, label: '240-300万', lowest: 240, highest: 300 },
  { value: 7, label: '300-400万', lowest: 300, highest: 400 }, { value: 8, label: '400-600万', lowest: 400, highest: 600 },
  { value: 9, label: '600-800万', lowest: 600, highest: 800 }, { value: 10, label: '800-1000万', lowest: 800, highest: 1000 },
  { value: 11, label: '1000-1200万', lowest: 1000, highest: 1200 }, { value: 12, label: '1200万以上', lowest: 1200 },
]

/** 万 a square metre */
export const UnitPriceRangeOptions: OptionList<number> = [
  { value: 1, label: '1万以下', lowest: 0, highest: 1 }, { value: 2, label: '1-1.5万', lowest: 1, highest: 1.5 },
  { value: 3, label: '1.5-2万', lowest: 1.5, highest: 2 }, { value: 4, label: '2-3万', lowest: 2, highest: 3 },
  { value: 5, label: '3-5万', lowest: 3, highest: 5 }, { value: 6, label: '5-8万', lowest: 5, highest: 8 },
  { value: 7, label: '8-10万', lowest: 8, highest: 10 }, { value: 8, label: '10万以上', lowest: 10 },
]

/** 元 a month */
export const RentalPriceRangeOptions: OptionList<number> = [
  { value: 1, label: '400元以下', lowest: 0, highest: 400 }, { value: 2, label: '400-800', lowest: 400, highest: 800 },
  { value: 3, label: '800-1200', lowest: 800, highest: 1200 }, { value: 4, label: '1200-1600', lowest: 1200, highest: 1600 },
  { value: 5, label: '1600-2000', lowest: 1600, highest: 2000 }, { value: 6, label: '2000-2600', lowest: 2000, highest: 2600 },
  { value: 7, label: '2600-3200', lowest: 2600, highest: 3200 }, { value: 8, label: '3200-4000', lowest: 3200, highest: 4000 },
  { value: 9, label: '4000-5000', lowest: 4000, highest: 5000 }, { value: 10, label: '5000-6000', lowest: 5000, highest: 6000 },
  { value: 11, label: '6000-8000', lowest: 6000, highest: 8000 }, { value: 12, label: '8000元以上', lowest: 8000 },
]

/**
 * Bounds are in square metres, and `value` is the number of the row, not an area: 3 stands for 70
 * to 90. The bounds have to be read from `lowest` and `highest`, since the label is just text for
 * the user. 70 ends row 2 and begins row 3, so whether a flat of exactly 70 belongs to both
 * depends on how the bounds are compared. The last row leaves out `highest` and takes in
 * everything from 200 up. When a bound moves, change the neighbour's bound and both labels with
 * it.
 */
export const AreaRangeOptions: OptionList<number> = [
  { value: 1, label: '50m²以下', lowest: 0, highest: 50 }, { value: 2, label: '50-70m²', lowest: 50, highest: 70 },
  { value: 3, label: '70-90m²', lowest: 70, highest: 90 }, { value: 4, label: '90-110m²', lowest: 90, highest: 110 },
  { value: 5, label: '110-130m²', lowest: 110, highest: 130 }, { value: 6, label: '130-150m²', lowest: 130, highest: 150 },
  { value: 7, label: '150-200m²', lowest: 150, highest: 200 }, { value: 8, label: '200m²以上', lowest: 200 },
]

/**
 * Floors are whole numbers, so a row may begin one above the end of the row before and still leave
 * no gap: 7 to 10 is followed by 11 to 17, then by 18 to 24. The first row is labelled as floor 1
 * but its range begins at 0. That 0 is a real bound, so check for a missing one by comparing with
 * undefined; a test for truth would drop it. The last row has no `highest`, and so reaches from 32
 * to the top of any building.
 */
export const FloorRangeOptions: OptionList<number> = [
  { value: 1, label: '1层', lowest: 0, highest: 1 }, { value: 2, label: '2-4层', lowest: 2, highest: 4 },
  { value: 3, label: '4-6层', lowest: 4, highest: 6 }, { value: 4, label: '7-10层', lowest: 7, highest: 10 },
  { value: 5, label: '11-17', lowest: 11, highest: 17 }, { value: 6, label: '18-24层', lowest: 18, highest: 24 },
  { value: 7, label: '25-32层', lowest: 25, highest: 32 }, { value: 8, label: '32层以上', lowest: 32 },
]

/** Years since the owner bought it. */
export const PurchaseYear: OptionList<number> = [
  { value: 1, label: '不满2年', lowest: 0, highest: 2 }, { value: 2, label: '满2年', lowest: 2 },
  { value: 3, label: '满5年', lowest: 5 },
]

/** Years since it was built. */
export const BuildingOfYear: OptionList<number> = [
  { value: 1, label: '5年内', lowest: 0, highest: 5 }, { value: 2, label: '10年内', lowest: 0, highest: 10 },
  { value: 3, label: '15年内', lowest: 0, highest: 15 }, { value: 4, label: '20年内', lowest: 0, highest: 20 },
  { value: 5, label: '25年内', lowest: 0, highest: 25 }, { value: 6, label: '30年内', lowest: 0, highest: 30 },
  { value: 7, label: '30年以上', lowest: 30 },
]
