/*
 * Answers for a member's address book: friends, colleagues, group chats, search, friend requests
 * and private notes about people. People are shown through `card`, which fetches them from the
 * point of view of the asking member. Requests are stored once for both sides, so `application`
 * picks the person to show and `received` restricts reading one and deciding it to the person who
 * was asked. Notes can be saved once the two are friends.
 */
import { type Api, Refusal } from '../api'
import { page } from '../records'
import type { FriendApplication } from '../world/contacts'
import type { Member } from '../world/organisation'
import type { World } from '../world'

/** The first character of each initial in the order of the sounds; no syllable begins with I, U or V. */
const initials = [...'A阿B八C嚓D哒E妸F发G旮H哈J讥K咔L垃M痳N拏O噢P妑Q七R呥S扨T它W穵X夕Y丫Z帀'.matchAll(/(\w)(.)/g)].map(([, letter, first]) => ({ letter, first }))
/**
 * Orders Chinese characters by pinyin; the grouping below depends on this, as code point order
 * doesn't follow the sound.
 */
const bySound = new Intl.Collator('zh-CN')

/**
 * Gives the heading under which a name is listed: its own letter for a Latin start, the pinyin
 * initial for a Chinese one, and '#' for the rest, such as digits or an empty name.
 */
function initialOf(name: string): string {
  if (/^[a-z]/i.test(name)) return name[0].toUpperCase()
  if (!/^\p{Script=Han}/u.test(name)) return '#'
  // Takes the last boundary character that doesn't sort after the name. 王 (wang) comes after 穵
  // (wa) and before 夕 (xi), so it gets W. This needs `initials` in ascending order; a character
  // sorting before the first boundary falls back to A.
  return initials.filter(({ first }) => bySound.compare(first, name[0]) <= 0).at(-1)?.letter ?? 'A'
}

/** Friends, friend requests, and what a member keeps about people. */
export function contactArea(api: Api, { contacts, chat, organisation }: World): void {
  const path = (name: string) => `/api/agent/contact/${name}`
  // Takes the member first and the id second, so that `card(member)` can be passed straight to
  // `map`.
  const card = (member: Member) => (id: string) => contacts.card(member.id, id)
  const agentsOf = (member: Member) => contacts.friendsOf(member.id).agents.map(card(member))

  api.post(path('listMyBFriend'), ({ member }) => agentsOf(member))
  api.post(path('listMyBFriendByPY'), ({ member }) => {
    const groups = new Map<string, ReturnType<typeof agentsOf>>()
    // Sorting before grouping leaves each group in order by sound. It happens in place, on the new
    // array that `map` made in `agentsOf`.
    for (const friend of agentsOf(member).sort((one, other) => bySound.compare(one.nickname, other.nickname))) {
      const letter = initialOf(friend.nickname)
      groups.set(letter, [...(groups.get(letter) ?? []), friend])
    }
    // The letters are Map keys and so never equal, which is why the comparison has no case for 0.
    // '#' sorts before A.
    return [...groups].sort(([one], [other]) => (one < other ? -1 : 1)).map(([letter, dataList]) => ({ letter, dataList }))
  })
  api.post(path('listMyCFriend'), ({ member }) =>
    contacts.friendsOf(member.id).customers.map(card(member)).map((each) => ({ ...each, message: each.markInfo })))
  api.post(path('listMyColleague'), ({ member }) =>
    organisation.membersOf(member.companyId).filter((each) => each !== member).map((each) => card(member)(each.id)))
  api.post(path('listGroupRoom'), ({ member }) => chat.sessions(member.id).filter((each) => each.sessionType === 'ROOM'))
  api.post(path('searchUser'), ({ input, member }) => {
    if (!String(input.keyword ?? '').trim()) throw new Refusal('请输入正确账号或手机号')
    // The page size of 50 is a default: a size in the request comes later in the spread and wins.
    return page(contacts.search(input.keyword).map(card(member)), { pageSize: 50, ...input })
  })

  /** A request shows the other person, whoever asked. */
  const application = (member: Member, { askedUserId, ...request }: FriendApplication) => {
    // If A asked B, A is shown B and B is shown A. `askedUserId` is taken out of the request above
    // and so isn't part of the answer.
    const other = contacts.person(request.applyUserId === member.id ? askedUserId : request.applyUserId)
    const { companyUserId, avatar, nickname, companyName, phone, intro } = other
    return { ...request, companyUserId, avatar, nickname, companyName, phone, intro }
  }
  // Matching on the asked person keeps applicants from accepting their own requests.
  const received = (member: Member, id: unknown) => {
    const found = contacts.applications.find((each) => each.id === String(id) && each.askedUserId === member.id)
    if (!found) throw new Refusal('申请不存在')
    return found
  }
  api.post(path('submitAddFriendApply'), ({ input, member }) => void contacts.apply(member.id, String(input.companyUserId), input.approvalDesc))
  // Covers requests sent and received, the last stored first. `reverse` works on the filtered
  // copy, so the stored order stays.
  api.post(path('listMyFriendApply'), ({ member }) => contacts.applications
    .filter((each) => [each.applyUserId, each.askedUserId].includes(member.id)).map((each) => application(member, each)).reverse())
  api.post(path('getMyFriendApply'), ({ input, member }) => application(member, received(member, input.id)))
  api.post(path('confirmAddFriendApply'), ({ input, member }) => contacts.decide(received(member, input.id), input.approvalStatus))

  api.post(path('getFriendInfo'), ({ input, member }) => card(member)(input.id))
  api.post(path('markFriendInfo'), ({ input, member }) => {
    const { companyUserId, friendFlag } = card(member)(input.companyUserId)
    if (!friendFlag) throw new Refusal('非好友无法发备注')
    // The request is laid over the saved note, so a field it doesn't mention keeps its value:
    // sending just `markInfo` leaves `markDesc` alone. A null clears the field.
    const { markInfo, markDesc } = { ...contacts.tie(member.id, companyUserId), ...input }
    contacts.setTie(member.id, companyUserId, { markInfo: String(markInfo ?? ''), markDesc: String(markDesc ?? '') })
  })
  api.post(path('delFriend'), ({ input, member }) => contacts.unfriend(member.id, String(input.id)))
}
