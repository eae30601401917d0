/*
 * Offers training material by category and keyword, and counts how often it is viewed and
 * downloaded. `found` returns the stored object, which is what lets the counters be raised in
 * place, and `record` turns one into an answer with URLs.
 */
import { type Api, Refusal } from '../api'
import { matches, mentions, page } from '../records'
import type { World } from '../world'
import { type Courseware, coursewareCategories } from '../world/courseware'

export function coursewareArea(api: Api, { courseware, files }: World): void {
  const path = (name: string) => `/api/vorar/center/${name}`
  const found = (id: unknown): Courseware => {
    const material = courseware.find((each) => each.id === String(id))
    if (!material) throw new Refusal('资料不存在或已下架')
    return material
  }
  // Replaces the stored `cover` and `attachment` by URLs. The size is the length of the
  // attachment's data, and undefined if the file can't be found.
  const record = ({ cover, attachment, ...material }: Courseware) => ({
    ...material, categoryName: coursewareCategories[material.category], coverUrl: cover && files.url(cover),
    attachmentUrl: attachment && files.url(attachment), attachmentSize: attachment && files.at(files.path(attachment))?.data.length,
  })

  api.get(path('getCoursewareCategory'), () => Object.entries(coursewareCategories).map(([dictValue, dictLabel]) => ({ dictValue, dictLabel })))
  api.post(path('listCoursewareByPage'), ({ input }) => {
    const rows = courseware.filter((each) => matches(input.category, each.category) && mentions(input.keyword, each.title))
    // Rows go without `content`; getCourseware delivers it.
    return page(rows, input, (each) => ({ ...record(each), content: undefined }))
  })
  api.get(path('getCourseware'), ({ input }) => record(found(input.id)))
  // Counting is a call of its own, so reading the material doesn't raise the number. `void` keeps
  // the old count out of the answer.
  api.post(path('increaseViewCount'), ({ input }) => void found(input.id).viewCount++)
  api.post(path('increaseDownloadCount'), ({ input }) => void found(input.id).downloadCount++)
}
