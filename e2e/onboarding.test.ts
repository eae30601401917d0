/*
 * Follows people from their first sign-in to a company and a store: certification, applications to
 * found or join a company, the entry page, and the editing of a store. The pages are driven as a
 * user would, while the tests play the other side through `platform.world`, approving
 * applications, reading the verification code and comparing what was saved. In the first test the
 * steps build on one another: `founder` and `application` carry the identity through, and the last
 * step needs the company that the earlier ones created.
 */
import type { Page } from '@playwright/test'
import { button, expect, fill, open, saveAndLeave, signedIn, test, turnWheels } from './app'
import { device } from './device'
import { solvePuzzle } from './puzzle'

const NEWCOMER = '13800000005'
/**
 * Shared by the seeded newcomer and by the colleague added later, so `signIn` serves both.
 */
const PASSWORD = 'tessaro123'

/**
 * Drops hidden matches, since Playwright refuses to act on a locator that fits several elements.
 */
const row = (page: Page, text: string) => page.getByText(text, { exact: true }).locator('visible=true')

/**
 * Leaves the page wherever signing in leads, because that differs: someone without a company lands
 * on the join entry, a member goes on to choose a company.
 */
async function signIn(page: Page, phone: string) {
  await fill(page, '请输入账号或手机号', phone)
  await fill(page, '请输入密码', PASSWORD)
  await page.getByText('已阅读并同意').click()
  await button(page, '账号登录').click()
}

/** Enters the only company there is to enter. */
async function enter(page: Page, company: string) {
  await row(page, company).click()
  await expect(page).toHaveURL(/pages\/chat\/index/)
}

