import { type Input, Refusal } from '../api'
import { daysAgo, nextId, page, timeText } from '../records'
import type { Files } from './files'
import type { Member, Organisation } from './organisation'

interface PaperNote {
  id: string
  /** A contract, a deal or an expense sheet. */
  paperId: string
  companyUserId: string
  contentInfo: string
  /** File ids. */
  imgStrList: string[]
  createTime: string
}

/** What was noted on a company's papers while they were under way. */
export function createPaperNotes(files: Files, organisation: Organisation) {
  /** Newest first, by paper. */
  const notes = new Map<string, PaperNote[]>()
  const of = (paperId: string) => notes.get(paperId) ?? []

  const record = ({ paperId: _, imgStrList, ...fields }: PaperNote) => {
    const writer = organisation.person(fields.companyUserId)
    const name = writer && (writer.realName || writer.nickname)
    return { ...fields, imgStrList: files.records(imgStrList), avatar: writer?.avatar, nickname: name, publishUserAvatar: writer?.avatar, publishUserName: name }
  }
  const add = (paperId: string, companyUserId: string, contentInfo: string, more: Partial<PaperNote> = {}) =>
    void notes.set(paperId, [{ paperId, companyUserId, contentInfo, imgStrList: [], createTime: timeText(), ...more, id: nextId() }, ...of(paperId)])

  return {
    add,
    write(member: Member, paperId: string, { contentInfo, imgStrList }: Input) {
      if (!contentInfo) throw new Refusal('请填写跟进内容')
      add(paperId, member.id, String(contentInfo), { imgStrList: files.take(imgStrList) })
    },
    /** One page, with the number of the last seven days. */
    page: (paperId: string, input: Input) =>
      ({ ...page(of(paperId), input, record), totalSize7: of(paperId).filter((each) => each.createTime >= daysAgo(7)).length }),
  }
}
