/*
 * Keeps one presentation card per company and builds what the app shows of it. A card is made when
 * first asked for, and stores only its own words, a cover id and the ids of the people on it.
 * Names, pictures, cases and videos are fetched afresh for each record, so changes there show up
 * without touching the card.
 */
import { type Input, Refusal } from '../api'
import { nextId } from '../records'
import type { CompanyCases } from './companyCases'
import type { CompanyVideos } from './companyVideos'
import type { Files } from './files'
import type { Organisation } from './organisation'

/** Whom a card presents, and with which words. */
interface CardUser {
  companyUserId: string
  userRole: string
  userIntro: string
}

export interface CompanyCard {
  id: string
  companyId: string
  companyIntro: string
  /** The cover's file id; empty while there is none. */
  cover: string
  users: CardUser[]
}

/** How companies present themselves to customers: each has one card. */
export function createCompanyCards(files: Files, organisation: Organisation, cases: CompanyCases, videos: CompanyVideos) {
  const cards: CompanyCard[] = []

  // Returns the stored object itself, so a caller's changes to it last.
  function of(companyId: string): CompanyCard {
    const known = cards.find((each) => each.companyId === companyId)
    if (known) return known
    const card = { id: nextId(), companyId, companyIntro: '', cover: '', users: [] }
    cards.push(card)
    return card
  }

  /** Who has left the company is on its card no longer. */
  const usersOf = ({ users, companyId }: CompanyCard) => users.flatMap((each) => {
    // Leaves the stored entry alone: somebody who belongs to the company again reappears with
    // their old role and intro.
    const person = organisation.person(each.companyUserId)
    if (person?.companyId !== companyId) return []
    const { avatar, nickname, realName } = person
    return { ...each, avatar, nickname, realName }
  })

  return {
    of,
    usersOf,
    // Replaces the whole list, and only after both checks, so a refusal keeps the old one. No rows
    // empties it.
    setUsers(card: CompanyCard, rows: Input[]): void {
      const users = rows.map(({ companyUserId, userRole, userIntro }) =>
        ({ companyUserId: String(companyUserId), userRole: userRole ?? '', userIntro: userIntro ?? '' }))
      if (users.some((each) => organisation.member(each.companyUserId)?.companyId !== card.companyId)) throw new Refusal('该成员不存在')
      // Ids are already text here, so 7 and "7" count as the same person.
      if (new Set(users.map((each) => each.companyUserId)).size < users.length) throw new Refusal('成员不能重复')
      card.users = users
    },
    record(card: CompanyCard) {
      // The company must exist, or this throws.
      const { companyName, licenceNo } = organisation.company(card.companyId)!
      return {
        id: card.id, companyName, companyIntro: card.companyIntro, certifyStatusName: licenceNo ? 'YES' : 'NO',
        companyCardImgStr: card.cover ? files.record(card.cover) : null,
        companyCaseList: cases.of(card.companyId).map(cases.record),
        companyCardUserList: usersOf(card),
        companyVideoList: videos.of(card.companyId).map(videos.record),
      }
    },
  }
}

export type CompanyCards = ReturnType<typeof createCompanyCards>
