import { type Input, Refusal } from '../api'
import { flag, isSet, nextId, sent, timeText } from '../records'
import type { Files } from './files'
import type { Member, Organisation } from './organisation'

/** A video of a WeChat channel that a company shows. */
export interface CompanyVideo {
  id: string
  companyId: string
  title: string
  /** Values of the dictionary "sph_type", joined by ",". */
  videoLabel: string
  /** The channel, and the video in it. */
  feedId: string
  finderUserName: string
  /** The cover's file id. */
  imgStr: string
  isTop: 0 | 1
  publishCompanyUserId: string
  createTime: string
}

export function createCompanyVideos(files: Files, organisation: Organisation) {
  const videos: CompanyVideo[] = []

  function add(fields: Omit<CompanyVideo, 'id' | 'createTime'>): CompanyVideo {
    const video = { ...fields, id: nextId(), createTime: timeText() }
    videos.unshift(video)
    return video
  }

  function find(id: unknown, companyId: string): CompanyVideo {
    const video = videos.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!video) throw new Refusal('视频不存在或已删除')
    return video
  }

  /** Only who has published a video changes it. */
  function ownVideo(id: unknown, member: Member): CompanyVideo {
    const video = find(id, member.companyId)
    if (video.publishCompanyUserId !== member.id) throw new Refusal('您没有权限执行此操作')
    return video
  }

  return {
    all: videos,
    add,
    find,
    /** The pinned ones first, then the latest. */
    of: (companyId: string) => videos.filter((each) => each.companyId === companyId).sort((one, other) => other.isTop - one.isTop),

    /** Takes over what the form sends: a new video without an id. */
    save(member: Member, input: Input): void {
      const known = isSet(input.id) ? ownVideo(input.id, member) : undefined
      if (!input.feedId || !input.finderUserName || !input.title) throw new Refusal('请填写完整')
      const [imgStr] = files.take(input.imgStr)
      if (!imgStr) throw new Refusal('请上传视频封面')
      const form = { ...sent(input, ['feedId', 'finderUserName', 'title', 'videoLabel'], String), imgStr, isTop: flag(input.isTop) }
      if (known) Object.assign(known, form)
      else add({ ...form, companyId: member.companyId, publishCompanyUserId: member.id } as CompanyVideo)
    },
    remove: (id: unknown, member: Member) => void videos.splice(videos.indexOf(ownVideo(id, member)), 1),

    record({ companyId: _, ...video }: CompanyVideo) {
      const publisher = organisation.person(video.publishCompanyUserId)
      return {
        ...video, imgStr: files.record(video.imgStr), channelsId: video.feedId, videoId: video.finderUserName,
        publishAvatar: publisher?.avatar ?? '', publishNickname: publisher?.nickname ?? '',
      }
    },
  }
}

export type CompanyVideos = ReturnType<typeof createCompanyVideos>
