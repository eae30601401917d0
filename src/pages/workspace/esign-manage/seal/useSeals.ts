import { onPullDownRefresh, onShow } from '@dcloudio/uni-app'
import { computed, onUnmounted, reactive, ref, shallowRef } from 'vue'
import {
  type EsignCompanyAuth, type EsignSeal, generateEsignSeal, getEsignCompanyAuthUrl, listEsignSeals, setDefaultEsignSeal, uploadEsignSeal,
} from '@/api/esign'
import type { Picture } from '@/api/types'
import { callPlatform } from '@/composables/platformCall'
import { isSettled, usePersistentLoad } from '@/composables/usePersistentLoad'
import { useRecord } from '@/composables/useRecord'
import { useSessionStore } from '@/store/session'
import { showConfirm, toast } from '@/utils/feedback'
import { isSuccess, quietly } from '@/utils/request'
import { openWebPage } from '@/utils/webPage'

type Way = 'generate' | 'upload'

const AUTHORISED = '2'

/**
 * The company's seals. Before the company is authorised there are none: who asks for one is led through the
 * authorisation, and the seal is made when they come back.
 */
export function useSeals() {
  const { record: seals, status, reason, reload, refresh } = useRecord(() => listEsignSeals())

  const session = useSessionStore()
  const auth = shallowRef<EsignCompanyAuth>({ needAuth: 1 })
  const isAuthorised = computed(() => String(auth.value.authStatus) === AUTHORISED)
  /** Who authorises the company: the platform knows, or it is the user. */
  const mobile = computed(() => auth.value.mobile || session.userInfo?.phone || session.userInfo?.companyUser?.workPhone || '')

  const forms = reactive({
    generate: { sealName: '合同专用章', color: 0, toDefault: 1 as 0 | 1 },
    upload: { sealName: '合同专用章', pictures: [] as Picture[], toDefault: 1 as 0 | 1 },
  })
  /** The open sheet. */
  const sheet = ref<Way>()
  /** What is done once the company is authorised, with the form as it was. */
  let pending: { way: Way; form: object } | undefined

  const lay = (known: EsignCompanyAuth) => void (auth.value = { ...auth.value, ...known })
  const askStatus = () => getEsignCompanyAuthUrl({ mobile: mobile.value, fetchUrl: 0, smsNotice: 0 })
  const loadAuthStatus = usePersistentLoad(async () => {
    const reply = await quietly(askStatus)
    if (isSuccess(reply) && reply.data) lay(reply.data)
    return isSettled(reply)
  })

  function openAuthPage({ authH5Url, authPcUrl }: EsignCompanyAuth): void {
    const url = authH5Url || authPcUrl
    if (url) openWebPage(url, '企业实名认证')
    else toast('暂无认证链接')
  }

  async function goAuth(): Promise<void> {
    if (!mobile.value) return toast('当前账号未绑定手机号')
    const reply = await callPlatform(getEsignCompanyAuthUrl({ mobile: mobile.value, redirectUrl: '', fetchUrl: 1, smsNotice: 0 }), { loading: '获取认证链接' })
    if (!reply?.data) return
    lay(reply.data)
    if (isAuthorised.value) toast('已完成认证', 'success')
    else openAuthPage(reply.data)
  }

  async function handleNeedAuth(way: Way, known: EsignCompanyAuth): Promise<void> {
    lay({ ...known, needAuth: 1 })
    pending = { way, form: { ...forms[way] } }
    sheet.value = undefined
    const { confirm } = await showConfirm('生成/上传印章前需完成Tessaro企业实名认证，是否立即前往？', { title: '需先完成企业实名', confirmText: '去认证' })
    if (!confirm) pending = undefined
    else if (known.authH5Url || known.authPcUrl) openAuthPage(known)
    else await goAuth()
  }

  const send = {
    generate: () => callPlatform(generateEsignSeal({ ...forms.generate, mobile: mobile.value, redirectUrl: '' }), { loading: '生成中' }),
    upload: () => {
      const { pictures: [picture], ...form } = forms.upload
      return callPlatform(uploadEsignSeal({ ...form, mobile: mobile.value, imageUrl: picture.fileUrl, redirectUrl: '' }), { loading: '提交中' })
    },
  }
  const wrong = {
    generate: () => (forms.generate.sealName.trim() ? '' : '请填写印章名称'),
    upload: () => (forms.upload.sealName.trim() && forms.upload.pictures[0]?.fileUrl ? '' : '请完善上传信息'),
  }

  async function make(way: Way): Promise<void> {
    const reply = await send[way]()
    if (!reply?.data) {
      // What was entered waits there for another try, also after the authorisation.
      sheet.value = way
      return
    }
    if (Number(reply.data.needAuth) === 1) return handleNeedAuth(way, reply.data)
    toast(way === 'generate' ? '生成成功' : '上传成功', 'success')
    sheet.value = undefined
    void loadAuthStatus()
    void refresh()
  }

  async function submit(way: Way): Promise<void> {
    const message = wrong[way]() || (mobile.value ? '' : '当前账号未绑定手机号')
    if (message) toast(message)
    else if (auth.value.authStatus && !isAuthorised.value) await handleNeedAuth(way, auth.value)
    else await make(way)
  }

  let hasLeft = false
  onUnmounted(() => (hasLeft = true))

  onShow(async () => {
    const action = pending
    pending = undefined
    void refresh()
    await loadAuthStatus()
    if (!action || hasLeft) return
    if (!isAuthorised.value) return toast('认证尚未完成，请完成后再试')
    Object.assign(forms[action.way], action.form)
    await make(action.way)
  })
  onPullDownRefresh(async () => {
    await Promise.all([reload(), callPlatform(askStatus()).then((reply) => reply?.data && lay(reply.data))])
    uni.stopPullDownRefresh()
  })

  async function setDefault({ id }: EsignSeal): Promise<void> {
    if (await callPlatform(setDefaultEsignSeal({ sealId: id }), { loading: '设置中', success: '已设为默认' })) await refresh()
  }

  return { seals, status, reason, reload, auth, isAuthorised, mobile, forms, sheet, goAuth, submit, setDefault }
}
