import { onUnmounted } from 'vue'
import { callPlatform } from '@/composables/platformCall'
import { useRecord } from '@/composables/useRecord'
import type { ApiResponse } from '@/utils/request'

interface PlaceCalls<Place> {
  load: () => Promise<ApiResponse<Place>>
  collect: (collectStatus: boolean) => Promise<ApiResponse<unknown>>
}

/** The community or school of a detail page. It loads again when something was saved on another page. */
export function usePlaceDetail<Place extends { myCollectStatus?: boolean }>({ load, collect }: PlaceCalls<Place>) {
  const { record: place, status, reload } = useRecord(load)
  void reload()
  uni.$on('refreshPublish', reload)
  onUnmounted(() => uni.$off('refreshPublish', reload))

  async function handleCollect(): Promise<void> {
    const collectStatus = !place.value?.myCollectStatus
    const reply = await callPlatform(collect(collectStatus), { success: collectStatus ? '收藏成功' : '取消成功' })
    if (reply) await reload()
  }

  return { place, status, reload, handleCollect }
}
