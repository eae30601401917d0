/*
 * Keeps the agents' moments in memory, with their likes and comments, and shapes them for one
 * reader. `visible` and `find` apply `canSee`, while `record`, `like` and `comment` take a moment
 * as given and check no visibility, so it has to come from one of those two first. A like or
 * comment then goes through `tell`, which leaves a notice and an interaction for the moment's
 * author. Nothing is sorted: moments and interactions are newest first because both lists grow at
 * the front.
 */
import { Refusal } from '../api'
import { mentions, nextId, timeText } from '../records'
import type { Contacts } from './contacts'
import type { Files } from './files'
import type { Notices } from './notices'
import type { Organisation } from './organisation'

interface Comment {
  id: string
  companyUserId: string
  content: string
  createTime: string
  /** Whom it answers. */
  replyTo: string
}

export interface Moment {
  id: string
  companyUserId: string
  momentCtx: string
  /** File ids. */
  pictures: string[]
  /** 0: only friends see it. */
  publicFlag: 0 | 1
  location: string
  cityId: string
  createTime: string
  /**
   * Company-user ids; `like` adds an id only if it is not there yet, so that the length can serve
   * as the number of likes.
   */
  likes: string[]
  /**
   * Oldest first, since `comment` appends; `record` relies on this when it cuts the list.
   */
  comments: Comment[]
}

/** What somebody did on another person's moment, for its author. */
interface Interaction {
  id: string
  momentId: string
  /**
   * Copied from the moment, so that `interactionsOf` can filter without looking the moment up.
   */
  authorId: string
  companyUserId: string
  eventType: 'COMMENT' | 'LIKE'
  /**
   * The comment's text; a like leaves it empty.
   */
  content: string
  createTime: string
  isRead: boolean
}

/** How many comments come with a moment. */
const FIRST_COMMENTS = 3