test('a newcomer founds a company, opens its first store, and a second one joins', async ({ page, platform, browser }) => {
  const { organisation, applications, verification } = platform.world
  // The world's own object and not a copy, which is why `realName` can be checked on it after the
  // form was sent.
  const founder = organisation.userByPhone(NEWCOMER)!
  await page.goto('/')
  await signIn(page, NEWCOMER)
  await expect(page).toHaveURL(/join-entry/)

  await test.step('certifies their name', async () => {
    await button(page, '去认证').click()
    await fill(page, '请输入您的姓名', '许安')
    await fill(page, '请输入您的身份证号', '11010519491231002X')
    // Seven digits only, so asking for a code must be answered by the message about eleven digits.
    await fill(page, '输入你的手机号', '1380000')
    await page.getByText('获取验证码').click()
    await expect(page.getByText('请输入正确的11位手机号码')).toBeVisible()
    // Inputs are counted from zero here: 2 is the phone number, and 3 further down is the code.
    await page.locator('.form-item input').nth(2).fill(NEWCOMER)
    await page.getByText('获取验证码').click()
    await solvePuzzle(page, platform)
    // The code exists only some time after the puzzle is solved, hence the poll. The wrong code is
    // tried first, then the real one.
    await expect.poll(() => verification.codeFor(NEWCOMER)).toBeTruthy()
    await fill(page, '输入验证码', '000000')
    await button(page, '提交认证').click()
    await expect(page.getByText('验证码错误')).toBeVisible()
    await page.locator('.form-item input').nth(3).fill(verification.codeFor(NEWCOMER)!)
    await button(page, '提交认证').click()
    await expect(page.getByText('已认证')).toBeVisible()
    expect(founder.realName).toBe('许安')
  })

  await test.step('applies for a company; errors and another city keep what was typed', async () => {
    await row(page, '创建公司').click()
    await page.locator('.create:visible').click()
    await expect(page.getByText('请先定位或选择公司所属城市')).toBeVisible()
    await fill(page, '请输入您要搜索的内容', '江苏')
    await row(page, '苏州市').click()
    await fill(page, '请输入公司全称', '苏州许安房产有限公司')
    // Two characters, one short of the minimum of three that the message names; the four
    // characters filled in afterwards pass.
    await fill(page, '输入公司简码', '许安')
    await fill(page, '请输入公司地址', '星海街1号')
    await button(page, '完成').click()
    await expect(page.locator('.form-item', { hasText: '品牌名称' })).toContainText('公司简称不长度不小于3')
    await page.locator('.form-item', { hasText: '品牌名称' }).locator('input').fill('许安房产')
    // Changes the city after the form is filled. The check on `application.form` later expects the
    // typed texts together with the second city's id.
    await page.getByText('重新选择城市').click()
    await row(page, '南京市').click()

    await button(page, '完成').click()
    await expect(page.getByText('请上传营业执照').first()).toBeVisible()
    // The answer has to be in place before the tap that opens the album.
    await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
    await page.getByText('点击上传营业执照片').click()
    // Refuses a single request, so the first press shows the error on the form and the second,
    // with nothing typed again, goes through.
    platform.faults.add({ path: 'createCompany', kind: 'refuse', message: '系统繁忙', times: 1 })
    await button(page, '完成').click()
    await expect(page.getByText('系统繁忙')).toBeVisible()
    await button(page, '完成').click()
    await expect(page).toHaveURL(/join-entry/)
  })

  // Looked up only after the page has returned to the entry, when the application is stored. Later
  // steps use its id and its `companyId`.
  const application = applications.all.find(({ userId }) => userId === founder.id)!
  expect(application.form).toMatchObject({ companyName: '苏州许安房产有限公司', companyShortName: '许安房产', registeredAddress: '星海街1号', cityId: '320100' })

  await test.step('enters it once it is approved', async () => {
    await row(page, '创建申请').click()
    await expect(page.getByText('待审核')).toBeVisible()
    // The approval is made straight in the world while the application's page is open; going back
    // then has to offer the way in.
    applications.decide(application.id, 'PASS')
    await page.getByLabel('返回').locator('visible=true').click()
    await button(page, '进入公司').click()
    await enter(page, '苏州许安房产有限公司')
  })

  await test.step('opens a store with its communities', async () => {
    await open(page, 'pages/launch/create-company/store-info/index')
    await fill(page, '门店名称或公司简称', '总店')
    await fill(page, '门店地坐标位置', '星海街1号')
    await page.getByText('请选择所属区域').click()
    const district = platform.world.places.districtsOf('320100')[2]
    await turnWheels(page, district.name)
    await button(page, '提交').click()
    await expect(page.getByText('请选择主营小区').first()).toBeVisible()
    await page.getByText('设置小区').click()
    const villages = page.locator('.village:visible')
    // Read before anything is picked, from the first and fourth rows. The same two names, in this
    // order, are expected in the form and in the saved store.
    const names = [await villages.nth(0).locator('.name').innerText(), await villages.nth(3).locator('.name').innerText()]
    await villages.nth(0).click()
    await villages.nth(3).click()
    await button(page, '完成(2)').click()
    // An array makes Playwright compare number and order as well; the last entry is the button
    // that shares the class.
    await expect(page.locator('.community')).toHaveText([...names, '设置小区'])
    await saveAndLeave(page, () => button(page, '提交').click())
    const store = organisation.stores.find(({ storeName }) => storeName === '总店')!
    expect([store.companyId, store.areaId]).toEqual([application.companyId, district.id])
    // The store keeps its communities as ids joined by commas, so they are split and turned back
    // into names.
    expect(store.businessVillageId.split(',').map((id) => platform.world.communities.find(id)?.villageName)).toEqual(names)
  })

  await test.step('signs out and in again', async () => {
    await open(page, 'pages/my/settings/index')
    await page.getByText('退出登录').click()
    // The sheet repeats the words of the button that opened it, so the search is confined to the
    // sheet.
    await page.locator('.wd-action-sheet').getByText('退出登录').click()
    await signIn(page, NEWCOMER)
    await enter(page, '苏州许安房产有限公司')
  })

  await test.step('a second newcomer joins by the code of the company', async () => {
    const colleague = organisation.addUser('13800000088', '周青', { password: PASSWORD })
    // A context of its own keeps this sign-in apart from the founder's session.
    const phone = await browser.newContext()
    const theirs = await phone.newPage()
    await theirs.goto('/')
    await signIn(theirs, colleague.phone)
    await row(theirs, '加入公司').click()
    await fill(theirs, '请输入六位数公司编号', '999999')
    await button(theirs, '提交申请').click()
    await expect(theirs.getByText('公司不存在，请检查企业编号')).toBeVisible()
    await theirs.locator('input:visible').fill(organisation.company(application.companyId)!.companyCode)
    await button(theirs, '提交申请').click()
    await expect(theirs.locator('.dialog:visible')).toContainText('苏州许安房产有限公司')
    await button(theirs, '确认').click()
    await expect(theirs.getByText('申请中')).toBeVisible()

    // Takes the newest application, which is the colleague's only because the page has already
    // shown it as pending.
    applications.decide(applications.all.at(-1)!.id, 'PASS')
    await theirs.goto('/#/pages/launch/index')
    await enter(theirs, '苏州许安房产有限公司')
    await phone.close()
  })
})

