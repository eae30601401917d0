/*
 * Takes smart locks through their life in the app: finding, naming, binding to a house, opening,
 * passcodes, fingerprints, wifi and removal. Three sides hold state, namely the page, the lock's
 * own memory in local storage and the platform's world, and the tests compare them after each
 * operation. Many cases break one side on purpose, with a platform fault or a device answer, and
 * check that the others don't drift apart. Where the app waits for long, the page clock is
 * replaced and moved forward. Objects taken from the world are live, so a test can also change
 * them to play a colleague.
 */
import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { button, dialogButton, expect, field, fill, memberOf, open, otherPhone, signedIn, test } from './app'
import { device } from './device'
import { untilRepeatable } from './forms'

const AGENT = '13800000002'
/**
 * The world has no lock with this address until a test adds it, which is why the tests look it up
 * only afterwards.
 */
const NEW_LOCK = 'C4:7A:10:2B:5E:01'

test.beforeEach(async ({ page, platform }) => void (await signedIn(page.context(), platform)))

const row = (page: Page, title: string) => page.locator('.cell:visible', { hasText: title })
const item = (page: Page, name: string) => page.locator('.lock-item:visible', { hasText: name })
const back = (page: Page) => page.locator('.uni-page-head-btn:visible').first().click()
const confirm = (page: Page, text = '确定') => dialogButton(page, text).click()

/** What the lock itself knows. */
const memoryOf = (page: Page, lockMac: string) =>
  page.evaluate((mac) => JSON.parse(localStorage.getItem('tessaroLocks') ?? '{}')[mac] ?? {}, lockMac)

/**
 * Returns the line of the lock without tapping it, so that a test can prepare a fault first or tap
 * the same line twice.
 */
async function findNewLock(page: Page) {
  await open(page, 'pages/lock/lockList')
  await button(page, '添加').click()
  await row(page, '蓝牙发现').click()
  return page.locator('.lock', { hasText: '智能门锁 M2-01' })
}

test('a lock found nearby gets a name, a house and a network, opens from the door and from afar, and tells who came in', async ({ page, platform, browser, contextOptions }) => {
  const { locks, houses } = platform.world
  await (await findNewLock(page)).click()
  await expect(page.getByText('添加成功，请命名')).toBeVisible()
  await page.locator('.wd-popup input').fill('星湖花园大门')
  await button(page, '确认').click()
  await item(page, '星湖花园大门').click()
  // This is the platform's own object and not a copy, so the checks on it further down see what
  // later requests have changed.
  const lock = locks.all.find(({ lockMac }) => lockMac === NEW_LOCK)!

  await row(page, '请选择需要绑定的房源').click()
  const house = page.locator('.listing-cell:visible').first()
  await house.click()
  await confirm(page)
  await expect(page.getByText('解除绑定')).toBeVisible()
  // The comparison is by identity: exactly one house may hold this lock.
  expect(houses.all.filter((each) => each.lock === lock)).toHaveLength(1)

  await button(page, '蓝牙开锁').click()
  await expect(page.getByText('操作成功')).toBeVisible()
  await button(page, '远程开锁').click()
  // Opening from afar needs the lock's network, which is set up only in the next steps. Bluetooth
  // has worked without it.
  await expect(page.getByText('锁不在线')).toBeVisible()

  await page.getByText('配置WIFI').click()
  await row(page, 'WIFI名称').click()
  await row(page, 'WIFI名称').click()
  await page.getByText('Tessaro-2.4G').click()
  await fill(page, '请输入内容wifi密码', 'wrong')
  await button(page, '连接').click()
  await expect(page.getByText('WiFi配置失败')).toBeVisible()
  // A wrong password must leave no trace on the platform, neither the flag nor the name of the
  // network.
  expect(lock).toMatchObject({ wifiFlag: 0, networkName: '' })
  await page.locator('.password input').fill('correct')
  await button(page, '连接').click()
  await expect(page.getByText('WiFi配置并保存成功')).toBeVisible()
  await expect(row(page, '链接状态')).toContainText('在线')
  await back(page)
  await button(page, '远程开锁').click()
  await expect(page.getByText('操作成功')).toBeVisible()
  await page.getByText('锁名称：').click()
  await page.locator('.wd-popup:visible input').fill('大门')
  await untilRepeatable(page, 'saveLock')
  await button(page, '确认').click()
  await expect(page.getByText('锁名称：大门')).toBeVisible()

  // A guest types the passcode of the shop at the door.
  await device(page).emit('lock.opened', { lockMac: NEW_LOCK, by: 'passcode', credential: '8888' })
  await page.getByText('操作记录').click()
  await expect(page.locator('.record', { hasText: '密码开锁' })).toBeVisible()
  const agent = await otherPhone(browser, contextOptions, platform, AGENT)
  await open(agent, 'pages/lock/function/history', { lockId: lock.id })
  // Three records fit the opening by Bluetooth, the remote one that succeeded and the passcode at
  // the door. The remote attempt while the lock was offline adds none.
  await expect(agent.locator('.record')).toHaveCount(3)
  await expect(agent.locator('.record', { hasText: 'APP开锁' })).toContainText('林晓')
  await agent.context().close()
})

