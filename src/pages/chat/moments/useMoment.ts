import { onUnmounted } from 'vue'
import { addComment, delMoment, getMoment, like, listCommentByPage, type Moment, type MomentComment } from '@/api/moment'
import { ALL_ROWS, type Id } from '@/api/types'
import { callPlatform } from '@/composables/platformCall'
import { usePersistentLoad } from '@/composables/usePersistentLoad'
import { showConfirm, toast } from '@/utils/feedback'
import { isSuccess, quietly } from '@/utils/request'

/** A moment, and what the user has opened of it. */
export interface ShownMoment extends Moment {
  /** All comments are shown, not only the first. */
  expanded?: boolean
}

/** Whatever is done with a moment, every page that shows it learns it from here. */
const CHANGED = 'momentChanged'
export const announceMoment = (moment: ShownMoment): void => uni.$emit(CHANGED, moment)

export function onMomentChanged(listener: (moment: ShownMoment) => void): void {
  uni.$on(CHANGED, listener)
  onUnmounted(() => uni.$off(CHANGED, listener))
}

export const allComments = (id: Id) => listCommentByPage({ id, ...ALL_ROWS })
const isComplete = ({ commentList, commentNum }: Moment) => (commentList?.length ?? 0) >= Number(commentNum ?? 0)

/** What the user does with one moment. */
export function useMoment(shown: () => ShownMoment) {
  /** The moment as it is now. With it come only the first comments: where all were shown, they still are. */
  const refresh = usePersistentLoad(async () => {
    const { id } = shown()
    const [reply, comments] = await quietly(() => Promise.all([getMoment({ id }), isComplete(shown()) ? allComments(id) : undefined]))
    const commentList = isSuccess(comments) && comments?.data?.dataList
    if (isSuccess(reply)) announceMoment({ ...reply.data, expanded: shown().expanded, ...(commentList && { commentList }) })
    return true
  })

  async function toggleLike(): Promise<void> {
    const moment = shown()
    const isLiked = Number(moment.likeFlag) === 1
    const flag = isLiked ? 0 : 1
    if (!(await callPlatform(like({ id: moment.id, flag }), { success: `${isLiked ? '取消' : '点赞'}成功` }))) return
    announceMoment({ ...moment, likeFlag: flag })
    void refresh()
  }

  /** Answers whether the comment was taken. */
  async function comment(content: string, answered?: MomentComment): Promise<boolean> {
    if (!content.trim()) {
      toast('请输入评论内容')
      return false
    }
    const target = answered && { replyToCompanyUserId: answered.companyUserId }
    const reply = await callPlatform(addComment({ id: shown().id, content, ...target }), { success: '评论成功' })
    // Without an answer, too: it may have arrived.
    void refresh()
    return Boolean(reply)
  }

  /** Answers whether the moment is gone. */
  async function remove(): Promise<boolean> {
    const { id } = shown()
    const { confirm } = await showConfirm('确定删除该动态吗？', { confirmText: '删除', confirmColor: '#f53f3f' })
    if (!confirm || !(await callPlatform(delMoment({ id }), { success: '删除成功' }))) return false
    uni.$emit('momentsListUpdated', id)
    return true
  }

  return { refresh, toggleLike, comment, remove }
}
