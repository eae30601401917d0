import type { SchoolChoice, SchoolInfo } from '@/api/school'

export type { SchoolChoice }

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
