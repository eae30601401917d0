import { onUnmounted } from 'vue'
import { onReturn } from './onReturn'
import { useFavourite } from './useFavourite'
import { useRecord } from './useRecord'
import type { ApiResponse } from '@/utils/request'

interface PlaceCalls<Place> {
  load: () => Promise<ApiResponse<Place>>
  collect: (collectStatus: boolean) => Promise<ApiResponse<unknown>>
}

/** The community or school of a detail page. It loads again when something was saved on another page. */
export function usePlaceDetail<Place extends { myCollectStatus?: boolean }>({ load, collect }: PlaceCalls<Place>) {
  const { record: place, status, reason, reload, refresh } = useRecord(load)
  void reload()
  onReturn(refresh)
  uni.$on('refreshPublish', refresh)
  onUnmounted(() => uni.$off('refreshPublish', refresh))

  return { place, status, reason, reload, ...useFavourite(place, refresh, collect) }
}
