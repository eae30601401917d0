/**
 * Takes a document from the browser's file chooser to the platform and reports each step through
 * one callback. Opening clicks a hidden input; its change handler passes the file on to be checked
 * and posted as a form, and the reply's text becomes a success or failure event.
 */
export interface UploadOptions {
  uploadUrl: string
  token: string
  cid: string
}

export type PickEvent =
  | { type: 'loading'; show: boolean }
  | { type: 'fail'; message: string }
  | { type: 'success'; fileUrl: string; fileName: string }

const ACCEPTED = '.pdf,.doc,.docx,application/pdf,application/msword,application/vnd.openxmlformats-officedocument.wordprocessingml.document'

/** What to tell of the platform's reply. */
function outcome(text: string, fileName: string): PickEvent {
  try {
    // An empty reply and a JSON null both become an empty object, which ends as a failure with the
    // general message.
    const { code, message, msg, data } = JSON.parse(text || '{}') ?? {}
    if (Number(code) === 200 && data?.fileUrl) return { type: 'success', fileUrl: data.fileUrl, fileName }
    return { type: 'fail', message: message || msg || '上传失败' }
  } catch {
    return { type: 'fail', message: '上传响应解析失败' }
  }
}

/** Lets the user choose a contract document and uploads it. A phone's own chooser of files knows only pictures. */
export function createDocumentPick(tell: (event: PickEvent) => void) {
  let chooser: HTMLInputElement | undefined

  function send(file: File, { uploadUrl, token, cid }: UploadOptions) {
    const fileName = file.name || 'contract.pdf'
    // The input's accept list is only a hint to the chooser, so the ending is checked again; a
    // file without a name passes as contract.pdf.
    if (!/\.(pdf|docx?)$/i.test(fileName)) return tell({ type: 'fail', message: '仅支持 pdf / doc / docx' })
    if (!uploadUrl) return tell({ type: 'fail', message: '上传地址未配置' })

    const body = new FormData()
    body.append('file', file, fileName)
    const call = new XMLHttpRequest()
    // Takes the loading notice away before telling the result, whichever way the call ended.
    const finish = (event: PickEvent) => {
      tell({ type: 'loading', show: false })
      tell(event)
    }
    call.open('POST', `${uploadUrl.replace(/\/$/, '')}/api/agent/common/uploadAnonFile`)
    if (token) call.setRequestHeader('Authorization', token)
    if (cid) call.setRequestHeader('cid', cid)
    // This runs for any HTTP status, so the code in the body decides about success.
    call.onload = () => finish(outcome(call.responseText, fileName))
    call.onerror = () => finish({ type: 'fail', message: '网络错误，上传失败' })
    tell({ type: 'loading', show: true })
    call.send(body)
  }

  return {
    /** Within the tap: a chooser opens for nothing else. */
    open(options: UploadOptions): void {
      // The input is reused while it is in the page; after a close the next opening makes a new
      // one.
      if (!chooser?.isConnected) {
        chooser = document.createElement('input')
        chooser.type = 'file'
        chooser.accept = ACCEPTED
        chooser.style.display = 'none'
        document.body.append(chooser)
      }
      const input = chooser
      // Assigned, not added: each opening replaces the handler, so a file is sent once and with
      // the latest options.
      input.onchange = () => {
        const [file] = input.files ?? []
        // The same file can be chosen again.
        input.value = ''
        if (file) send(file, options)
      }
      try {
        input.click()
      } catch {
        tell({ type: 'fail', message: '无法打开文件选择器' })
      }
    },
    close: (): void => chooser?.remove(),
  }
}
