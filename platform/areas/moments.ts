/*
 * Serves the members' moments with their likes, comments and interactions. A request that names a
 * moment first resolves it with `moments.visible` for the asking member, and the result goes on to
 * the call that reads or changes it. Lists are cut by `page`, which receives the function that
 * turns an entry into its answer.
 */
import { type Api, Refusal } from '../api'
import { flag, page } from '../records'
import type { World } from '../world'

export function momentsArea(api: Api, { moments, files, places }: World): void {
  const path = (name: string) => `/api/agent/moment/${name}`

  api.post(path('listMomentByPage'), ({ input, member }) => page(moments.find(member.id, input), input, (each) => moments.record(each, member.id)))
  // Search fields in the input are not passed to `find`; the input serves only for paging here.
  api.post(path('listMyMomentByPage'), ({ input, member }) =>
    page(moments.find(member.id, { onlySelf: true }), input, (each) => moments.record(each, member.id)))
  api.get(path('getMoment'), ({ input, member }) => moments.record(moments.visible(member.id, input.id), member.id))
  api.post(path('saveMoment'), ({ input, member }) => {
    // Trimming is only for the emptiness test; the text is stored with its spaces and line breaks
    // as sent.
    const momentCtx = String(input.momentCtx ?? '')
    if (!momentCtx.trim()) throw new Refusal('请填写内容')
    moments.add({
      companyUserId: member.id, momentCtx, pictures: files.take(input.momentImgStrList), publicFlag: flag(input.publicFlag),
      location: String(input.location ?? ''), cityId: places.city(input.cityId)?.id ?? '',
    })
  })
  api.post(path('delMoment'), ({ input, member }) => moments.remove(moments.visible(member.id, input.id), member.id))

  // `Number` comes first because the text '0' is truthy by itself: '0' gives 0 and then false, '1'
  // gives true.
  api.post(path('like'), ({ input, member }) => moments.like(moments.visible(member.id, input.id), member.id, Boolean(Number(input.flag))))
  api.post(path('listCommentByPage'), ({ input, member }) => page(moments.visible(member.id, input.id).comments, input, moments.commentRecord))
  api.post(path('addComment'), ({ input, member }) =>
    moments.comment(moments.visible(member.id, input.id), member.id, String(input.content ?? ''), String(input.replyToCompanyUserId ?? '')))
  api.post(path('delComment'), ({ input, member }) => moments.removeComment(input.id, member.id))

  api.post(path('listMessage'), ({ input, member }) => page(moments.interactionsOf(member.id), input, moments.interactionRecord))
  // The flag is set on the very objects `interactionsOf` returns, so that method must hand out the
  // stored entries; with copies the unread count below would not fall.
  api.post(path('setMessageRead'), ({ member }) => moments.interactionsOf(member.id).forEach((each) => (each.isRead = true)))
  api.post(path('getMessageReadNum'), ({ member }) => moments.interactionsOf(member.id).filter(({ isRead }) => !isRead).length)
}
