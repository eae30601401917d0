import type { ZxdmHouse } from '@/api/consignmentHouse'
import { usePickerPage } from './usePickerPage'

/** Lets the user choose one of the company's houses; answers with a record without an id when they chose none. */
export const useHousePicker = (choose: (house: Partial<ZxdmHouse>) => void): (() => void) =>
  usePickerPage('/pages/workspace/search/search-house', 'chouseSearchHouse', choose)