test('the entry page binds WeChat and takes a new picture; the scanner reads companies only', async ({ page, context, platform }) => {
  const { organisation, files } = platform.world
  const user = organisation.user((await signedIn(context, platform, '13800000002')).userId)!
  // Reads what the app itself keeps of the user, so someone must be signed in, or there is nothing
  // to take `data` from.
  const stored = () => page.evaluate(() => JSON.parse(localStorage.getItem('userInfo')!).data)
  await open(page, 'pages/launch/join-entry/index')
  await row(page, '第三方账号绑定').click()
  await expect(page.getByText('已绑定')).toBeVisible()
  expect((await stored()).isBindWechat).toBe(true)
  expect(user.wechatId).toBeTruthy()

  const before = user.avatar
  await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
  await page.getByLabel('更换头像').click()
  await expect.poll(() => user.avatar).not.toBe(before)
  // The world holds a file id while the app holds an address, so the id is converted. Polled again
  // because the app may store it after the world has changed.
  await expect.poll(async () => (await stored()).avatar).toBe(files.url(user.avatar))

  await row(page, '加入公司').click()
  // A code of type `user` comes first; the dialog and the input are then expected to show the
  // company from the second scan.
  await device(page).answer('scanner.scan', '{"type":"user","info":"1"}')
  await page.getByLabel('扫一扫').click()
  await device(page).answer('scanner.scan', `{"type":"company","info":"${organisation.companies[3].companyCode}"}`)
  await page.getByLabel('扫一扫').click()
  await expect(page.locator('.dialog:visible')).toContainText(organisation.companies[3].companyName)
  await expect(page.locator('input:visible')).toHaveValue(organisation.companies[3].companyCode)
})

test('an application is reminded of, cancelled, and answered only once', async ({ page, context, platform }) => {
  const { applications, organisation } = platform.world
  const { userId } = await signedIn(context, platform, '13800000002')
  const application = applications.join(organisation.user(userId)!, organisation.companies[2])
  const company = organisation.companies[2].companyName
  await open(page, 'pages/launch/join-apply/index')
  await row(page, company).click()
  const status = page.locator('.tag:visible')

  await button(page, '再次发送申请').click()
  await expect(page.getByText('发送成功')).toBeVisible()
  await expect(status).toHaveText('待审核')
  await button(page, '取消申请').click()
  await expect(page.getByText('取消成功')).toBeVisible()
  await expect(status).toHaveText('已取消')
  expect(application.approvalStatus).toBe('CANCEL')
  await button(page, '再次发送申请').click()
  await expect(page.getByText('只有审核中状态才能进行操作')).toBeVisible()

  // Added while the first application's page is open, so the list must load afresh on return to
  // show both this one and the cancelled state.
  const decided = applications.join(organisation.user(userId)!, organisation.companies[4])
  await page.getByLabel('返回').locator('visible=true').click()
  await expect(page.locator('.company-card:visible', { hasText: company })).toContainText('已取消')
  await row(page, organisation.companies[4].companyName).click()
  // Decided behind the back of the open page, which still offers to cancel. The press must be
  // refused and the status brought up to date.
  applications.decide(decided.id, 'REJECT')
  await button(page, '取消申请').click()
  await expect(page.getByText('该申请已处理')).toBeVisible()
  await expect(status).toHaveText('已拒绝')

  await page.getByLabel('返回').locator('visible=true').click()
  await page.locator('.company-card:visible', { hasText: '待通过' }).click()
  await button(page, '接受邀请').click()
  await expect(status).toHaveText('已通过')
  await button(page, '拒绝邀请').click()
  await expect(page.getByText('只有待通过状态才能进行操作')).toBeVisible()
})

