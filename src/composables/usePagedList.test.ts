import { onPullDownRefresh } from '@dcloudio/uni-app'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { watch } from 'vue'
import type { Page, PageQuery } from '@/api/types'
import type { ApiResponse } from '@/utils/request'
import { usePagedList } from './usePagedList'

vi.mock('@dcloudio/uni-app', () => ({ onPullDownRefresh: vi.fn(), onReachBottom: vi.fn() }))
vi.mock('vue', async (original) => ({ ...(await original<typeof import('vue')>()), onUnmounted: vi.fn() }))

type Reply = ApiResponse<Page<{ id: number }>>
const pageOf = (ids: number[], totalSize: number): Reply => ({ code: 200, data: { dataList: ids.map((id) => ({ id })), totalSize } })

const settled = () => new Promise<void>((resolve) => setTimeout(resolve))

/** Replies come when the test says so, in the order it says. */
function listWithOpenCalls({ query = () => ({}), pageSize = 10 } = {}) {
  const calls: { query: PageQuery; answer: (reply: Reply) => Promise<void>; fail: () => Promise<void> }[] = []
  const list = usePagedList<{ id: number }>({
    query, pageSize,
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

beforeEach(() => void vi.stubGlobal('uni', { $on: vi.fn(), $off: vi.fn(), stopPullDownRefresh: vi.fn() }))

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

  it('shows what the user has typed and chosen whenever they ask for page 1, and goes on with that', async () => {
    let typed = 'a'
    const { list, calls, ids } = listWithOpenCalls({ query: () => ({ keyword: typed }) })
    await calls[0].answer(pageOf([1], 3))
    typed = 'ab'
    void list.loadMore()
    await calls[1].answer(pageOf([2], 3))
    void list.refresh()
    await settled()
    await calls[2].answer(pageOf([1, 3], 2))
    expect(ids()).toEqual([1, 3])
    void list.reload()
    expect(ids(), 'rows of another text').toEqual([])
    await calls[3].fail()
    typed = 'abc'
    void list.loadMore()
    await calls[4].answer(pageOf([7], 1))
    expect(calls.map(({ query }) => query)).toMatchObject([
      { keyword: 'a', pageNo: 1 }, { keyword: 'a', pageNo: 2 }, { keyword: 'a', pageNo: 1 }, { keyword: 'ab', pageNo: 1 }, { keyword: 'abc', pageNo: 1 },
    ])
    void list.reload()
    expect(ids()).toEqual([7])
  })

  it('lets a pull-down take back a choice', async () => {
    let house: number | undefined = 7
    const load = vi.fn(async (_: { house?: number }) => pageOf([1], 1))
    const list = usePagedList({ query: () => ({ house }), pullDownClears: () => (house = undefined), load })
    vi.mocked(onPullDownRefresh).mock.lastCall![0]()
    await settled()
    expect(load.mock.calls).toMatchObject([[{ house: 7 }], [{ house: undefined }]])
    expect(list.rows.value).toHaveLength(1)
  })

  it('loads all its rows again without a word until it has worked, also from a platform that caps its pages', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    const ticks = () => vi.advanceTimersByTimeAsync(0)
    const all = Array.from({ length: 500 }, (_, index) => ({ id: index }))
    const asked: PageQuery[] = []
    let isDown = false
    const list = usePagedList<{ id: number }>({
      pageSize: 100,
      load: async ({ pageNo, pageSize }) => {
        asked.push({ pageNo, pageSize })
        if (isDown) throw new Error('timeout')
        const size = Math.min(pageSize, 100)
        return { code: 200, data: { dataList: all.slice((pageNo - 1) * size, pageNo * size), totalSize: all.length } }
      },
    })
    await ticks()
    while (list.status.value === 'more') await list.loadMore()
    const seen: [rows: number, status: string][] = []
    watch([list.rows, list.status], () => seen.push([list.rows.value.length, list.status.value]), { flush: 'sync' })

    all.splice(250, 1)
    isDown = true
    asked.length = 0
    void list.refresh()
    await ticks()
    expect([list.rows.value.length, list.status.value]).toEqual([500, 'end'])
    isDown = false
    await vi.advanceTimersByTimeAsync(1000)
    expect(list.rows.value).toEqual(all)
    expect(seen).toEqual([[499, 'end']])
    expect(asked).toEqual([1, 1, 2, 3, 4, 5].map((pageNo, index) => ({ pageNo, pageSize: index < 2 ? 500 : 100 })))
    vi.useRealTimers()
  })

  it('lets what the user asks for go before what loads behind their back', async () => {
    const { list, calls, ids } = listWithOpenCalls({ pageSize: 2 })
    await calls[0].answer(pageOf([1, 2], 6))
    void list.refresh()
    await settled()
    void list.loadMore()
    await calls[2].answer(pageOf([3, 4], 6))
    await calls[1].answer(pageOf([1, 2], 6))
    expect(ids()).toEqual([1, 2, 3, 4])
    void list.refresh()
    await settled()
    await calls[3].answer(pageOf([2, 3, 4, 5], 5))
    void list.loadMore()
    expect(calls[4].query).toEqual({ pageNo: 3, pageSize: 2 })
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
