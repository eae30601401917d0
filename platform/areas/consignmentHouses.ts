/*
 * Changes a house that the company has taken on, and records what happens around it, such as
 * follow-ups, door openings and shares. Most edits are declared through `changing`, which fetches
 * the house for the member, lets a reader turn the input into the fields to set, and passes these
 * to `houses.change` with a log type and text. Endpoints that need another store, extra log data
 * or no edit are written out. Some of them also raise the counts that `team` keeps for a member.
 */
import { type Api, type Input, Refusal } from '../api'
import { flag, isSet, timeText } from '../records'
import { reportOpening } from '../world/doorNotices'
import { type LogType, WORK } from '../world/houseLogs'
import type { House, HouseRole } from '../world/house'
import type { Member } from '../world/organisation'
import type { World } from '../world'

/**
 * Grades are compared without conversion, so the text '0' is accepted and the number 0 refused.
 */
const grades = ['A', 'B', 'C', '0']
const text = (value: unknown) => String(value ?? '')

/** What becomes of a house after the company has included it: its grade, the shelf, its commission, its media, and who opens its door. */
export function consignmentHousesArea(api: Api, world: World): void {
  const { houses, houseLogs, organisation, files, team } = world
  const path = '/api/vorar/houseZxdm'
  /** An endpoint that changes some fields of one of the company's houses. */
  const changing = (name: string, contentInfo: string, read: (input: Input, house: House, member: Member) => Partial<House>, logType: LogType = 'UPDATE') =>
    api.post(`${path}/${name}`, ({ input, member }) => {
      // The order matters: `read` runs before `change` is called, so a Refusal thrown by a reader
      // leaves the house and its log as they were. A reader that returns {} sets no field and
      // still hands its text to `change`.
      const house = houses.editable(input.id, member)
      houses.change(house, member, read(input, house, member), logType, contentInfo)
    })

  changing('updateHouseZxdmStatus', '修改了房源状态', (input) => {
    if (!['0', '1', '2'].includes(text(input.houseStatus))) throw new Refusal('请选择房源状态！')
    return { houseStatus: text(input.houseStatus) }
  }, 'STATUS')
  changing('setLevelFlag', '修改了房源评级', ({ levelFlag }) => {
    if (!grades.includes(levelFlag)) throw new Refusal('评级不正确')
    return { levelFlag }
  })
  // Anything that isn't a number becomes 0: "4.5" gives 4.5, "abc" gives NaN and then 0.
  changing('setScore', '修改了房源评分', ({ score }) => ({ score: Number(score) || 0 }))

  // Putting a house on the shelf sets its flag, status, price, agent and commission in one change.
  // The request names the agent by user id, but the house keeps the id of that user's membership
  // in the caller's company. `people` is spread so that the other roles survive.
  changing('setPublicFlagON', '上架了房源', (input, house, member) => {
    if (house.projectStatus !== 'SIGNED') throw new Refusal('签约后的房源才能上架')
    // Written as a negated comparison because NaN > 0 is false: a missing or unreadable price is
    // refused along with 0 and negative ones.
    if (!(Number(input.priceTotal) > 0)) throw new Refusal('请输入售卖价格')
    const agent = organisation.memberIn(input.agentUserId, member.companyId)
    if (!agent) throw new Refusal('请选择代理人')
    return {
      agentPublicFlag: 1, houseStatus: '1', agentTime: timeText(), bookedSaleTime: text(input.bookedSaleTime), priceTotal: Number(input.priceTotal),
      agentType: text(input.agentType), sellerUnlockFlag: input.unlockFlag ?? '', commissionRecommendUser: text(input.commissionRecommendUser),
      commissionCompleteDeal: text(input.commissionCompleteDeal), cooperateDesc: text(input.cooperateDesc), people: { ...house.people, agent: agent.id },
    }
  }, 'STATUS')
  // Just the flag is cleared here; the reader leaves price, agent and commission out.
  changing('setPublicFlagOFF', '下架了房源', () => ({ agentPublicFlag: 0 }), 'STATUS')
  // The emergency contact of a house without a commission is saved here, too.
  changing('updateCommission', '修改了佣金奖励', (input) => ({
    commissionRecommendUser: text(input.commissionRecommendUser), commissionCompleteDeal: text(input.commissionCompleteDeal), cooperateDesc: text(input.cooperateDesc),
  }))
  // The platform's staff decide; a test sets the flag itself.
  changing('submitHouseBkFlagApply', '申请了必看好房', () => ({}))
  changing('cancelHouseBkFlag', '取消了必看好房', () => ({ recommendBkFlag: 0 }))
  changing('setSellerLockFlag', '修改了开锁权限', ({ flag }) => ({ sellerUnlockFlag: flag ?? '' }))

  changing('uploadVrUrl', '更新了VR链接', ({ vrUrl }) => ({ vrUrl: text(vrUrl) }))
  changing('uploadPanoramaInfo', '更新了全景图', ({ imgStrList, panoramaInfo }) => {
    files.take(imgStrList)
    return { panoramaInfo: text(panoramaInfo) }
  })
  // Clears those of the four named fields that the request marks with exactly true: { introVideo:
  // true, feedId: 'x' } yields { introVideo: '' }. The fixed list keeps a request from emptying
  // other fields of the house.
  changing('deleteHouseSurvey', '清空了视频', (input) =>
    Object.fromEntries(['introVideo', 'introVideoCoverImg', 'finderUserName', 'feedId'].filter((field) => input[field] === true).map((field) => [field, ''])))
  // `details` is set as a whole, so the old ones are spread first; without that, saving a position
  // would drop the rest. The three position fields are overwritten even when the request lacks
  // them.
  changing('setNavigate', '更新了导航信息', ({ villagePosX, villagePosY, villageAddress, navigateImgList }, house) => ({
    details: { ...house.details, villagePosX, villagePosY, villageAddress }, navigateImgList: files.take(navigateImgList),
  }))
  api.post(`${path}/uploadHouseKey`, ({ input, member }) =>
    houses.keepKey(houses.editable(input.id, member), member, text(input.remark), files.take(input.keyUploadImgList)))

  api.get(`${path}/updateHouseZxdmUser`, ({ input, member }) => {
    // Lowercased before the check, so "AGENT" is accepted as agent; the cast to HouseRole below
    // rests on this list.
    const role = text(input.roleType).toLowerCase()
    if (!['publish', 'agreement', 'agent'].includes(role)) throw new Refusal('角色不正确')
    houses.appoint(houses.editable(input.id, member), member, role as HouseRole, organisation.member(input.companyUserId))
  })

  api.post(`${path}/followUp`, ({ input, member }) => {
    if (!input.contentInfo) throw new Refusal('请填写跟进内容')
    // A follow-up alters no field, hence the empty change; its visibility and pictures go along as
    // extra data for the log.
    houses.change(houses.editable(input.id, member), member, {}, 'FOLLOW_UP', text(input.contentInfo), {
      publicFlag: flag(input.publicFlag), imgList: files.take(input.imgStrList),
    })
  })
  // Without a selection of types the list falls back to the WORK types.
  api.post(`${path}/listHouseLogByPage`, ({ input, member }) =>
    houseLogs.page(houses.find(input.houseProjectId).id, isSet(input.logTypeList) ? input.logTypeList : WORK, member, input))
  // Looks the house up with `find`, which isn't given the member, unlike the edits. One opening
  // raises two counts, and they are booked under the company of the house, which need not be the
  // member's own.
  api.post(`${path}/addLockLog`, ({ input, member }) => {
    const { id, companyId } = houses.find(input.id)
    houseLogs.add(id, 'UNLOCK', member.id, text(input.contentInfo))
    team.count(member.id, companyId, 'unlockNumber', 'followUpNumber')
    reportOpening(world, id, member.id)
  })
  api.post('/api/virav/houseZxdm/setTackToSeeIntention', ({ input }) => {
    const log = houseLogs.find(input.logId)
    // The optional access lets one test refuse both a missing log and a log of another type.
    if (log?.logType !== 'UNLOCK') throw new Refusal('带看记录不存在')
    // Merges the level into the JSON already in the log: {"a":1} with level 3 becomes
    // {"a":1,"intentionLevel":3}. Empty content starts from {}; other content has to be valid
    // JSON.
    log.contentInfo = JSON.stringify({ ...JSON.parse(log.contentInfo || '{}'), intentionLevel: Number(input.intentionLevel) })
  })
  /** Answers with the id of the share. */
  api.get('/api/vorar/share/createHouseZxdmShareEvent', ({ input, member }) => {
    const { id, companyId } = houses.find(input.id)
    team.count(member.id, companyId, 'shareNumber')
    return houseLogs.add(id, 'SHARE', member.id, text(input.content)).id
  })
}