test('a store keeps the communities that the picker had no row for', async ({ page, context, platform }) => {
  const { organisation, communities } = platform.world
  const { companyId } = await signedIn(context, platform)
  const store = organisation.stores.find((each) => each.companyId === companyId)!
  const distant = communities.all.at(-1)!
  // Written into the world before the form opens, so the form starts with one community that has
  // to survive the picker.
  store.businessVillageId = distant.id
  await open(page, 'pages/launch/create-company/store-info/index', { id: store.id })
  await expect(page.locator('.community').first()).toHaveText(distant.villageName)
  await expect(page.locator('.form-item', { hasText: '门店电话' }).locator('input')).toHaveValue(store.storePhone)

  await page.getByText('设置小区').click()
  const villages = page.locator('.village:visible')
  // Nine rows and the distant community make ten, the limit, so the tenth row is turned down.
  for (let index = 0; index < 9; index++) await villages.nth(index).click()
  await villages.nth(9).click()
  await expect(page.getByText('最多可选10个')).toBeVisible()
  // A second tap takes a row out again. Rows 1 to 8 go, leaving row 0 and the distant one: two, as
  // the button says.
  for (let index = 1; index < 9; index++) await villages.nth(index).click()
  const near = await villages.first().locator('.name').innerText()
  await button(page, '完成(2)').click()
  await expect(page.locator('.community')).toHaveText([distant.villageName, near, '设置小区'])

  // Loses one save; the second press must send the same communities again without their being
  // picked anew.
  platform.faults.add({ path: 'saveStore', kind: 'drop', times: 1 })
  await button(page, '提交').click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await button(page, '提交').click()
  await expect.poll(() => store.businessVillageId.split(',').map((id) => communities.find(id)?.villageName)).toEqual([distant.villageName, near])
  expect(store.storeIntroPicList).toHaveLength(1)
})

test('a store saved untouched stays as it was; with another address it leaves its place on the map', async ({ context, platform }) => {
  const { organisation, files } = platform.world
  const { companyId } = await signedIn(context, platform)
  const store = organisation.stores.find((each) => each.companyId === companyId)!
  const pictures = Array.from({ length: 10 }, () => files.add('image/svg+xml', '<svg xmlns="http://www.w3.org/2000/svg"/>').fileId)
  Object.assign(store, { storePhone: '0512-66668888 转8', storeLocation: '3楼', storeIntroPicList: pictures })
  // A deep copy, for `store` is the live object: without it the comparison would hold whatever the
  // save had changed.
  const before = structuredClone(store)

  const save = async (address = before.storeAddress) => {
    const page = await context.newPage()
    await open(page, 'pages/workspace/index')
    await open(page, 'pages/launch/create-company/store-info/index', { id: store.id })
    const input = page.locator('.form-item', { hasText: '坐标位置' }).locator('input')
    // Waits until the store has been loaded into the form, so that an empty form is not submitted.
    await expect(input).toHaveValue(before.storeAddress)
    // With the address unchanged the input is left alone, so the first save really is one without
    // any typing.
    if (address !== before.storeAddress) await input.fill(address)
    await button(page, '提交').click()
    await expect(page.getByText('创建成功')).toBeVisible()
    await page.close()
  }
  await save()
  expect(store).toEqual(before)
  await save('狮山路9号')
  expect(store).toEqual({ ...before, storeAddress: '狮山路9号', storePosX: '', storePosY: '' })
})

test('who keeps their position to themselves reads what is missing, and still finds a place for the store', async ({ page, context, platform }) => {
  // Runs before the app's own scripts on each page load, so it has to be registered before the
  // first page is opened.
  await context.addInitScript(() => localStorage.setItem('platform', 'android'))
  await signedIn(context, platform)
  await open(page, 'pages/launch/create-company/location-info/index')
  await device(page).answer('permissions.check', false)
  await device(page).answer('permissions.request', 'refusedForGood')
  const reason = page.getByText('您已经永久拒绝位置权限，请在应用设置中手动打开')
  await row(page, '点击定位').click()
  await expect(reason).toBeVisible()
  // The first message must be gone, or it could pass for the one expected from the second attempt.
  await expect(reason).toBeHidden()
  await open(page, 'pages/launch/create-company/store-info/index')
  await row(page, '选择位置').click()
  await expect(reason).toBeVisible()
  await page.locator('.place-sheet').getByText('确定').click()
  await expect(page.locator('.form-item', { hasText: '坐标位置' }).locator('input')).not.toHaveValue('')
  // With the permission refused, the place came from the sheet: the device was not asked for a
  // position at all.
  expect(await device(page).calls('position.current')).toEqual([])
})
