import { defineStore } from 'pinia'
import { shallowRef, type ShallowRef } from 'vue'
import { type Contact, listGroupRoom, listMyBFriend, listMyCFriend } from '@/api/contact'
import type { ChatSession } from '@/api/message'
import { listMyCompanyUser, type OrgMember } from '@/api/organisation'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'
import { readStored, removeStored, writeStored } from '@/utils/storage'
import { useSessionStore } from './session'

interface ContactLists {
  /** Friends among agents of other companies. */
  friendsB: Contact[]
  /** Friends among customers. */
  friendsC: Contact[]
  friendGroup: ChatSession[]
  /** Colleagues of the current company. */
  friendCompany: OrgMember[]
}

type ListName = keyof ContactLists
type Replacement = { [Name in ListName]: { type: Name; payload: ContactLists[Name] } }[ListName]

export const useContactsStore = defineStore('contacts', () => {
  const session = useSessionStore()

  const lists: { [Name in ListName]: ShallowRef<ContactLists[Name]> } = {
    friendsB: shallowRef(readStored('friendsB', [])),
    friendsC: shallowRef(readStored('friendsC', [])),
    friendGroup: shallowRef(readStored('friendGroup', [])),
    friendCompany: shallowRef(readStored('friendCompany', [])),
  }

  function setFriends({ type, payload }: Replacement) {
    lists[type].value = payload
    writeStored(type, payload)
  }

  /** Reloads the lists one after the other; one that the platform refuses stays as it was. */
  async function getFriendList() {
    const isSame = session.whileUnchanged()
    const loads = {
      friendsB: listMyBFriend,
      friendsC: listMyCFriend,
      friendGroup: listGroupRoom,
      friendCompany: listMyCompanyUser,
    }
    try {
      for (const [type, load] of Object.entries(loads)) {
        const reply = await quietly<ApiResponse>(load)
        if (!isSame()) return
        if (isSuccess(reply)) setFriends({ type, payload: reply.data ?? [] } as Replacement)
      }
    } catch (error) {
      console.error('获取好友列表失败:', error)
    }
  }

  uni.$on('session:otherUser', () => {
    for (const [key, list] of Object.entries(lists)) {
      list.value = []
      removeStored(key)
    }
  })
  uni.$on('session:otherCompany', getFriendList)

  return { ...lists, setFriends, getFriendList }
})
