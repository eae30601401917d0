import { button, dialogButton, expect, field, fill, open, saveAndLeave, signedIn, test } from './app'
import { device } from './device'
import { solvePuzzle } from './puzzle'

const AGENT = '13800000002'
const settings = 'pages/my/settings'

test.beforeEach(async ({ context, platform }) => void (await signedIn(context, platform, AGENT)))

test('a password is changed with the old one, and set anew by a code when it is forgotten', async ({ page, platform }) => {
  const user = platform.world.organisation.userByPhone(AGENT)!
  await open(page, `${settings}/account-security/index`)
  await page.getByText('授权微信').click()
  await expect(page.getByText('已绑定', { exact: true })).toBeVisible()

  await page.getByText('修改密码', { exact: true }).click()
  await fill(page, '输入原密码', 'wrong')
  await fill(page, '请输入新密码', 'first#1')
  await expect(button(page, '确认修改')).toBeEnabled()
  await button(page, '确认修改').click()
  await expect(page.getByText('两次密码不一致,请确认后提交')).toBeVisible()
  await fill(page, '请重新输入新密码', 'first#1')
  await button(page, '确认修改').click()
  await expect(page.getByText('原密码错误')).toBeVisible()
  await page.locator('.password:visible input').first().fill('tessaro123')
  await saveAndLeave(page, () => button(page, '确认修改').click())
  expect(user.password).toBe('first#1')
  // What is remembered for the next sign-in would be refused.
  expect(await device(page).calls('safeStore.forget')).toHaveLength(1)

  await page.getByText('忘记密码', { exact: true }).click()
  await expect(field(page, '请输入手机号')).toHaveValue(AGENT)
  await page.getByText('获取验证码').locator('visible=true').click()
  await solvePuzzle(page, platform)
  await expect(page.getByText('验证码已发送')).toBeVisible()
  await fill(page, '输入验证码', platform.world.verification.codeFor(AGENT)!)
  await button(page, '提交验证').click()
  await fill(page, '输入新密码', 'second#2')
  await fill(page, '再输一次', 'second#2')
  await button(page, '完成').click()
  await expect(page).toHaveURL(/account-security\/index/)
  expect(user.password).toBe('second#2')
  expect(await device(page).calls('safeStore.forget')).toHaveLength(2)
})

test('whoever leaves a company is signed out, also when the platform does not answer to that', async ({ page, platform }) => {
  const { organisation } = platform.world
  const user = organisation.userByPhone(AGENT)!
  const [{ companyId }] = organisation.companiesOf(user.id)
  await open(page, `${settings}/manage-enterprise/index`)
  await page.getByText('苏州安居房产经纪有限公司').click()
  await page.getByText('退出企业', { exact: true }).click()
  platform.faults.add({ path: 'exitCompany', kind: 'drop', times: 1 })
  await button(page, '确定退出').click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  expect(organisation.memberIn(user.id, companyId)).toBeTruthy()

  platform.faults.add({ path: 'logout', kind: 'drop' })
  await button(page, '确定退出').click()
  await expect(page.getByText('忘记密码？')).toBeVisible()
  expect(organisation.memberIn(user.id, companyId)).toBeFalsy()
  expect(await page.evaluate(() => localStorage.getItem('token'))).toBeNull()
})

test('study materials follow search and category, and count who reads and keeps them', async ({ page, platform }) => {
  const material = platform.world.courseware.find(({ title }) => title === '二手房交易税费一览')!
  const { viewCount, downloadCount } = material
  await open(page, 'pages/my/study-materials/index')
  const titles = page.locator('.material .title')
  await expect(titles).toHaveCount(10)
  // The answer to the category left comes last, and is dropped.
  platform.faults.add({ path: 'listCoursewareByPage', kind: 'slow', times: 1 })
  await page.getByText('销售技巧').first().click()
  await page.locator('.tabs').getByText('法律法规').click()
  await expect(titles).toHaveCount(5)
  await page.locator('.tabs').getByText('全部').click()
  await expect(titles).toHaveCount(10)
  await fill(page, '搜索课件标题', '税费')
  await page.locator('.search-field input').press('Enter')
  await expect(titles).toHaveText(['二手房交易税费一览'])

  await titles.click()
  await expect(page.getByText('一、适用对象')).toBeVisible()
  await expect(page).not.toHaveTitle(material.title)
  await device(page).answer('documents.keep', '_doc/uniapp_save/1.pdf')
  await button(page, '下载').last().click()
  await expect(page.getByText('文件已保存至：')).toBeVisible()
  await dialogButton(page, '立即打开').click()
  await expect.poll(() => device(page).calls('documents.open')).toEqual([['_doc/uniapp_save/1.pdf', 'pdf']])
  await page.getByText('详细信息').click()
  await expect(page.locator('.figure .number')).toHaveText([String(viewCount), String(downloadCount + 1)])
  expect(material).toMatchObject({ viewCount: viewCount + 1, downloadCount: downloadCount + 1 })
})
