import { expect, it } from 'vitest'
import type { ApiResponse } from '@/utils/request'
import { useRecord } from './useRecord'

it('shows the latest record that arrived, whatever fails or comes late', async () => {
  const answers: ((reply: ApiResponse<string>) => void)[] = []
  const failures: (() => void)[] = []
  const { record, status, reload } = useRecord(() => new Promise<ApiResponse<string>>((resolve, reject) => {
    answers.push(resolve)
    failures.push(() => reject(new Error('timeout')))
  }))

  const [early, late] = [reload(), reload()]
  answers[1]({ code: '200', data: 'new' })
  await late
  answers[0]({ code: 200, data: 'old' })
  await early
  expect([record.value, status.value]).toEqual(['new', 'ready'])

  const refused = reload()
  answers[2]({ code: 500, data: 'wrong' })
  await refused
  expect([record.value, status.value]).toEqual(['new', 'failed'])

  const lost = reload()
  failures[3]()
  await lost
  expect([record.value, status.value]).toEqual(['new', 'failed'])

  const empty = reload()
  answers[4]({ code: 200, data: null as never })
  await empty
  expect([record.value, status.value]).toEqual(['new', 'failed'])
})