test('a passcode for the afternoon goes out with house and hours, and is gone after its deletion', async ({ page, platform }) => {
  const { complete } = platform.world.houses.samples
  await open(page, 'pages/workspace/house-detail2/received', { id: complete.id })
  await page.locator('.bar-entry:visible', { hasText: '更多' }).click()
  await page.getByText('动态密码').click()
  await page.getByText('限时密码').click()
  await button(page, '生成密码').click()
  await fill(page, '推荐输入开锁人姓名', '周先生下午看房')
  // Switches the kind there and back. The name typed before must survive this, as the passcode is
  // looked up by it later.
  for (const kind of ['永久密码', '限时密码']) await page.getByText(kind).locator('visible=true').click()
  // The day 24 hours from now. The Swedish locale writes it as year-month-day, the form expected
  // in the text.
  const day = new Date(Date.now() + 86_400_000).toLocaleDateString('sv')
  await button(page, '生成密码').click()
  const text = page.locator('.wd-popup:visible .text')
  await expect(text).toContainText('房源地址：狮山星湖花园-8幢1单元1602室')
  await expect(text).toContainText(day)
  // The passcode just made stands first among the keys of the platform. Its number is kept to
  // prove later that the key is gone.
  const { number } = platform.world.lockKeys.all[0]
  await expect(text).toContainText(`开锁密码： ${number}`)
  await page.getByText('复制密码').click()
  await expect(page.getByText('复制成功')).toBeVisible()

  await back(page)
  const passcode = page.locator('.password-item:visible', { hasText: '周先生下午看房' })
  await passcode.click()
  await button(page, '删除').click()
  await confirm(page, '删除')
  await expect(page.locator('.password-item:visible')).toHaveCount(1)
  await expect(passcode).toHaveCount(0)
  expect(platform.world.lockKeys.all.some((each) => each.number === number)).toBe(false)
})

test('each passcode bears the name that was typed for it', async ({ page, platform }) => {
  await open(page, 'pages/lock/function/password', { lockId: platform.world.houses.samples.complete.lock!.id })
  const name = field(page, '请输入开锁人姓名')
  const choose = (kind: string) => page.getByText(kind).locator('visible=true').click()
  await name.fill('周先生')
  await choose('永久密码')
  // Before a passcode is made, the name stays through a change of kind. Once one has been made,
  // the field is empty for the next.
  await expect(name).toHaveValue('周先生')
  await choose('一次性密码')
  await button(page, '获取密码').click()
  await page.getByLabel('关闭').click()
  await choose('永久密码')
  await expect(name).toHaveValue('')
})

test('the page of a lock that was replaced takes no other one off the house', async ({ page, platform }) => {
  const { locks, houses: { samples: { complete } } } = platform.world
  // Kept for comparison, since the binding below replaces the lock of the house.
  const first = complete.lock!
  const unbind = page.getByText('解除绑定')
  await open(page, 'pages/lock/lockDetail', { id: first.id })
  await page.locator('.listing-cell:visible').click()
  await page.locator('.bar-entry:visible', { hasText: '更多' }).click()
  await page.getByText('配置门锁').click()
  await page.locator('.lock-item:visible').last().click()
  // What its maker tells of the first lock comes when the user is at work on the second.
  platform.faults.add({ path: 'getLockDetail', kind: 'slow', delay: 3000, times: 1 })
  // The wait is set up before the tap that causes the slow request, and awaited only when the user
  // is two pages further on.
  const told = page.waitForResponse(/getLockDetail/)
  await confirm(page)
  await expect(page.getByText('添加成功')).toBeVisible()
  const second = complete.lock
  expect(second).not.toBe(first)
  await page.locator('.bar-entry:visible', { hasText: '更多' }).click()
  await page.getByText('动态密码').click()
  await expect(button(page, '生成密码')).toBeVisible()
  await told
  // Leaves the app a moment to react to the late reply. The button must still be there, so the
  // reply has not led the user away from the page of the second lock.
  await page.waitForTimeout(200)
  await expect(button(page, '生成密码')).toBeVisible()
  await back(page)
  await back(page)
  // Two steps back lies the page of the first lock, which now has to offer a binding instead of
  // the house it has lost.
  await expect(row(page, '请选择需要绑定的房源')).toBeVisible()

  // A colleague puts the first one back, and then the second.
  complete.lock = first
  await page.reload()
  await unbind.waitFor()
  // The page was loaded with the first lock bound and knows nothing of this change. Its unbinding
  // must be turned down, or it would take the second lock off the house.
  complete.lock = second
  await unbind.click()
  await confirm(page)
  await expect(page.getByText('门锁绑定已变更')).toBeVisible()
  await expect(unbind).toBeHidden()
  expect(locks.houseOf(second!)).toBe(complete)
})

