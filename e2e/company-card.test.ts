import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { button, dialogButton, expect, field, fill, memberOf, open, otherPhone, saveAndLeave, section, signedIn, test } from './app'
import { device } from './device'
import { untilRepeatable } from './forms'

const FOLDER = 'pages/workspace/company-card'
const CARD = `${FOLDER}/index`
const COLLEAGUE = '13800000002'
const OFFLINE = '后端接口连接异常'

const companyOf = ({ world: { organisation } }: Platform) => organisation.companies[0].companyId
const cardOf = (platform: Platform) => platform.world.companyCards.of(companyOf(platform))
const barButton = (page: Page, label: string) => page.locator(`.bar-button[aria-label="${label}"]:visible`)
const cover = (page: Page) => page.locator('.card-head .cover img')
const choose = (page: Page, action: string) => page.locator('.uni-actionsheet').getByText(action, { exact: true }).click()
/** The user will pick this from the album. */
const offer = (page: Page, picture = '/static/sample/house-1.jpg') => device(page).answer('album.choose', [picture])

/** Cuts the network, tries in vain, and tries again. */
async function tryOffline(page: Page, act: () => Promise<unknown>) {
  await page.context().setOffline(true)
  await act()
  await expect(page.getByText(OFFLINE)).toBeVisible()
  await page.context().setOffline(false)
}

test('a refused cover leaves the old one; an accepted one is shown and shared, and a colleague sees it with the new introduction', async ({ page, context, platform, browser, contextOptions }) => {
  await signedIn(context, platform)
  const card = cardOf(platform)
  const old = card.cover
  await open(page, CARD)
  await expect(cover(page)).toHaveAttribute('src', new RegExp(old))

  await offer(page)
  platform.faults.add({ path: 'uploadCompanyCover', kind: 'refuse', message: '封面未通过审核', times: 1 })
  await page.getByText('轻触更换封面').click()
  await expect(page.getByText('封面未通过审核')).toBeVisible()
  await expect(cover(page)).toHaveAttribute('src', new RegExp(old))
  await page.getByText('轻触更换封面').click()
  await expect.poll(() => card.cover).not.toBe(old)
  await expect(cover(page)).toHaveAttribute('src', new RegExp(card.cover))

  await page.getByLabel('分享名片').click()
  const { companyUserId: sid } = platform.world.organisation.person(memberOf(platform, '13800000001'))!
  await expect.poll(() => device(page).calls('wechat.shareMiniProgram')).toMatchObject([[{
    title: '苏州安居房产经纪有限公司的企业名片', summary: card.companyIntro, path: `packageA/pages/company/companyCard?id=${card.id}&sid=${sid}`,
  }]])

  await page.getByLabel('编辑名片').click()
  await choose(page, '编辑公司介绍')
  const text = field(page, '请完善公司简介~')
  await text.fill('')
  await button(page, '确定修改').click()
  await expect(page.getByText('请输入企业介绍！')).toBeVisible()
  await text.fill('只卖自己看过的房子。')
  await tryOffline(page, () => button(page, '确定修改').click())
  await expect(text).toHaveValue('只卖自己看过的房子。')
  await button(page, '确定修改').click()
  await expect(page.getByText('修改成功！')).toBeVisible()
  await expect(page.locator('.introduction').first()).toHaveText('只卖自己看过的房子。')

  const phone = await otherPhone(browser, contextOptions, platform, COLLEAGUE)
  await open(phone, CARD)
  await expect(cover(phone)).toHaveAttribute('src', new RegExp(card.cover))
  await expect(phone.getByText('只卖自己看过的房子。')).toBeVisible()
  await phone.context().close()
})

