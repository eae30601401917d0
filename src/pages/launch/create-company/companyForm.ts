import type { Picture } from '@/api/types'
import type { CompanyType } from './companyTypes'

/** What the founder of a new company fills in: first the city, then the rest. */
export interface CompanyForm {
  cityId: string
  cityName: string
  companyType: CompanyType
  companyName: string
  /** The brand. */
  companyShortName: string
  licenceNo: string
  registeredAddress: string
  /** Longitude and latitude, empty while the address was only typed. */
  posX: number | ''
  posY: number | ''
  licence: Picture[]
}

/** Announces what was typed when the user leaves the form, so that it is there again after they have chosen another city. */
export const COMPANY_DRAFT = 'company:draft'
