/*
 * Keeps the renovations of houses in memory and works out their progress. A renovation is added
 * for a house, found again by its own id or by its house, and turned into a record whose
 * percentages are computed at each reading.
 */
import { Refusal } from '../api'
import { nextId } from '../records'
import type { House } from './house'

const statusNames = { INIT: '未开工', PENDING: '进行中', FINISH: '已完工' }

/** The renovation of a house. */
export interface Fitment {
  id: string
  houseId: string
  status: keyof typeof statusNames
  /** Both are empty until it begins. */
  startTime: string
  expectEndTime: string
  /** Its tasks, and how many of them are done. */
  totalFitment: number
  finishFitment: number
}

/**
 * Kept between 0 and 100: 3 of 8 gives 38, a start still ahead gives 0, an overrun 100. A whole
 * that is zero, negative or NaN, as from an unreadable date, gives 0.
 */
const percent = (part: number, whole: number) => (whole > 0 ? Math.round(Math.min(1, Math.max(0, part / whole)) * 100) : 0)

export function createFitments() {
  const fitments: Fitment[] = []
  const of = (house: House) => fitments.find((each) => each.houseId === house.id)

  return {
    all: fitments, of,
    // The given fields come last and override the defaults, even the id.
    add(house: House, fields: Partial<Fitment>): Fitment {
      const fitment: Fitment = { id: nextId(), houseId: house.id, status: 'INIT', startTime: '', expectEndTime: '', totalFitment: 0, finishFitment: 0, ...fields }
      fitments.push(fitment)
      return fitment
    },
    find(id: unknown): Fitment {
      // Compared as text, so a numeric id finds its renovation too.
      const fitment = fitments.find((each) => each.id === String(id))
      if (!fitment) throw new Refusal('项目不存在')
      return fitment
    },
    record(fitment: Fitment) {
      const { status, startTime, expectEndTime, totalFitment, finishFitment } = fitment
      const start = Date.parse(startTime)
      return {
        ...fitment, statusName: statusNames[status], finishPercent: percent(finishFitment, totalFitment),
        usedPercent: startTime ? percent(Date.now() - start, Date.parse(expectEndTime) - start) : 0,
      }
    },
  }
}