test('a case is written through a cut network, shown on the card of a colleague, edited and deleted', async ({ page, context, platform, browser, contextOptions }) => {
  await signedIn(context, platform)
  const { companyCases } = platform.world
  const before = companyCases.all.length
  await open(page, CARD)
  await section(page, '服务与案例').locator('.title').click()
  await barButton(page, '新增').click()

  const save = () => barButton(page, '保存').click()
  await save()
  await expect(page.locator('uni-toast')).toHaveText('请上传封面')
  await offer(page)
  // The picture stays, too, and is sent by another tap.
  platform.faults.add({ path: 'uploadAnonFile', kind: 'drop', times: 1 })
  await page.getByText('上传封面', { exact: true }).last().click()
  await page.getByText('上传失败，点击重试').click()
  await expect(page.getByText('上传失败，点击重试')).toHaveCount(0)
  await fill(page, '一句话描述装修风格特点...', '小户型也有大餐桌')
  await fill(page, '详细介绍装修设计理念', '餐桌兼作书桌。')
  await page.getByText('选择装修风格标签', { exact: true }).click()
  await choose(page, '北欧')
  await fill(page, '请输入小区名称', '湖滨印象')
  await save()
  await expect(page.locator('uni-toast')).toHaveText('请选择户型')
  await page.locator('.fc-value', { hasText: '请选择户型' }).click()
  await page.getByText('1厅', { exact: true }).click()
  await button(page, '确认').click()
  await fill(page, '请输入面积', '52.5')
  await page.getByText('+新增图片').click()
  await page.getByText('图片类型', { exact: true }).click()
  await choose(page, '餐厅')
  await fill(page, '请填写空间设计介绍~', '坐得下八个人')
  await tryOffline(page, save)
  await expect(field(page, '一句话描述装修风格特点...')).toHaveValue('小户型也有大餐桌')
  await saveAndLeave(page, save)
  expect(companyCases.all).toHaveLength(before + 1)
  const [added] = companyCases.all
  expect(added).toMatchObject({
    fitmentLabel: '3', houseRoom: '', houseHall: '1', houseType: '1厅', houseArea: '52.5', companyCaseLayoutList: [{ imgStr: '', imgType: '2', remark: '坐得下八个人' }],
  })

  // Opened and saved untouched, it is what it was.
  const kept = structuredClone(added)
  await page.getByText('小户型也有大餐桌').locator('visible=true').click()
  await button(page, '编辑').click()
  await expect(page.getByText('1厅', { exact: true }).first()).toBeVisible()
  await untilRepeatable(page, 'saveCompanyCase')
  await saveAndLeave(page, save)
  expect(added).toEqual(kept)

  const phone = await otherPhone(browser, contextOptions, platform, COLLEAGUE)
  await open(phone, CARD)
  await phone.getByText('小户型也有大餐桌').click()
  await expect(phone.getByText('#餐厅#')).toBeVisible()

  // Nobody asks for the case again once it is gone.
  const asked: string[] = []
  page.on('request', (request) => request.url().includes('getCompanyCase') && asked.push(request.url()))
  await button(page, '删除').click()
  await saveAndLeave(page, () => dialogButton(page, '确定').click())
  await expect(page.getByText('奶油色系，把北向小三房住得又亮又暖').locator('visible=true')).toBeVisible()
  await expect(page.getByText('小户型也有大餐桌').locator('visible=true')).toHaveCount(0)
  expect(asked).toEqual([])

  // The colleague still has it open: what can't be loaded can't be saved as a second one.
  await button(phone, '编辑').click()
  await expect(phone.getByText('案例不存在或已删除').locator('visible=true').first()).toBeVisible()
  await barButton(phone, '保存').click()
  await phone.waitForTimeout(500)
  expect(companyCases.all).toHaveLength(before)
  await phone.context().close()
})

test('another cover takes the place of a case\'s old one only once it has arrived', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const [edited] = platform.world.companyCases.all
  const old = edited.imgStr
  await open(page, `${FOLDER}/caseEdit`, { id: edited.id })
  const box = page.locator('.large-picture').first()
  await expect(box.locator('img')).toHaveAttribute('src', new RegExp(old))
  await offer(page)
  platform.faults.add({ path: 'uploadAnonFile', kind: 'refuse', message: '图片过大', times: 1 })
  await box.click()
  await expect(page.getByText('图片过大')).toBeVisible()
  await box.getByLabel('删除').click()
  await expect(box.locator('img')).toHaveAttribute('src', new RegExp(old))
  await box.click()
  await expect(box.locator('.veil')).toHaveCount(0)
  await saveAndLeave(page, () => barButton(page, '保存').click())
  expect(edited.imgStr).not.toBe(old)
})

test('members are replaced only after they have loaded, and what was typed outlives a cut network', async ({ page, context, platform, browser, contextOptions }) => {
  await signedIn(context, platform)
  const card = cardOf(platform)
  const before = card.users.length
  const save = () => barButton(page, '保存').click()
  platform.faults.add({ path: 'listCompanyCardUser', kind: 'drop', times: 1 })
  await open(page, `${FOLDER}/member`)
  await expect(page.getByText('加载失败，点击重试')).toBeVisible()
  await save()
  await expect(page.locator('.member-fields')).toHaveCount(before)
  expect(card.users).toHaveLength(before)

  const add = async (name?: string) => {
    await page.getByText('添加成员').click()
    if (name) await page.locator('.colleague', { hasText: name }).click()
    await button(page, '确定').click()
    await expect(page).toHaveURL(/member/)
  }
  await add()
  await add('陈宇')
  await expect(page.getByText('该成员已添加！')).toBeVisible()
  await expect(page.locator('.member-fields')).toHaveCount(before)
  const newcomer = platform.world.organisation.membersOf(companyOf(platform)).map(({ id }) => platform.world.organisation.person(id)!)
    .find(({ companyUserId }) => !card.users.some((each) => each.companyUserId === companyUserId))!
  await add(newcomer.realName)
  const row = page.locator('.member-fields').last()
  await expect(row).toContainText(newcomer.nickname)
  await fill(row, '请输入成员角色', '夜班顾问')
  await tryOffline(page, save)
  await expect(field(row, '请输入成员角色')).toHaveValue('夜班顾问')
  await save()
  await expect(page.getByText('修改成功！')).toBeVisible()
  expect(card.users).toHaveLength(before + 1)

  const phone = await otherPhone(browser, contextOptions, platform, COLLEAGUE)
  await open(phone, CARD)
  await expect(phone.locator('.team-row').last()).toContainText(`${newcomer.realName}夜班顾问`)
  await phone.context().close()
})