/** Breaks the network off just after the lock has done its part. */
async function cutAfterLock(page: Page, platform: Platform, path: string, act: () => Promise<unknown>) {
  platform.faults.add({ path, kind: 'drop', times: 1 })
  await act()
  await expect(page.getByText('平台尚未保存')).toBeVisible()
}

test('what the lock has accepted while the network broke off is recorded with one more tap', async ({ page, platform }) => {
  const { locks, lockKeys } = platform.world
  const found = await findNewLock(page)
  await cutAfterLock(page, platform, 'saveLock', () => found.click())
  // Without a record on the platform there is nothing to name yet, so the prompt has to wait for
  // the second tap.
  await expect(page.getByText('添加成功，请命名')).toHaveCount(0)
  await found.click()
  await expect(page.getByText('添加成功，请命名')).toBeVisible()
  // A function, as the list has to be read anew at each call.
  const own = () => locks.all.filter(({ lockMac }) => lockMac === NEW_LOCK)
  expect(own()).toHaveLength(1)
  const [{ id: lockId }] = own()
  // The version is still 1, so the second tap has only recorded the lock and not set it up again.
  expect((await memoryOf(page, NEW_LOCK)).version).toBe(1)

  await open(page, 'pages/lock/password/password-list', { lockId })
  await page.getByText('永久密码').click()
  await button(page, '生成密码').click()
  await fill(page, '推荐输入开锁人姓名', '门店')
  // Three digits are one too few for the range of 4 to 9, so this must be turned down with a
  // message.
  await fill(page, '请设置4-9位密码', '123')
  await button(page, '生成密码').click()
  await expect(page.getByText('请输入4-9位密码')).toBeVisible()
  await page.locator('.fields input').last().fill('1357')
  await cutAfterLock(page, platform, 'generatePwd', () => button(page, '生成密码').click())
  // Leaving asks first.
  await back(page)
  await confirm(page, '取消')
  // The lock already holds the passcode. The second tap may only record it, which is why the
  // lock's memory and the platform must both list 1357 exactly once.
  await button(page, '生成密码').click()
  await expect(page.locator('.wd-popup:visible .digits')).toHaveText('1357')
  expect((await memoryOf(page, NEW_LOCK)).passcodes).toEqual(['1357'])
  expect(lockKeys.all.filter((each) => each.lockId === lockId).map(({ number }) => number)).toEqual(['1357'])

  await open(page, 'pages/lock/fingerprint/fingerprintList', { lockId })
  await button(page, '添加指纹').click()
  await fill(page, '请输入指纹名称', '食指')
  await cutAfterLock(page, platform, 'addFingerprint', () => button(page, '确认').click())
  await button(page, '确认').click()
  const finger = row(page, '食指')
  await expect(finger).toBeVisible()
  const { credentials } = await memoryOf(page, NEW_LOCK)
  // The number on the platform has to be the one the lock gave to the finger, or a later deletion
  // would miss it.
  expect(credentials.fingerprint).toEqual([lockKeys.all.find(({ kind }) => kind === 'fingerprint')!.number])

  await finger.click()
  platform.faults.add({ path: 'delFingerprint', kind: 'drop', times: 1 })
  await button(page, '删除').click()
  await confirm(page, '删除')
  await button(page, '重试删除').click()
  await expect(page.getByText('暂无列表')).toBeVisible()
  expect((await memoryOf(page, NEW_LOCK)).credentials.fingerprint).toEqual([])
  // The passcode from before is the one key left, so the deletion has taken nothing but the
  // fingerprint.
  expect(lockKeys.all.filter((each) => each.lockId === lockId)).toHaveLength(1)
})

