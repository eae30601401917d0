import { beforeEach, expect, it, vi } from 'vitest'
import { dictType } from '@/api/common'
import { useDictionaries } from './useDictionaries'

vi.mock('@/api/common', () => ({ dictType: vi.fn() }))

const reply = (...labels: string[]) =>
  ({ code: '200', data: labels.map((dictLabel, position) => ({ dictLabel, dictValue: String(position + 1) })) })

beforeEach(() => {
  vi.mocked(dictType).mockReset()
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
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
