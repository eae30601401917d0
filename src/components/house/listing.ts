import type { Picture } from '@/api/types'

/** "recommend", "include", "received", "selling" or "selled"; some lists know none or a number. */
export type HouseListType = string | number | null

/** A row's pictures: some list pages turn them into addresses, the platform's own records name files. */
export type Pictures = (string | Picture)[] | string | null | undefined

/** The address of the first picture in the first of these lists that holds one. */
export function firstPicture(...lists: Pictures[]): string | undefined {
  const first = lists.find((list) => Array.isArray(list) && list.length)?.[0]
  return typeof first === 'object' ? first?.fileUrl : first
}

/** Hands the address of a picture to the styles of a row, which lay it over the drawing that stands for a missing one. */
export const pictureStyle = (address: string | undefined): Record<string, string> =>
  address ? { '--picture': `url("${address.replace(/["\\\s]/g, encodeURIComponent)}")` } : {}

const SECONDHAND: Record<string, string> = { 1: '#3072F6', 2: '#FA5741', 3: '#3BC48B' }
const OTHERS: Record<string, string> = { 1: '#4C6DFE', 2: '#27B148' }

export const secondhandStatusColor = (status = ''): string => SECONDHAND[status] ?? '#00C7FF'

/** Of a house for rent and of a new development. */
export const statusColor = (status = ''): string => OTHERS[status] ?? '#919191'

/** In place of a row's status: what the user does with it when picking houses for a customer. */
export interface TagButton {
  text?: string
  color?: string
}
