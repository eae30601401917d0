import request from '@/utils/request'
import type { SavedForm } from './agent'
import type { Id } from './types'

/** What a house is rated by. */
export interface ScoringStandard {
  title?: string
  desc?: string
  scoringDimensions?: ScoringDimension[]
}

export interface ScoringDimension {
  id: string
  title: string
  /** The most points that the dimension adds to the total. */
  weight: number
  sections: {
    key: string
    title: string
    type: 'radio' | 'checkbox'
    options: { label: string; score: number }[]
  }[]
}

export const listAutocomplete = (data: { type: 'SCORE_STANDARD_PLAT' }) =>
  request<SavedForm<ScoringStandard>[]>({ url: '/api/agent/autocomplete/listAutocomplete', method: 'POST', data })

export const getAutocomplete = (data: { id: Id }) =>
  request<SavedForm<ScoringStandard>>({ url: '/api/agent/autocomplete/getAutocomplete', method: 'POST', data })

export const saveAutocomplete = (data: Partial<SavedForm<ScoringStandard>>) =>
  request({ url: '/api/agent/autocomplete/saveAutocomplete', method: 'POST', data })

export const delAutocomplete = (data: { id: Id }) =>
  request({ url: '/api/agent/autocomplete/delAutocomplete', method: 'POST', data })

/** Stores the total of one of the company's houses. */
export const setScore = (data: { id: Id; score: number }) =>
  request({ url: '/api/vorar/houseZxdm/setScore', method: 'POST', data })

/** Stores the total of a house that was recommended to the company. */
export const setCompanyReferHouseScore = (data: { id: Id; score: number }) =>
  request({ url: '/api/vorar/refer/setCompanyReferHouseScore', method: 'POST', data })
