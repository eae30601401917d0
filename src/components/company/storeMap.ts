import type { CompanyStore } from '@/api/store'
import { placeChooser } from '@/device/placeChooser'
import { toast } from '@/utils/feedback'

/** Shows a store in the phone's map, from where the user finds the way. */
export function openStoreMap({ storeName: name, storeAddress: address, storePosX, storePosY }: CompanyStore): void {
  const [longitude, latitude] = [storePosX, storePosY].map(Number)
  if (!longitude || !latitude) return toast('暂无门店位置')
  placeChooser.open({ latitude, longitude, name, address }).catch((error) => console.warn('打开地图失败:', error))
}
