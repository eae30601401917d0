import type { NewHouse } from '@/api/house'
import type { ReferHouse } from '@/api/referral'
import type { SchoolInfo } from '@/api/school'
import type { VillageInfo } from '@/api/village'

const escaped = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`

/** A drawn room; `seed` varies its colours. */
export const samplePicture = (seed: number): string => escaped(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300" preserveAspectRatio="xMidYMid slice">
  <rect width="400" height="300" fill="hsl(${(seed * 53) % 360} 24% 86%)"/><path d="M0 220h400v80H0z" fill="hsl(${28 + (seed % 5) * 4} 34% 62%)"/>
  <rect x="${60 + (seed % 4) * 20}" y="50" width="130" height="110" fill="#cfe6f5" stroke="#fff" stroke-width="8"/>
  <rect x="70" y="180" width="190" height="62" rx="14" fill="hsl(${(seed * 91) % 360} 30% 48%)"/><rect x="86" y="154" width="158" height="46" rx="12" fill="hsl(${(seed * 91) % 360} 30% 56%)"/>
  <path d="M320 226v-70m0 0c-30-6-34-40-8-50 6-20 34-18 36 4 18 12 6 42-28 46" stroke="#5c7f4e" stroke-width="7" fill="#7fa56b"/></svg>`)

const communities = ['世纪花园', '湖滨一号', '万科金域华府', '中海国际社区', '金鸡湖花园', '翡翠公馆']
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 19).replace('T', ' ')

export const sampleHouse = (id: number): ReferHouse => ({
  id,
  referHouseId: id,
  villageName: communities[id % communities.length],
  buildingNo: String((id % 18) + 1),
  unitNo: String((id % 3) + 1),
  houseNo: `${(id % 17) + 1}0${(id % 4) + 1}`,
  highlightTitle: id % 3 ? '' : '南北通透 采光好',
  imgStr: id % 11 === 7 ? [] : [{ fileUrl: samplePicture(id % 24) }],
  vrUrl: id % 5 === 1 ? 'https://example.com/vr' : '',
  houseRoomName: `${(id % 4) + 1}室`,
  houseHallName: `${(id % 2) + 1}厅`,
  houseToiletName: `${(id % 2) + 1}卫`,
  houseArea: 62 + ((id * 17) % 120),
  floorOn: (id % 17) + 1,
  floorTotal: 18 + (id % 14),
  priceTotal: 168 + ((id * 37) % 900),
  priceAvg: 21800 + ((id * 1370) % 42000),
  outlayPrice: id * 1200,
  levelFlag: ['A', 'B', 'C', '0'][id % 4],
  recommendBkFlag: id % 4 === 1 ? 1 : 0,
  keyUploadRemark: id % 3 === 1 ? '物业前台' : '',
  lockId: id % 4 === 2 ? id : '',
  houseConditionName: ['业主自住', '空置', '出租中'][id % 3],
  houseRenovationName: ['精装修', '简装', '毛坯', '豪装'][id % 4],
  housePropertyRightName: '商品房',
  commissionRecommendUser: '成交佣金30%',
  cooperateDesc: '{"price1":"带看50元","price2":"分享5元"}',
  projectStatus: 'INIT',
  houseStatus: id % 13 === 12 ? '2' : '1',
  houseStatusName: id % 13 === 12 ? '已售' : '在售',
  createTime: daysAgo(id % 90),
  publishTime: daysAgo(id % 90),
  agreementTime: daysAgo(id % 60),
  agentTime: daysAgo(id % 30),
  unreadLogNum: id % 2 ? '3' : '0',
})

export const sampleNewHouse: NewHouse = {
  id: 1, villageName: '湖畔新著', imgStrList: [{ fileUrl: samplePicture(5) }], houseStatus: '1', houseStatusName: '在售', minRoom: 2, maxRoom: 4,
  areaMin: 89, areaMax: 143, minPrice: 260, priceAvg: 31000, housePropertyRightName: '商品房', handedRenovationName: '精装交付',
  housePropertyYearName: '70年', isLiftName: '有',
}

export const sampleCommunity: VillageInfo = {
  id: 1, villageName: '世纪花园', villageIntroImgList: [{ fileUrl: samplePicture(8) }], villagePosX: '120.68', villagePosY: '31.32', distance: '1.2km',
  cityName: '苏州市', areaName: '吴中区', tradeName: '湖西CBD', villagePropertyRightName: '商品房', isNearSubway: 1, saleHouseNum: 23,
  rentHouseNum: 8, saleHouseAvgPrice: 36200,
}

export const sampleSchool: SchoolInfo = {
  id: 1, schoolName: '星海实验中学', schoolLevelName: '中学', schoolAddress: '苏州市工业园区苏茜路28号', schoolIntroImgList: [{ fileUrl: samplePicture(13) }],
  villageNum: 12, saleHouseNum: 86, saleHouseAvgPrice: 41500,
}
