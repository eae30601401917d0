import { isInFuture } from './dates'

/** Whether a listed house goes on sale only later. */
export function getIsPreSale(house: { agentPublicFlag?: string | number | null; bookedSaleTime?: string | null }): boolean {
  return String(house.agentPublicFlag) === '1' && isInFuture(house.bookedSaleTime)
}

/** Whether a house's panorama field holds a panorama: scenes of its own or a link to one. */
export function checkPanoTag(panorama: string | null | undefined): boolean {
  if (!panorama) return false
  try {
    const { plat, link } = (JSON.parse(panorama) ?? {}) as { plat?: unknown; link?: unknown }
    return (Array.isArray(plat) && plat.length > 0) || (typeof link === 'string' && link.trim() !== '')
  } catch {
    return false
  }
}

/** "2梯4户" of "2/4" or of the picker's two values. */
export function liftRateNameFilter(value: unknown): string {
  if (Array.isArray(value)) return value.length === 2 ? `${value[0]}梯${value[1]}户` : '请选择梯户分比'
  if (typeof value !== 'string' || !value.includes('/')) return '暂未数据'
  const [lifts, households] = value.split('/')
  return `${lifts}梯${households}户`
}
