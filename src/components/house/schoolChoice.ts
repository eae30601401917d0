import type { SchoolInfo } from '@/api/school'
import type { Id } from '@/api/types'

/** The schools of a house or a community, as its form holds and saves them. */
export interface SchoolChoice {
  /** Names. */
  primarySchool?: string
  middleSchool?: string
  primarySchoolId?: Id
  middleSchoolId?: Id
}

interface PlaceWithSchools extends Pick<SchoolChoice, 'primarySchoolId' | 'middleSchoolId'> {
  primarySchool?: SchoolInfo | null
  middleSchool?: SchoolInfo | null
}

/** The choice in a loaded record, which holds each school as a record of its own. */
export const schoolChoice = ({ primarySchool, middleSchool, primarySchoolId, middleSchoolId }: PlaceWithSchools) => ({
  primarySchool: primarySchool?.schoolName,
  middleSchool: middleSchool?.schoolName,
  primarySchoolId: primarySchool?.id ?? primarySchoolId,
  middleSchoolId: middleSchool?.id ?? middleSchoolId,
})
