/*
 * Runs the API functions against a stubbed `uni` and checks the requests that come out of the
 * shared request helper. Each call goes through that helper to the stub, which records the options
 * in `sent` and answers at once with success, so nothing reaches a network. The table checks how
 * values are encoded; the last test checks throttling.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createUnlimit, dictType, generateSkarboQrcode } from './common'
import { deleteDemandZxdm, listMyInvitedSeller } from './consignmentHouse'
import { getAgent } from './userCentre'
import { collectVillage } from './village'

let sent: UniApp.RequestOptions[]

beforeEach(() => {
  // Starts each test with an empty list, since both tests judge the whole of it.
  sent = []
  vi.stubGlobal('uni', {
    showToast: vi.fn(),
    request: (options: UniApp.RequestOptions) => {
      sent.push(options)
      options.success?.({ data: { code: 200 }, statusCode: 200 } as never)
    },
  })
})

it.each([
  [
    'a value in the path, and again as data',
    () => dictType({ dictType: 'a/b?c' }),
    { method: 'GET', url: '/prod-api/api/agent/common/type/a%2Fb%3Fc', data: { dictType: 'a/b?c' } },
  ],
  [
    'one value of the record as the query',
    () => getAgent({ companyUserId: '7&id=8' }),
    { method: 'GET', url: '/prod-api/api/agent/agent/getAgent?id=7%26id%3D8', data: undefined },
  ],
  [
    'a write as a query',
    () => collectVillage({ id: 7, collectStatus: false }),
    { method: 'POST', url: '/prod-api/api/agent/village/collect?id=7&collectStatus=false', data: undefined },
  ],
  [
    'a form',
    () => createUnlimit({ page: 'pages/house', scene: 'id=7' }),
    {
      method: 'POST',
      data: { page: 'pages/house', scene: 'id=7' },
      header: { 'content-type': 'application/x-www-form-urlencoded' },
    },
  ],
  [
    'a form by another client number',
    () => generateSkarboQrcode({ page: 'pages/index/index', scene: 'id=7' }),
    { method: 'POST', header: { 'content-type': 'application/x-www-form-urlencoded', cid: '100005' } },
  ],
])('sends %s', async (_, call, expected) => {
  await call()
  // The array must match in length, so exactly one request may go out; fields that a row omits,
  // such as a form's `url`, go unchecked.
  expect(sent).toMatchObject([expected])
})

it('refuses a second write to the same address, but never a read', async () => {
  await deleteDemandZxdm({ id: 1 })
  // The ids differ, so the refusal depends on the address and not on the data.
  await expect(deleteDemandZxdm({ id: 2 })).rejects.toThrow('请求过于频繁')
  await listMyInvitedSeller({ pageNo: 1, pageSize: 20 })
  await listMyInvitedSeller({ pageNo: 1, pageSize: 20 })
  // One delete and two reads: the refused delete never reached `uni.request`.
  expect(sent).toHaveLength(3)
})
