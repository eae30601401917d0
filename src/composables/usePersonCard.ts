import { onShow } from '@dcloudio/uni-app'
import { type FriendInfo, getFriendInfo } from '@/api/contact'
import { toast } from '@/utils/feedback'
import { openPage } from '@/utils/navigation'
import { requestMakePhoneCall } from './phoneCall'
import { usePersistentLoad } from './usePersistentLoad'
import { useRecord } from './useRecord'

/** A page with the card of one person, by company-user id, and what the user does from there. `known` shows until it has loaded. */
export function usePersonCard(id: string, known?: FriendInfo) {
  const { record: friendInfo, status, reason, reload, refresh } = useRecord(() => getFriendInfo({ id }), known)
  onShow(refresh)
  usePersistentLoad(() => refresh().then(() => true), 'refreshContact')

  function editRemark() {
    if (Number(friendInfo.value?.friendFlag) === 0) return toast('非好友无法发备注')
    openPage('/pages/chat/information-edit/index', { id })
  }

  function call() {
    const phone = friendInfo.value?.phone
    if (!phone) return toast('暂无电话,请添加好友')
    void requestMakePhoneCall(phone)
  }

  const sendMessage = () =>
    openPage('/pages/chat/conversation/index', { type: 'SINGLE', user: id, roomName: friendInfo.value?.nickname })

  return { friendInfo, status, reason, reload, editRemark, call, sendMessage }
}