/** The agents' own feed, across all companies. */
export function createMoments(files: Files, organisation: Organisation, contacts: Contacts, notices: Notices) {
  const all: Moment[] = []
  const interactions: Interaction[] = []

  const canSee = (reader: string, { publicFlag, companyUserId }: Moment) => publicFlag === 1 || contacts.areFriends(reader, companyUserId)
  // A missing moment and one hidden from the reader get the same refusal, so the answer does not
  // reveal that a hidden one exists. The id is compared as text, so 12 and "12" find the same
  // moment.
  const visible = (reader: string, id: unknown): Moment => {
    const moment = all.find((each) => each.id === String(id))
    if (!moment || !canSee(reader, moment)) throw new Refusal('该内容已不可见')
    return moment
  }
  // What authors do on their own moments is not reported. For others, the notice only signals that
  // something happened, under a fresh `MOMENT_` id, and the interaction holds the details.
  const tell = (moment: Moment, companyUserId: string, eventType: Interaction['eventType'], content = '') => {
    if (companyUserId === moment.companyUserId) return
    notices.add(moment.companyUserId, `MOMENT_${nextId()}`)
    interactions.unshift({ id: nextId(), momentId: moment.id, authorId: moment.companyUserId, companyUserId, eventType, content, createTime: timeText(), isRead: false })
  }
  // Members who have left no longer have a record, but their likes and comments remain, so a
  // substitute name and an empty avatar stand in.
  const person = (id: string) => {
    const { avatar = '', nickname = '已离开的成员' } = organisation.person(id) ?? {}
    return { avatar, nickname }
  }
  const commentRecord = ({ replyTo, ...comment }: Comment) => ({
    ...comment, avatar: person(comment.companyUserId).avatar, nickName: person(comment.companyUserId).nickname,
    replyToNickName: replyTo && person(replyTo).nickname,
  })

  return {
    all, visible, commentRecord,
    // Given fields are spread last and override the defaults, even `id` and `createTime`. A moment
    // added with an older time still goes to the front.
    add(fields: Partial<Moment>): Moment {
      const moment: Moment = {
        id: nextId(), companyUserId: '', momentCtx: '', pictures: [], publicFlag: 1, location: '', cityId: '', createTime: timeText(), likes: [], comments: [], ...fields,
      }
      all.unshift(moment)
      return moment
    },
    record(moment: Moment, reader: string) {
      // The raw lists are taken out of the spread and return in the app's form. With five
      // comments, `commentList` carries the three oldest and `commentNum` says 5.
      const { pictures, likes, comments, ...fields } = moment
      const author = organisation.person(moment.companyUserId)
      return {
        ...fields, publishUserAvatar: author?.avatar ?? '', publishNickName: author?.nickname ?? '', publishUserName: author?.realName ?? '',
        publishCompanyName: organisation.company(organisation.member(moment.companyUserId)?.companyId)?.companyShortName ?? '',
        momentImgStrList: files.records(pictures), momentImg: pictures.map(files.path).join(),
        likeFlag: likes.includes(reader) ? 1 : 0, likeUserList: likes.map((companyUserId) => ({ companyUserId, avatar: person(companyUserId).avatar })),
        commentList: comments.slice(0, FIRST_COMMENTS).map(commentRecord), commentNum: comments.length,
      }
    },
    /** Newest first. One person's moments are theirs in every city. */
    find(reader: string, { keyword, cityId, companyUserId, onlySelf, interaction }: Record<string, unknown>): Moment[] {
      // `onlySelf` wins over `companyUserId`. Once an author is set, `cityId` is ignored: author 9
      // with city 3 gives all of 9's matching moments that the reader can see, from any city.
      const author = onlySelf ? reader : companyUserId ? String(companyUserId) : ''
      const tookPart = ({ likes, comments }: Moment) => likes.includes(reader) || comments.some((each) => each.companyUserId === reader)
      return all.filter((each) =>
        canSee(reader, each) && mentions(keyword, each.momentCtx, each.location) && (!interaction || tookPart(each)) &&
        (author ? each.companyUserId === author : !cityId || each.cityId === String(cityId)))
    },
    like(moment: Moment, companyUserId: string, isLiked: boolean) {
      // Repeating the present state does nothing, so a second like neither counts twice nor tells
      // the author again.
      if (isLiked === moment.likes.includes(companyUserId)) return
      moment.likes = isLiked ? [...moment.likes, companyUserId] : moment.likes.filter((id) => id !== companyUserId)
      if (isLiked) tell(moment, companyUserId, 'LIKE')
    },
    comment(moment: Moment, companyUserId: string, content: string, replyTo = '') {
      // Only blank text is refused; the content is stored untrimmed.
      if (!content.trim()) throw new Refusal('评论内容不能为空')
      moment.comments.push({ id: nextId(), companyUserId, content, createTime: timeText(), replyTo })
      tell(moment, companyUserId, 'COMMENT', content)
    },
    remove(moment: Moment, companyUserId: string) {
      if (moment.companyUserId !== companyUserId) throw new Refusal('只能删除自己的动态')
      // `indexOf` compares by identity, so the moment must be the very object held in `all`, not a
      // copy.
      all.splice(all.indexOf(moment), 1)
    },
    removeComment(id: unknown, companyUserId: string) {
      // The comment's id is enough, as the moment that holds it is searched for. Its writer may
      // remove it, and so may the author of the moment.
      const moment = all.find(({ comments }) => comments.some((each) => each.id === String(id)))
      const comment = moment?.comments.find((each) => each.id === String(id))
      if (!moment || !comment) throw new Refusal('该评论已删除')
      if (![comment.companyUserId, moment.companyUserId].includes(companyUserId)) throw new Refusal('只能删除自己的评论')
      moment.comments = moment.comments.filter((each) => each !== comment)
    },
    /** Newest first. */
    interactionsOf: (companyUserId: string) => interactions.filter(({ authorId }) => authorId === companyUserId),
    interactionRecord: ({ authorId: _, isRead: __, ...interaction }: Interaction) => {
      const { avatar, nickname } = person(interaction.companyUserId)
      return { ...interaction, publishCompanyNickName: nickname, publishCompanyUserAvatar: avatar }
    },
  }
}

export type Moments = ReturnType<typeof createMoments>
