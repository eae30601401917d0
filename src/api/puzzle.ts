import request from '@/utils/request'
import type { Captcha } from './account'
import type { Id } from './types'

/** A picture with a gap, and the piece that slides into it from the left. Sizes are the picture's own pixels. */
export interface Puzzle {
  id: Id
  width: number
  height: number
  pieceWidth: number
  pieceTop: number
  /** Addresses of the two pictures. */
  picture: string
  piece: string
}

export const getPuzzle = () => request<Puzzle>({ url: '/api/vorar/common/puzzle', method: 'GET' })

/** Where the piece's left edge was put; a right answer gives the proof for one SMS. A puzzle takes one answer. */
export const checkPuzzle = (data: { id: Id; x: number }) =>
  request<Captcha>({ url: '/api/vorar/common/checkPuzzle', method: 'POST', data })
