/*
 * Runs one local platform for the whole file and calls it over HTTP, while the tests also reach
 * into its records through `platform.world`. That second way supplies what a user would get
 * outside the app: the solution of a puzzle, the code of an SMS, a session, a decision on an
 * application. The platform starts once, so what one test changes in the records stays for the
 * tests after it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Platform, startPlatform } from './server'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(() => platform.close())

/** Calls the platform as the app does. */
async function call(path: string, body?: object, token = '') {
  // Form data goes out without a content type, because fetch itself has to write the multipart
  // boundary into that header. An empty object is truthy, so `{}` still makes a POST; only a
  // missing body makes a GET.
  const reply = await fetch(`${platform.origin}/prod-api${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { cid: '776229', authorization: token, ...(body && !(body instanceof FormData) && { 'content-type': 'application/json' }) },
    body: body instanceof FormData ? body : body && JSON.stringify(body),
  })
  return reply.json()
}

/**
 * Opens a session directly in the records, without puzzle and SMS. The phone has to belong to a
 * known user.
 */
const tokenOf = (phone: string) => platform.world.organisation.signIn(platform.world.organisation.userByPhone(phone)!).token

/**
 * Reads the true position from the records and answers 3 beside it, so the check has to accept a
 * small deviation. The reply's data is the captcha that an SMS costs.
 */
async function solvePuzzle() {
  const { data: { id } } = await call('/api/vorar/common/puzzle')
  const { x } = platform.world.verification.puzzles.find((puzzle) => puzzle.id === id)!
  return (await call('/api/vorar/common/checkPuzzle', { id, x: x + 3 })).data
}

test('every SMS needs a puzzle of its own, and its code signs in once', async () => {
  const phone = '13800000002'
  const { data: { id } } = await call('/api/vorar/common/puzzle')
  expect((await call('/api/vorar/common/checkPuzzle', { id, x: 0 })).code).toBe(500)

  // Fetches a new puzzle instead of trying the failed one again. The first SMS uses the captcha
  // up, so the same one is refused for the second.
  const captcha = await solvePuzzle()
  expect(await call('/api/vorar/org/sendSmsForLogin', { phone, captcha })).toMatchObject({ code: 200, data: null })
  expect((await call('/api/vorar/org/sendSmsForLogin', { phone, captcha })).msg).toBe('图形验证已失效，请重新验证')

  const code = platform.world.verification.codeFor(phone)
  const { data } = await call('/api/vorar/org/loginBySms', { phone, code })
  expect(data.user).toMatchObject({ phone, companyUser: { companyShortName: '安居房产' } })
  // Searches the whole reply as text, so the string would be found at whatever depth it stood.
  expect(JSON.stringify(data)).not.toContain('tessaro123')
  expect((await call('/api/vorar/org/loginBySms', { phone, code })).msg).toBe('验证码错误')
})

test('an application waits for the manager, who makes the applicant a member', async () => {
  const applicant = tokenOf('13800000004')
  const manager = tokenOf('13800000001')
  const { companyCode, companyId } = platform.world.organisation.companies[1]
  await call('/api/vorar/org/switchCompany', { companyId }, manager)

  await call('/api/vorar/org/submitJoinCompanyApply', { companyCode }, applicant)
  const [application] = (await call('/api/vorar/org/listJoinCompanyApply', {}, applicant)).data
  expect(application).toMatchObject({ approvalStatus: 'INIT', companyName: '杭州优家不动产有限公司' })

  const decision = { id: application.id, approvalStatus: 'PASS', orgId: null, storeId: null, roleId: null }
  expect((await call('/api/agent/orgManager/confirmJoinCompanyApply', decision, manager)).msg).toBe('仅创建人和管理员有权限操作！')
  // The refused call has left the application open, so it is decided in the records instead. After
  // that it can't be cancelled, and the applicant can switch to the company.
  platform.world.applications.decide(application.id, 'PASS')
  expect((await call('/api/agent/org/cancelJoinCompanyApply', { id: application.id }, applicant)).msg).toBe('该申请已处理')
  expect((await call('/api/vorar/org/switchCompany', { companyId }, applicant)).data.companyUser).toMatchObject({ companyId, roleId: '3' })
})

test('an uploaded picture comes back with the store that it was saved with', async () => {
  const token = tokenOf('13800000001')
  const picture = new Uint8Array([137, 80, 78, 71, 1, 2, 3])
  const form = new FormData()
  form.append('file', new Blob([picture], { type: 'image/png' }), 'shop.png')
  const { data: { fileId } } = await call('/api/agent/common/uploadAnonFile', form, `Bearer ${token}`)

  const [village] = platform.world.communities.all
  const store = { storeName: '东环路店', storeAddress: '东环路1号', businessVillageId: village.id, storeIntroPicList: [fileId] }
  // An id that no upload returned has to stop the creation.
  expect((await call('/api/vorar/org/createStore', { ...store, storeIntroPicList: ['1'] }, token)).msg).toBe('图片不存在，请重新上传')
  await call('/api/vorar/org/createStore', store, token)

  const { data: [{ id }] } = await call('/api/agent/orgManager/listStore', { storeName: '东环路' }, token)
  const { data } = await call(`/api/agent/store/getStore?id=${id}`, undefined, token)
  expect(data.businessVillageList).toMatchObject([{ villageName: village.villageName }])
  // Fetched as it stands, without prefix or token, so the address has to be complete.
  const served = await fetch(data.storeIntroPicList[0].fileUrl)
  expect(served.headers.get('content-type')).toBe('image/png')
  expect(new Uint8Array(await served.arrayBuffer())).toEqual(picture)
})
