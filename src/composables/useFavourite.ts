import { computed, type Ref, ref, watch } from 'vue'
import { callPlatform } from './platformCall'
import type { ApiResponse } from '@/utils/request'

/** The heart of a detail page. It answers the finger at once, and goes by the record again when that has loaded. */
export function useFavourite(
  record: Readonly<Ref<{ myCollectStatus?: boolean } | undefined>>,
  reload: () => Promise<void>,
  collect: (collectStatus: boolean) => Promise<ApiResponse<unknown>>,
) {
  const wanted = ref<boolean>()
  const isFavourite = computed(() => wanted.value ?? Boolean(record.value?.myCollectStatus))
  let isAsking = false
  watch(record, () => {
    if (!isAsking) wanted.value = undefined
  })

  async function handleCollect(): Promise<void> {
    if (isAsking) return
    isAsking = true
    const collectStatus = !isFavourite.value
    wanted.value = collectStatus
    const reply = await callPlatform(collect(collectStatus), { success: collectStatus ? '收藏成功' : '取消成功' })
    isAsking = false
    if (reply) await reload()
    else wanted.value = undefined
  }

  return { isFavourite, handleCollect }
}
