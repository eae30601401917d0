import { type Input, PREFIX, Refusal } from '../api'
import { matches, nextId, sent, timeText } from '../records'
import type { Files } from './files'

/** A short article that an agent shows to customers. */
interface MarketingNote {
  id: string
  title: string
  /** HTML, as whoever wrote it sent it: nothing is taken out. Pictures of the platform may be given by their paths. */
  content: string
  /** Its kind. */
  articleTags: string
  /** The cover: an address, or a file id. */
  summaryImg: string
  /** The text without its formatting. */
  summaryCtx: string
  userId: string
  viewNum: number
  createTime: string
  updateTime: string
}

const FIELDS = ['title', 'content', 'articleTags', 'summaryImg', 'summaryCtx']
/** So many readers make a note a hot one. */
const HOT = 100

export function createMarketingNotes(files: Files) {
  const notes: MarketingNote[] = []

  function find(id: unknown): MarketingNote {
    const note = notes.find((each) => each.id === String(id))
    if (!note) throw new Refusal('笔记不存在或已删除')
    return note
  }

  function add(fields: Partial<MarketingNote> & Pick<MarketingNote, 'userId'>): MarketingNote {
    const createTime = timeText()
    const note = { id: nextId(), title: '', content: '', articleTags: '', summaryImg: '', summaryCtx: '', viewNum: 0, createTime, updateTime: createTime, ...fields }
    notes.push(note)
    return note
  }

  const marketingNotes = {
    all: notes,
    /** Whether the app is told the id of a note that it has sent. */
    tellsId: true,
    find,
    add,
    own: (userId: string, { articleTags }: Input) =>
      notes.filter((each) => each.userId === userId && matches(articleTags, each.articleTags)).sort((one, other) => other.updateTime.localeCompare(one.updateTime)),
    hot: ({ articleTags }: Input) =>
      notes.filter((each) => each.viewNum >= HOT && matches(articleTags, each.articleTags)).sort((one, other) => other.viewNum - one.viewNum),
    record: (note: MarketingNote) => ({
      ...note, summaryImg: files.url(note.summaryImg), content: note.content.replace(/src="\/profile\//g, `src="${files.origin}${PREFIX}/profile/`),
    }),
    read(id: unknown, userId: string): MarketingNote {
      const note = find(id)
      if (note.userId !== userId) note.viewNum++
      return note
    },
    /** The readers are counted here, and who wrote a note stays who wrote it, whatever the app sends. */
    save(userId: string, input: Input): MarketingNote {
      const fields = sent(input, FIELDS)
      if (!input.title) throw new Refusal('请填写标题')
      if (!input.id) return add({ ...fields, userId })
      const note = find(input.id)
      if (note.userId !== userId) throw new Refusal('您没有权限修改此笔记')
      return Object.assign(note, fields, { updateTime: timeText() })
    },
  }
  return marketingNotes
}
