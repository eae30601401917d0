/*
 * Invents homes, their owners and their door locks from a random source, and stores none of them.
 * For a home, the drawn layout and the community come first, and area, floors, price, lift and
 * floor plan follow from them, so that the facts of one home agree. Owners and locks come from
 * calls of their own.
 */
import { daysAgo } from '../records'
import type { Community } from './communities'
import type { Gallery } from './gallery'
import type { HouseFacts } from './houseFacts'
import { type House, SALE } from './house'
import { Lock } from './locks'
import type { Random } from './random'

/** Rooms, halls, bathrooms, and the areas that such homes have. */
const layouts = [
  [1, 1, 1, 38, 58], [2, 1, 1, 62, 88], [2, 2, 1, 76, 95], [3, 2, 1, 88, 112], [3, 2, 2, 108, 138], [3, 2, 2, 112, 142], [4, 2, 2, 135, 178], [5, 2, 3, 180, 255],
] as const
const highlights = ['采光充足', '户型方正', '随时看房', '楼王位置', '带大阳台', '业主急售', '诚心出售', '配套成熟']
/**
 * Order counts: facts offers a rental only the first five, because the last two speak of a clear
 * title and a price to negotiate. A line for sales alone belongs at the end.
 */
export const descriptions = [
  '户型方正，客厅连着阳台，采光一整天都好。', '业主一直爱惜，没有漏水返潮。', '楼层好，视野开阔，前面没有遮挡。',
  '出门就是公交站，换乘方便。', '楼下有菜场和便利店，生活方便。', '产权清晰，没有抵押，随时可以签约。', '业主置换，价格可以谈，看房提前联系。',
]
export const notes = [
  '业主说价格还能谈，诚意客户可以面谈。', '客户第二次看房，对采光满意，嫌厨房小。', '电话回访业主，房子仍在出售，钥匙放在门店。', '业主同意降价三万，月底前有效。',
  '已核实产权证，面积和登记一致。', '客户觉得总价偏高，在和隔壁小区比较。', '带客户看房，客户想周末带家人再看一次。',
]
const surnames = [...'王李张刘陈杨赵黄周吴徐孙马朱胡林郭何高罗']
const givenNames = ['建华', '丽萍', '志明', '晓燕', '国强', '雪梅', '海涛', '玉兰', '文杰', '秀英', '振东', '慧敏']
/** Values of "old_house_tags" that fit every house. */
const tags = [2, 6, 9, 10, 11, 16, 17, 20, 21, 22, 23]

/** What the seed makes up about houses and their owners. */
export function createHouseWriter(gallery: Gallery, random: Random) {
  return {
    // The result does not name its houseType, so the caller has to set the same one on the house;
    // otherwise the price is read in the wrong unit.
    facts(community: Community, houseType: House['houseType'] = SALE): Partial<HouseFacts> {
      const [houseRoom, houseHall, houseToilet, smallest, largest] = random.of(layouts)
      const houseArea = random.between(smallest * 10, largest * 10) / 10
      // Homes older than 24 years get six floors and so no lift. Otherwise the number of buildings
      // picks the height, alike for the whole community: 10 % 4 = 2 gives 26 floors.
      const floorTotal = new Date().getFullYear() - Number(community.villageBuiltYear) > 24 ? 6 : [11, 18, 26, 33][community.buildingNum % 4]
      const floorOn = random.between(1, floorTotal)
      const houseRenovation = random.of([1, 2, 3, 3, 4, 4, 4, 5])
      // At an average of 20,000, 100 square metres, a draw of 100 and renovation 5, this is
      // 2,200,000. A sale stores 220, in units of ten thousand; a rental stores 2,950, rounded to
      // the nearest 50.
      const price = (community.villageAvgPrice * houseArea * random.between(88, 104) * (1 + houseRenovation / 50)) / 100
      const pictures = random.of(gallery.homes).slice(0, random.of([0, 1, 3, 4, 5, 5]))
      const isHigh = floorTotal > 6
      return {
        villageId: community.id, buildingNo: String(random.between(1, community.buildingNum)), unitNo: String(random.between(1, 3)),
        houseNo: `${floorOn}0${random.between(1, 4)}`, houseRoom, houseHall, houseToilet, houseArea, floorOn, floorTotal,
        priceTotal: houseType === SALE ? Math.round(price / 10_000) : Math.round(price / 740 / 50) * 50,
        houseRenovation, houseOrientation: random.of(['2', '2', '2', '2,4', '5', '6', '1', '3']), housePropertyRight: community.villagePropertyRight,
        housePropertyYear: 4, housePropertyDate: daysAgo(random.between(60, 5400)).slice(0, 10), landNature: community.landNature,
        isOnly: random.between(1, 2), houseCondition: random.between(1, 3), isLift: isHigh ? 1 : 2, liftRate: isHigh ? random.of(['2/4', '1/2', '2/6']) : '',
        houseTags: houseType === SALE ? random.several(tags, random.between(0, 5)).join() : '',
        highlightTitle: random.chance(0.5) ? random.of(highlights) : '', remark: random.chance(0.85) ? random.several(descriptions.slice(0, houseType === SALE ? undefined : 5), 3).join('') : '',
        nearSubway: community.isNearSubway, primarySchoolId: community.primarySchoolId, middleSchoolId: community.middleSchoolId,
        imgStrList: pictures, houseLayoutList: pictures.length > 2 ? [gallery.plans[houseRoom - 1].fileId] : [],
        vrUrl: random.chance(0.12) ? gallery.tour : '',
      }
    },
    owner: () => ({
      ownerName: random.of(surnames) + random.of(givenNames), sex: random.between(1, 2),
      ownerPhone: Array.from({ length: random.between(1, 2) }, () => `137${random.between(10_000_000, 99_999_999)}`).join(),
    }),
    // The companyId stays empty here, so the lock belongs to no company until the caller sets one.
    lock: ({ villageName }: Community): Lock => Object.assign(new Lock(), {
      customName: `${villageName}门锁`, lockData: `demo-${random.between(100_000, 999_999)}`,
      lockMac: `C4:5E:${random.between(10, 99)}:${random.between(10, 99)}:${random.between(10, 99)}:0A`,
      electricQuantity: random.between(12, 100), wifiFlag: random.chance(0.5) ? 1 : 0,
    }),
  }
}

export type HouseWriter = ReturnType<typeof createHouseWriter>