test('a lock that is being added when its page is left is on record in the end, and the search for others is over', async ({ page, platform }) => {
  const added = () => platform.world.locks.all.filter(({ lockMac }) => lockMac === NEW_LOCK)
  const found = await findNewLock(page)
  // The lock takes 800 ms to answer, which leaves time to go back while it is still being added.
  await device(page).answer('lock.reach', 800)
  // The first attempt to save is refused, so the record checked below can only come from a further
  // one, made without the page.
  platform.faults.add({ path: 'saveLock', kind: 'refuse', message: '系统繁忙', times: 1 })
  await found.click()
  await expect(page.getByText('添加中')).toBeVisible()
  await page.goBack()
  await expect(item(page, '智能门锁 M2-01')).toBeVisible()
  expect(added()).toMatchObject([{ lockData: `data of ${NEW_LOCK} #1`, customName: '智能门锁 M2-01' }])
  // A single start of the scan: leaving the page while the lock was being added has not set off
  // another search.
  expect(await device(page).calls('lock.startScanLock')).toHaveLength(1)
})

test('a removal that the platform has missed is sent until it is taken, unless the lock has been added again', async ({ page, platform }) => {
  const own = () => platform.world.locks.all.filter(({ lockMac }) => lockMac === NEW_LOCK)
  const listed = item(page, '智能门锁 M2-01')
  const add = async () => {
    await button(page, '添加').click()
    await row(page, '蓝牙发现').click()
    // The app refuses a second change of a lock for so long.
    await page.clock.fastForward(2000)
    await page.locator('.lock', { hasText: '智能门锁 M2-01' }).click()
    await expect(page.getByText('添加成功，请命名')).toBeVisible()
    await button(page, '确认').click()
    await expect(listed).toBeVisible()
  }
  const removeInVain = async () => {
    // With no number of times given, the fault holds for every attempt until the faults are
    // cleared.
    platform.faults.add({ path: 'delLock', kind: 'drop' })
    await listed.click()
    await page.getByText('门锁设置').click()
    await button(page, '解绑门锁').click()
    await confirm(page)
    await expect(page.getByText('平台尚未移除')).toBeVisible()
    await back(page)
    // Leaving has to be confirmed while the removal is still owed to the platform. The way then
    // leads over the page of the lock back to the list.
    await confirm(page, '离开')
    await expect(page).toHaveURL(/lockDetail/)
    await back(page)
  }
  /** The line is back, and no pause between two tries is longer. */
  const reconnect = async () => {
    platform.faults.clear()
    await page.clock.fastForward(31_000)
  }
  // The clock has to be replaced before the app starts, so that the pauses between its attempts
  // run on it.
  await page.clock.install()
  await open(page, 'pages/lock/lockList')
  await add()
  await removeInVain()
  await reconnect()
  await expect(listed).toBeHidden()
  expect(own()).toEqual([])

  await add()
  await removeInVain()
  // The platform still owes the removal of the former pairing at this point. When the line is
  // back, that removal must not hit the new one.
  await add()
  await reconnect()
  await listed.click()
  await expect(page.getByText('锁编号')).toBeVisible()
  // The number fits a count that goes up with each adding and each removal: added 1, removed 2,
  // added 3, removed 4, added 5. So the record belongs to the latest pairing.
  expect(own()).toMatchObject([{ lockData: `data of ${NEW_LOCK} #5` }])
})

test('what the lock maker says against a lock is asked on its own page alone', async ({ page, platform }) => {
  const { customName } = platform.world.locks.all.find(({ isTakenOver }) => isTakenOver)!
  const question = page.getByText('此锁被其他人换绑')
  /** Goes on before the lock maker has answered, and waits for that. */
  const goOn = async (go: () => Promise<void>) => {
    platform.faults.add({ path: 'getLockDetail', kind: 'slow', delay: 1500, times: 1 })
    // Set up before the tap on the lock, as that tap sends the request.
    const told = page.waitForResponse(/getLockDetail/)
    await item(page, customName).click()
    await expect(page.getByText('锁编号')).toBeVisible()
    await go()
    await told
    await page.waitForTimeout(200)
    await expect(question).toBeHidden()
  }
  await open(page, 'pages/lock/lockList')
  await goOn(() => page.getByText('操作记录').click())
  await back(page)
  // The question was held back while the history lay above and shows up now that the lock's own
  // page is in front again.
  await expect(question).toBeVisible()
  await confirm(page, '返回')
  await expect(page).toHaveURL(/lockList/)
  // Here the user is back on the list before the answer comes, so the question must not appear at
  // all.
  await goOn(() => back(page))
})

