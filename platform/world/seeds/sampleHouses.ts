import { daysAgo, nextId } from '../../records'
import type { World } from '..'
import { type House, SALE } from '../house'
import { factsOf } from '../houseFacts'
import { descriptions, type HouseWriter, notes } from '../houseWriter'

/** The houses that developers and tests know by heart: see `houses.samples`. */
export function sampleHouses({ organisation, communities, gallery, houses, houseLogs, recommendations, team }: World, writer: HouseWriter): void {
  const [{ companyId }, , , neighbour] = organisation.companies
  const [lin, chen, zhao, wang] = organisation.membersOf(companyId).map((each) => each.id)
  const [village, other] = communities.all
  const [scenes, moreScenes] = gallery.homes

  const complete = houses.add(writer.facts(village), {
    buildingNo: '8', unitNo: '1', houseNo: '1602', houseRoom: 3, houseHall: 2, houseToilet: 2, houseArea: 128.5, floorOn: 16, floorTotal: 26, priceTotal: 386,
    houseRenovation: 5, houseOrientation: '2,4', isOnly: 1, houseCondition: 1, isLift: 1, liftRate: '2/4', housePropertyDate: daysAgo(3000).slice(0, 10),
    houseTags: '1,9,14,19,21', highlightTitle: '南北通透', remark: descriptions.slice(0, 5).join('\n'), nearSubway: 1,
  }, {
    imgStrList: [...scenes, ...moreScenes], houseLayoutList: [gallery.plans[2].fileId, gallery.plans[3].fileId], vrUrl: gallery.tour, introVideo: gallery.video,
    introVideoCoverImg: scenes[0], finderUserName: 'sphAnjuFangchan', feedId: 'export/feed-house-1', keyUploadImgList: [scenes[4]], navigateImgList: [scenes[4]],
    panoramaInfo: JSON.stringify({ plat: scenes.slice(0, 3).map((fileId, index) => ({ type: [1, 3, 6][index], position: [30 + index * 20, 40], img: [{ fileId }] })) }),
  }, {
    companyId, createTime: daysAgo(60), updateTime: daysAgo(1), projectStatus: 'SIGNED', agentPublicFlag: 1, buildingStatus: 'FINISH', levelFlag: 'A', score: 96,
    recommendBkFlag: 1, agentType: 'AGENT_HOUSE', sellerUnlockFlag: 2, agreementTime: daysAgo(50), constructionTime: daysAgo(45), agentTime: daysAgo(1),
    bookedSaleTime: daysAgo(1), outlayPrice: 86_000, viewNum: 1286, lock: writer.lock(village), keyUploadRemark: '钥匙在湖西旗舰店前台',
    people: { publish: lin, agreement: zhao, agent: chen, survey: wang, key: chen }, promoters: team.sellers.slice(0, 8).map((each) => each.companyUserId),
    ownerName: '吴建华', ownerPhone: '13712345678,13787654321', commissionRecommendUser: '成交佣金1%', commissionCompleteDeal: '奖励3000元红包',
    cooperateDesc: JSON.stringify({ price1: '带看奖励10元红包', price2: '分享5次奖励20元红包', name: '前台', phone: '13800000001' }),
    details: { internalArea: 104, viewingTime: '周末全天，工作日下班后', schoolQuota: '未占用', mortgageStatus: '无抵押', readyToSign: 1 },
  })
  // Two agents recommended it; the company took it from the first.
  const [first] = team.sellers.slice(0, 2).map(({ companyUserId }, index) => recommendations.add(factsOf(complete), {
    recommendedBy: companyUserId, createTime: daysAgo(62 - index), updateTime: daysAgo(61), companies: { [companyId]: { levelFlag: 'A', score: 96 } },
    messages: [{ id: nextId(), companyUserId, content: '业主周末在家，可以约看。', createTime: daysAgo(61), readBy: [] }],
  }))
  Object.assign(complete, { referHouseId: first.id, existReferHouseFlag: 1, source: 'REFER' })
  recommendations.all.sort((one, other) => (one.createTime < other.createTime ? 1 : -1))
  houseLogs.add(complete.id, 'CREATE', lin, '录入了房源', { createTime: daysAgo(60) })
  for (let days = 26; days > 0; days -= 2) {
    houseLogs.add(complete.id, 'FOLLOW_UP', [lin, chen, zhao][days % 3], JSON.stringify({ notes: notes[days % 7] }), { publicFlag: days % 4 ? 1 : 0, createTime: daysAgo(days) })
  }
  houseLogs.add(complete.id, 'VISIT_LANDLORD', chen, JSON.stringify({ remark: '业主面谈，确认底价', sceneImg: gallery.visit }), { createTime: daysAgo(1.5) })
  houseLogs.add(complete.id, 'SURVEY', wang, '上传了实勘', { createTime: daysAgo(27.5) })
  houseLogs.add(complete.id, 'KEY', chen, '更新了钥匙信息', { createTime: daysAgo(27) })
  for (const days of [9, 5, 1]) {
    houseLogs.add(complete.id, 'UNLOCK', wang, JSON.stringify({ unlockType: 'BLUETOOTH', intentionLevel: days % 5 }), { createTime: daysAgo(days) })
  }
  organisation.members.slice(0, 24).forEach((each, index) => houseLogs.visit(complete.id, each.id, (index + 1) ** 3 * 900, daysAgo(24 - index)))

  const newest = (isWanted: (house: House) => unknown): House => houses.all.find((house) => house !== complete && house.houseType === SALE && isWanted(house))!
  const signed = (house: House) => house.companyId === companyId && house.projectStatus === 'SIGNED'
  houses.samples = {
    complete,
    bare: houses.add({
      companyId, villageId: other.id, buildingNo: '3', houseNo: '502', houseRoom: 2, houseHall: 1, houseToilet: 1, houseArea: 76, priceTotal: 168, floorTotal: 6, people: { publish: lin },
    }),
    received: newest((house) => signed(house) && !house.agentPublicFlag),
    preSale: newest((house) => signed(house) && house.bookedSaleTime > daysAgo(0)),
    sold: newest((house) => house.companyId === companyId && house.projectStatus === 'COMPLETE_DEAL'),
    foreign: newest((house) => house.companyId === neighbour.companyId && house.cooperateFlag && house.houseStatus === '1' && house.people.agent),
  }
}
