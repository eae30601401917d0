import { ref, shallowRef } from 'vue'
import { type Article, getArticle, saveArticle } from '@/api/companyVideo'
import type { Id } from '@/api/types'
import { insist } from '@/composables/insist'
import { callPlatform } from '@/composables/platformCall'
import { showConfirm, toast } from '@/utils/feedback'
import { openPage } from '@/utils/navigation'
import { chooseCover } from '../noteCover'

/** What can be done with one of the user's notes, in the panel that `open` brings up. */
export function useNoteSettings(changed: () => void) {
  const note = shallowRef<Article>()
  const panel = ref<'share' | 'settings'>('share')
  const isOpen = ref(false)

  function open(of: Article, which: typeof panel.value) {
    note.value = of
    panel.value = which
    isOpen.value = true
  }

  /** The platform takes whole records, and the list may be older than what was written last. */
  async function save(id: Id, fields: Partial<Article>) {
    const newest = await callPlatform(getArticle({ id }), { loading: '保存中' })
    return newest?.data && callPlatform(saveArticle({ ...newest.data, ...fields }), { loading: '保存中', success: '设置成功' })
  }

  async function change(fields: Partial<Article>) {
    const id = note.value!.id
    if (!(await insist(() => save(id, fields), '设置未保存，是否重试？'))) return
    isOpen.value = false
    changed()
  }

  async function changeCover() {
    const summaryImg = await chooseCover()
    if (summaryImg) await change({ summaryImg })
  }

  function edit() {
    isOpen.value = false
    openPage('pages/workspace/marketing/notes/form', { title: '编辑笔记', id: note.value?.id })
  }

  async function remove() {
    isOpen.value = false
    const { confirm } = await showConfirm('确定要删除此条笔记？')
    if (confirm) toast('暂未开放')
  }

  return { note, panel, isOpen, open, change, changeCover, edit, remove }
}