/** What the platform keeps of a lock. Its battery is read whenever it is near. */
const recordsOf = ({ world: { locks, lockKeys } }: Platform, lockId: string) => {
  // Single values are picked out because the lock is a live object. Kept as it is, it would change
  // along with the world, and a comparison of before and after would always succeed.
  const { lockData, networkName, powerSavingMode } = locks.all.find(({ id }) => id === lockId)!
  return [locks.all.length, lockData, networkName, powerSavingMode, lockKeys.all.map(({ number }) => number)]
}

test('a lock out of reach ends each operation with its message, and changes nothing', async ({ page, platform }) => {
  const lockId = platform.world.houses.samples.complete.lock!.id
  await page.clock.install()
  // The pause runs in real time and lets the operation reach the lock. Then 31 seconds pass at
  // once on the page's clock, so that the app gives up and shows its message.
  const silent = async (message: string) => {
    await page.waitForTimeout(200)
    await page.clock.fastForward(31_000)
    await expect(page.getByText(message)).toBeVisible()
  }
  const start = async (route: string, query: object = { lockId }) => {
    await open(page, route, query as Record<string, string>)
    // The reload gives each operation a fresh start, without messages or state of the one before.
    // Only then does the lock fall silent.
    await page.reload()
    await device(page).answer('lock.reach', 'none')
  }
  const before = recordsOf(platform, lockId)

  await start('pages/lock/lockDetail', { id: lockId })
  await button(page, '蓝牙开锁').click()
  await silent('连接超时')
  // An opening that got no answer must not show the door as open.
  await expect(page.getByText('门锁已关')).toBeVisible()

  await page.getByText('开启远程').click()
  await silent('未能读取门锁状态')

  await start('pages/lock/function/setting')
  await button(page, '解绑门锁').click()
  await confirm(page)
  await silent('删除失败')

  await start('pages/lock/password/password-add', { lockId, currentTab: 2 })
  await fill(page, '请设置4-9位密码', '1357')
  await button(page, '生成密码').click()
  await silent('连接超时')
  // What was typed stays in the field, ready for another try.
  await expect(page.locator('.fields input').last()).toHaveValue('1357')

  await start('pages/lock/fingerprint/fingerprint-add')
  await fill(page, '请输入指纹名称', '食指')
  await button(page, '确认').click()
  await silent('添加失败!')

  await start('pages/lock/password/password-list')
  await page.locator('.password-item').first().click()
  await button(page, '删除').click()
  await confirm(page, '删除')
  await silent('删除失败')

  await start('pages/lock/function/setting/configWifi/wifiSetting')
  await row(page, 'WIFI名称').click()
  await silent('蓝牙连接超时,请重试')
  // One comparison at the end covers all seven operations above, as any change left behind by one
  // of them would still be there.
  expect(recordsOf(platform, lockId)).toEqual(before)
})

test('a lock that refuses says what has failed', async ({ page, platform }) => {
  await open(page, 'pages/lock/function/setting', { lockId: platform.world.houses.samples.complete.lock!.id })
  // Here the lock answers at once with an error, in contrast to a silent one, so no clock is
  // needed. The code 10 has to turn up in the message.
  await device(page).answer('lock.resetLock', { fail: 'failed', code: 10 })
  await button(page, '解绑门锁').click()
  await confirm(page)
  await expect(page.getByText('删除失败 10', { exact: true })).toBeVisible()
})

test('who is made an administrator while the app is open is refused no longer', async ({ platform, browser, contextOptions }) => {
  const { organisation, houses, locks } = platform.world
  // The id is taken now, since the lock is to vanish from the world at the end.
  const { id: lockId } = houses.samples.complete.lock!
  const agent = await otherPhone(browser, contextOptions, platform, AGENT)
  await open(agent, 'pages/lock/function/setting', { lockId })
  const remove = () => row(agent, '门锁强制移除').click()
  await remove()
  await expect(agent.getByText('只有管理员才能操作')).toBeVisible()
  // The role changes on the platform only. The agent's app stays open and isn't reloaded, so it
  // has to find out by itself.
  organisation.member(memberOf(platform, AGENT))!.roleId = '9'
  // The app may need a moment to learn of the new role, so the tap is repeated along with the
  // check. The short inner wait of 500 ms leaves room for several tries within the 5 seconds.
  await expect(async () => {
    await remove()
    await expect(dialogButton(agent, '确定')).toBeVisible({ timeout: 500 })
  }).toPass({ timeout: 5000 })
  await confirm(agent)
  // The removal reaches the platform some time after the tap, hence the poll.
  await expect.poll(() => locks.all.some(({ id }) => id === lockId)).toBe(false)
})
