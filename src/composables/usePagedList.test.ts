import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { Page, PageQuery } from '@/api/types'
import type { ApiResponse } from '@/utils/request'
import { usePagedList } from './usePagedList'

vi.mock('@dcloudio/uni-app', () => ({ onPullDownRefresh: vi.fn(), onReachBottom: vi.fn() }))
vi.mock('vue', async (original) => ({ ...(await original<typeof import('vue')>()), onUnmounted: vi.fn() }))

type Reply = ApiResponse<Page<{ id: number }>>
const pageOf = (ids: number[], totalSize: number): Reply => ({ code: 200, data: { dataList: ids.map((id) => ({ id })), totalSize } })

/** Replies come when the test says so, in the order it says. */
function listWithOpenCalls() {
  const calls: { query: PageQuery; answer: (reply: Reply) => Promise<void>; fail: () => Promise<void> }[] = []
  const settled = () => new Promise<void>((resolve) => setTimeout(resolve))
  const list = usePagedList<{ id: number }>({
    load: (query) => new Promise((resolve, reject) => {
      calls.push({
        query,
        answer: (reply) => (resolve(reply), settled()),
        fail: () => (reject(new Error('timeout')), settled()),
      })
    }),
  })
  return { list, calls, ids: () => list.rows.value.map(({ id }) => id) }
}

beforeEach(() => void vi.stubGlobal('uni', { $on: vi.fn(), $off: vi.fn() }))

describe('a paged list', () => {
  it('appends pages until all rows are there, and asks for no further one', async () => {
    const { list, calls, ids } = listWithOpenCalls()
    await calls[0].answer(pageOf([1, 2], 3))
    void list.loadMore()
    void list.loadMore()
    expect(calls).toHaveLength(2)
    await calls[1].answer(pageOf([3], 3))
    expect(ids()).toEqual([1, 2, 3])
    void list.loadMore()
    expect(calls.map(({ query }) => query.pageNo)).toEqual([1, 2])
  })

  it('shows a row once that has moved on to the next page', async () => {
    const { list, calls, ids } = listWithOpenCalls()
    await calls[0].answer(pageOf([1, 2], 4))
    void list.loadMore()
    await calls[1].answer(pageOf([2, 3], 5))
    void list.loadMore()
    await calls[2].answer(pageOf([4], 5))
    expect(ids()).toEqual([1, 2, 3, 4])
    expect(list.status.value).toBe('end')
  })

  it('asks again for the page that failed to arrive', async () => {
    const { list, calls, ids } = listWithOpenCalls()
    await calls[0].answer(pageOf([1], 2))
    void list.loadMore()
    await calls[1].fail()
    expect(list.status.value).toBe('failed')
    void list.loadMore()
    await calls[2].answer(pageOf([2], 2))
    expect(calls[2].query.pageNo).toBe(2)
    expect(ids()).toEqual([1, 2])
  })

  it('keeps all its rows through a refresh, and asks again when that fails', async () => {
    const { list, calls, ids } = listWithOpenCalls()
    const firstTen = Array.from({ length: 10 }, (_, index) => index + 1)
    await calls[0].answer(pageOf(firstTen, 12))
    void list.loadMore()
    await calls[1].answer(pageOf([11, 12], 12))
    void list.refresh()
    await calls[2].fail()
    expect(ids()).toHaveLength(12)
    void list.loadMore()
    expect(calls[3].query).toEqual({ pageNo: 1, pageSize: 20 })
    await calls[3].answer(pageOf(firstTen, 10))
    expect(ids()).toEqual(firstTen)
  })

  it('drops the reply to an earlier query, however late it comes', async () => {
    const { list, calls, ids } = listWithOpenCalls()
    void list.restart()
    await calls[1].answer(pageOf([7], 1))
    await calls[0].answer(pageOf([1, 2], 2))
    expect(ids()).toEqual([7])
    expect(list.status.value).toBe('end')
  })
})
