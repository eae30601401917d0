import type { OrgMember } from '@/api/organisation'
import { usePickerPage } from './usePickerPage'

/** Lets the user choose a colleague; answers with a record without an id when they chose nobody. */
export const useColleaguePicker = (choose: (colleague: Partial<OrgMember>) => void): (() => void) =>
  usePickerPage('/pages/workspace/search/company-roles', 'chouseCompanyRole', choose)
