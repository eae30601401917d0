import type { CompanyApplication } from '@/api/account'
import type { Picture } from '@/api/types'
import type { CompanyType } from './companyTypes'

/** What the founder of a new company fills in: first the city, then the rest. */
export interface CompanyForm extends Omit<CompanyApplication, 'licencePic'> {
  companyType: CompanyType
  licence: Picture[]
}

/** Announces what was typed when the user leaves the form, so that it is there again after they have chosen another city. */
export const COMPANY_DRAFT = 'company:draft'
