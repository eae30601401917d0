import { beforeEach, expect, it, vi } from 'vitest'
import { dictType } from '@/api/common'
import { loadOptions, useDictionaries } from './useDictionaries'

vi.mock('@/api/common', () => ({ dictType: vi.fn() }))
vi.mock('@dcloudio/uni-app', () => ({ onShow: vi.fn() }))
vi.mock('vue', async (original) => ({ ...(await original<typeof import('vue')>()), onUnmounted: vi.fn() }))

const reply = (...labels: string[]) =>
  ({ code: '200', data: labels.map((dictLabel, position) => ({ dictLabel, dictValue: String(position + 1) })) })

beforeEach(() => {
  vi.mocked(dictType).mockReset()
  vi.stubGlobal('uni', { $on: vi.fn(), $off: vi.fn(), showLoading: vi.fn(), hideLoading: vi.fn() })
})

it('fills the list that a page already holds', async () => {
  vi.mocked(dictType).mockResolvedValue(reply('东', '南'))
  const dict = useDictionaries('orientation_status')
  const held = dict.type.orientation_status
  expect(held).toEqual([])

  await vi.waitFor(() => expect(held.map(({ label, value }) => value + label)).toEqual(['1东', '2南']))

  vi.mocked(dictType).mockResolvedValue(reply('东面'))
  await dict.reloadDict('orientation_status')
  expect(held).toHaveLength(1)
  expect(dict.label.orientation_status).toEqual({ 1: '东面', 2: '南' })
})

it('keeps what it has when the platform refuses, and shows it at once on the next page', async () => {
  vi.mocked(dictType).mockResolvedValue(reply('毛坯'))
  const dict = useDictionaries('renovation_status')
  await vi.waitFor(() => expect(dict.type.renovation_status).toHaveLength(1))

  vi.mocked(dictType).mockResolvedValue({ code: 500, msg: '系统繁忙', data: [] })
  await expect(dict.reloadDict('renovation_status')).rejects.toThrow('系统繁忙')
  expect(useDictionaries('renovation_status').type.renovation_status.map(({ label }) => label)).toEqual(['毛坯'])
})

it('asks again for the dictionary that did not arrive, and at once for a picker that is tapped', async () => {
  vi.useFakeTimers()
  vi.mocked(dictType).mockImplementation(async ({ dictType: name }) => (name === 'house_hall' ? reply('1厅') : Promise.reject(new Error('timeout'))))
  const { type } = useDictionaries('house_room', 'house_hall', 'house_toilet')
  await vi.advanceTimersByTimeAsync(0)
  expect(type.house_hall).toHaveLength(1)
  expect(await loadOptions(type.house_room)).toBe(false)

  vi.mocked(dictType).mockClear().mockImplementation(async () => reply('一'))
  expect(await loadOptions(type.house_room)).toBe(true)
  expect(type.house_room).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(1000)
  expect(type.house_toilet).toHaveLength(1)
  expect(vi.mocked(dictType).mock.calls).toEqual([[{ dictType: 'house_room' }], [{ dictType: 'house_toilet' }]])
  expect(await loadOptions([])).toBe(false)
  vi.useRealTimers()
})
