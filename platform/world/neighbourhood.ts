/*
 * Joins communities and schools with the figures that `market` returns for their id, and with
 * their distance from a starting point. `of` builds the view for a house from the same `village`
 * and `school` records that are offered singly.
 */
import type { Communities, Community } from './communities'
import type { HouseFacts } from './houseFacts'
import type { Market } from './houses'
import { distanceText, metresBetween } from './places'
import type { School, Schools } from './schools'

interface From {
  posX?: number | string
  posY?: number | string
}

/** Communities and schools with the houses that a member finds there, and how far they are. */
export function createNeighbourhood(communities: Communities, schools: Schools) {
  const village = (each: Community, market: Market, from: From = {}) => ({
    ...communities.record(each), ...market(each.id), distance: distanceText(metresBetween({ posX: each.villagePosX, posY: each.villagePosY }, from)),
    primarySchoolName: schools.find(each.primarySchoolId)?.schoolName, middleSchoolName: schools.find(each.middleSchoolId)?.schoolName,
  })
  const school = (each: School, market: Market, from: From = {}) => {
    // Only these two market figures go into a school's record, whereas `village` spreads all of
    // them.
    const { saleHouseNum, saleHouseAvgPrice } = market(each.id)
    const distance = distanceText(metresBetween({ posX: each.schoolPosX, posY: each.schoolPosY }, from))
    return { ...schools.record(each), saleHouseNum, saleHouseAvgPrice, distance }
  }
  // Passes no starting point, so `school` measures from its empty default. In `of`, `from`
  // therefore reaches only the community, and the schools are those named by the house itself. An
  // unknown school stays undefined.
  const schoolsOf = (place: Pick<Community, 'primarySchoolId' | 'middleSchoolId'>, market: Market) => {
    const [primary, middle] = [schools.find(place.primarySchoolId), schools.find(place.middleSchoolId)]
    return { primarySchool: primary && school(primary, market), middleSchool: middle && school(middle, market) }
  }

  return {
    village, school, schoolsOf,
    /** The surroundings on a house's own page. */
    of(house: HouseFacts, market: Market, from: From) {
      const community = communities.find(house.villageId)
      return { village: community && village(community, market, from), ...schoolsOf(house, market) }
    },
  }
}
