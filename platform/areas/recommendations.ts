/*
 * Runs the life of a recommended house: listing, grading by a company, follow-up logs,
 * applications to copy it, and the talk with the recommending agent. What a company thinks of a
 * house sits in the recommendation's `companies`, keyed by company id, so colleagues share one
 * grade and score. A company needs such an entry, made by `addReferHouseToCompany`, before it can
 * change either through `entryOf`.
 */
import { type Api, Refusal } from '../api'
import { flag, matches, mentions, page } from '../records'
import type { Member } from '../world/organisation'
import type { Recommendation } from '../world/recommendations'
import type { World } from '../world'

/**
 * The value is compared as text, so a numeric 0 passes as '0'. A missing grade or a lower-case 'a'
 * is refused.
 */
const gradeOf = (levelFlag: unknown): string => {
  if (!['A', 'B', 'C', '0'].includes(String(levelFlag))) throw new Refusal('评级不正确')
  return String(levelFlag)
}

/** Houses that agents recommend to a company or to everyone, until a company takes them among its own. */
export function recommendationsArea(api: Api, { recommendations, houses, houseFacts, houseLogs, organisation, neighbourhood, files }: World): void {
  const path = '/api/vorar/refer'
  /** What the member's company made of a house on its list. */
  const entryOf = (member: Member, id: unknown) => {
    // The stored entry itself is returned, not a copy, because the callers below change it by
    // assignment.
    const entry = recommendations.find(id).companies[member.companyId]
    if (!entry) throw new Refusal('该房源不在您公司的推荐列表中')
    return entry
  }

  for (const [list, pool] of [['listCompanyReferHouseByPage', 'company'], ['listPublicReferHouseByPage', 'public']] as const) {
    api.post(`${path}/${list}`, ({ input, member }) =>
      page(recommendations.list(member, pool, input), input, (each) => recommendations.record(each, member)))
  }
  // Both names do the same work.
  for (const get of ['getReferHouse', 'getCompanyReferHouse']) {
    api.post(`${path}/${get}`, ({ input, member }) => {
      const recommendation: Recommendation = recommendations.find(input.id)
      // Every request counts, also a repeated one by the same member. The count goes up before the
      // record is built.
      recommendation.viewNum += 1
      return { ...recommendations.record(recommendation, member), ...neighbourhood.of(recommendation, houses.market(member), input) }
    })
  }

  api.post(`${path}/addReferHouseToCompany`, ({ input, member }) => {
    // Adding a house again replaces the company's entry: one graded A with a score of 80 becomes B
    // with a null score if B is sent. A wrong grade throws before the assignment, so the old entry
    // survives.
    recommendations.find(input.id).companies[member.companyId] = { levelFlag: gradeOf(input.levelFlag), score: null }
  })
  api.post(`${path}/setCompanyReferHouseLevelFlag`, ({ input, member }) => void (entryOf(member, input.id).levelFlag = gradeOf(input.levelFlag)))
  // Missing or non-numeric input becomes 0, which differs from the null of a house not yet scored.
  api.post(`${path}/setCompanyReferHouseScore`, ({ input, member }) => void (entryOf(member, input.id).score = Number(input.score) || 0))
  api.get(`${path}/delCompanyReferHouse`, ({ input, member }) => recommendations.remove(recommendations.find(input.id), member.companyId))

  api.post(`${path}/followUp`, ({ input, member }) => {
    if (!input.contentInfo) throw new Refusal('请填写跟进内容')
    const { id } = recommendations.find(input.id)
    houseLogs.add(id, 'FOLLOW_UP', member.id, String(input.contentInfo), { imgList: files.take(input.imgStrList), publicFlag: flag(input.publicFlag) })
  })
  api.post(`${path}/listReferHouseLogByPage`, ({ input, member }) => houseLogs.page(String(input.referHouseId), input.logTypeList ?? ['FOLLOW_UP'], member, input))

  api.get(`${path}/submitCopyHouseApply`, ({ input, member }) => void recommendations.apply(input.referHouseId, member))
  api.get(`${path}/listCopyHouseApply`, ({ input, member }) => {
    const rows = recommendations.applications
      .filter((each) => each.companyId === member.companyId && matches(input.approvalStatus, each.approvalStatus))
      .map((application) => {
        // The recommendation may no longer be found. The row is then still listed, with the
        // village and the recommender's details undefined.
        const recommendation = recommendations.all.find((each) => each.id === application.referHouseId)
        // `createUserName` and `createUserPhone` in the answer describe who recommended the house,
        // not who applied for the copy.
        const recommender = organisation.user(organisation.member(recommendation?.recommendedBy)?.userId)
        return {
          ...application, villageName: recommendation && houseFacts.villageName(recommendation),
          createUserName: recommender?.realName || recommender?.nickname, createUserPhone: recommender?.phone,
        }
      })
    // This filter has to wait until the rows are complete, since both names are filled in above.
    // Despite its name, `nickname` also finds villages.
    return page(rows.filter((each) => mentions(input.nickname, each.createUserName, each.villageName)), input)
  })
  api.get(`${path}/cancelCopyHouseApply`, ({ input, member }) => {
    // The company is compared, not the member, so a colleague of the applicant can cancel too.
    const application = recommendations.applications.find((each) => each.id === String(input.id) && each.companyId === member.companyId)
    // An application that was not found has no status either, so it meets the same refusal as one
    // already decided.
    if (application?.approvalStatus !== 'INIT') throw new Refusal('该申请已处理')
    application.approvalStatus = 'CANCEL'
  })

  // What a company and the recommending agent write to each other, newest first.
  api.post(`${path}/listReferHouseChatLogByPage`, ({ input }) => page(recommendations.find(input.referHouseId).messages.map(({ readBy: _, ...message }) => {
    // Sender details are looked up on each reading, so they follow later changes of name or
    // avatar. A sender no longer found leaves them undefined, but the message stays. `readBy` is
    // taken out of the answer above.
    const sender = organisation.member(message.companyUserId)
    const who = sender && organisation.memberRecord(sender)
    return { ...message, publishCompanyId: sender?.companyId, publishUserName: who && (who.realName || who.nickname), publishUserAvatar: who?.avatar }
  }), input))
  // Reading is noted per company: once one member has read the messages, they count as read for
  // the colleagues too.
  api.post(`${path}/readReferHouseChatLog`, ({ input, member }) =>
    recommendations.find(input.referHouseId).messages.forEach((each) => each.readBy.push(member.companyId)))
  api.post(`${path}/sendReferHouseChatLog`, ({ input, member }) => {
    if (!String(input.content ?? '').trim()) throw new Refusal('请输入反馈内容')
    recommendations.say(recommendations.find(input.id), member, String(input.content))
  })
}
