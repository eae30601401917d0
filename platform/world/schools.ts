import { nextId } from '../records'
import type { Communities, Community } from './communities'
import { type Code, dictLabel } from './dictionaries'
import type { Files } from './files'
import type { Gallery } from './gallery'
import { schoolhouse } from './pictures'
import { byDistance, type Places } from './places'
import { createRandom } from './random'

export interface School {
  id: string
  schoolName: string
  schoolLevel: 'PRIMARY' | 'MIDDLE'
  /** 1 public, 2 private. */
  schoolNature: Code
  cityId: string
  areaId: string
  tradeId: string
  schoolPosX: string
  schoolPosY: string
  schoolAddress: string
  schoolPhone: string
  schoolUrl: string
  schoolOfficialAccounts: string
  schoolTeachScope: string
  enrollmentMethod: string
  enrollmentBrochure: string
  schoolIntro: string
  /** File ids. */
  schoolIntroImgList: string[]
  panoramaSchoolImgList: string[]
  vrUrl: string
  finderUserName: string
  feedId: string
  viewNum: number
  score: number
}

const position = (community: Community) => ({ posX: community.villagePosX, posY: community.villagePosY })

/** Schools, with the communities whose children they take. */
export function createSchools(files: Files, places: Places, communities: Communities, gallery: Gallery) {
  const random = createRandom(23)
  const schools: School[] = []

  const add = (fields: Partial<School> & Pick<School, 'schoolName' | 'schoolLevel' | 'cityId' | 'areaId'>): School => {
    const school: School = {
      schoolNature: 1, tradeId: '', schoolPosX: '', schoolPosY: '', schoolAddress: '', schoolPhone: '', schoolUrl: '', schoolOfficialAccounts: '',
      schoolTeachScope: '', enrollmentMethod: '', enrollmentBrochure: '', schoolIntro: '', schoolIntroImgList: [], panoramaSchoolImgList: [],
      vrUrl: '', finderUserName: '', feedId: '', viewNum: 0, score: 0, ...fields, id: nextId(),
    }
    schools.push(school)
    return school
  }
  const catchment = (school: School) => communities.all.filter((each) => [each.primarySchoolId, each.middleSchoolId].includes(school.id))

  const pictures = [0, 1, 2, 3, 4, 5].map((seed) => files.add('image/svg+xml', schoolhouse(seed)).fileId)
  const districts = places.districts.filter((district) => communities.all.some((each) => each.areaId === district.id))
  for (const district of districts) {
    const [first, second = first] = places.tradeAreasOf(district.id)
    const rows = [
      ['PRIMARY', `${first.areaName}实验小学`, first], ['PRIMARY', `${second.areaName}中心小学`, second], ['MIDDLE', `${district.name}第一中学`, first],
    ] as const
    const local = rows.map(([schoolLevel, schoolName, area], index) => add({
      schoolName, schoolLevel, schoolNature: random.chance(0.85) ? 1 : 2, cityId: district.cityId, areaId: district.id, tradeId: area.id,
      schoolPosX: (area.posX - 0.003 + index * 0.002).toFixed(6), schoolPosY: (area.posY + 0.003).toFixed(6),
      schoolAddress: `${district.cityName}${district.name}${area.areaName}学府路${random.between(1, 199)}号`,
      schoolPhone: `0512-6${random.between(1_000_000, 9_999_999)}`, schoolUrl: `https://school-${schools.length + 1}.example.com`, schoolOfficialAccounts: schoolName,
      enrollmentMethod: '按户籍和房产所在施教区登记入学，六年一学位。', enrollmentBrochure: '每年五月发布招生简章，六月现场审核材料，八月发放入学通知书。',
      schoolIntro: `${schoolName}创办于${random.between(1955, 2012)}年，现有${random.between(24, 60)}个教学班。学校重视阅读、体育和科学教育，设有标准田径场、图书馆和创客教室。`,
      schoolIntroImgList: [pictures[schools.length % 6]], viewNum: random.between(50, 5200), score: random.between(75, 99) / 10,
    }))
    const [middle] = local.slice(2)
    communities.all.filter((each) => each.areaId === district.id).forEach((community, index) => {
      // Some communities lie in no known catchment.
      if (index === 5) return
      const [primary] = byDistance(local.slice(0, 2).map((school) => ({ school, posX: school.schoolPosX, posY: school.schoolPosY })), position(community))
      Object.assign(community, { primarySchoolId: primary.school.id, middleSchoolId: middle.id })
    })
  }
  for (const school of schools) {
    const near = catchment(school).map((each) => each.villageName)
    school.schoolTeachScope = near.length ? `${near.join('、')}，以教育局当年公布的施教区为准。` : ''
  }
  Object.assign(schools[0], {
    vrUrl: gallery.tour, panoramaSchoolImgList: [pictures[1], pictures[2]], finderUserName: 'sphShishan2024', feedId: 'export/feed-school-1',
    schoolIntroImgList: pictures.slice(0, 3),
  })

  return {
    all: schools, add,
    find: (id: unknown) => schools.find((each) => each.id === String(id)),
    record: (school: School) => {
      const images = files.records(school.schoolIntroImgList)
      const villageList = catchment(school).map(({ id, villageName }) => ({ id, villageName }))
      return {
        ...school, schoolLevelName: dictLabel('school_level', school.schoolLevel), schoolNatureName: dictLabel('school_nature_status', school.schoolNature),
        areaName: places.district(school.areaId)?.name, vrUrl: files.url(school.vrUrl), panoramaSchoolImgList: school.panoramaSchoolImgList.map(files.url),
        schoolIntroImgList: images, schoolIntroImg: images.map((each) => each.fileUrl).join(), villageList, villageNum: villageList.length,
      }
    },
  }
}

export type Schools = ReturnType<typeof createSchools>
