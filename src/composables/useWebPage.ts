import { onLoad } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { toast } from '@/utils/feedback'
import { decodeQuery } from '@/utils/navigation'
import { isWebAddress } from '@/utils/webPage'

/** The web page from outside whose address a page was opened with, under this name of the query. */
export function useWebPage(name: string) {
  const address = ref('')
  onLoad((query) => {
    const value = String(query?.[name] ?? '')
    // In the browser the framework has decoded it already, and the address may have escapes of its own.
    const given = isWebAddress(value) ? value : decodeQuery(value)
    if (isWebAddress(given)) address.value = given
    else if (given) toast('链接无法打开')
  })
  const showError = ({ detail }: { detail?: { errMsg?: string } }) => toast(detail?.errMsg || '页面加载失败', 'none', { mask: true })
  return { address, showError }
}
