import type { Page } from '@playwright/test'
import { button, dialogButton, expect, field, fill, open, saveAndLeave, section, signedIn, test, turnWheels } from './app'
import { device } from './device'
import { saveAtLast, submit } from './forms'
import { rows } from './lists'
import { readSheet } from './spreadsheet'

const photo = '/static/house/house-no-img.png'
const item = (page: Page, label: string) => page.locator('.form-item:visible', { hasText: label }).first()
const cards = (page: Page) => page.locator('.activity-item:visible')
const badge = (page: Page) => page.locator('.badge:visible').first()

test.beforeEach(async ({ context, platform }) => void (await signedIn(context, platform)))

/** Takes a step from the menu of an activity's page. */
async function step(page: Page, title: string, answer?: string) {
  await button(page, '操作').click()
  await page.locator('.sheet:visible').getByText(title, { exact: true }).click()
  if (answer) await dialogButton(page, answer).click()
}

test('an activity lives its whole life', async ({ page, platform }) => {
  const { activities, organisation, houses } = platform.world
  const year = new Date().getFullYear()
  await open(page, 'pages/workspace/activity/list')
  await expect(cards(page).first()).toBeVisible()
  await page.getByText('新增活动').click()

  // Two houses, three prizes, and what is missing is said in the order of the form.
  await submit(page)
  await expect(item(page, '关联房源')).toContainText('请先选择关联房源！')
  await page.getByText('请选择需要绑定的房源').click()
  await rows(page).nth(0).click()
  await rows(page).nth(1).click()
  await button(page, '确定').click()
  await expect(rows(page)).toHaveCount(2)
  await device(page).answer('album.choose', [photo, photo])
  await page.getByText('选择附件图片').click()
  await expect(page.locator('.upload-tiles .done')).toHaveCount(2)
  await submit(page)
  await expect(item(page, '分享次数')).toContainText('请填写活动分享次数、曝光人数、带看次数要求！')
  await fill(page, '请填写需要达成的分享次数', '3')
  await fill(page, '请填写活动说明~', '年初联卖：分享满3次即可抽奖')
  const prizes = page.locator('.form-item:visible', { has: page.locator('.prize') })
  for (const [index, content] of ['平板电脑', '购物卡', '雨伞'].entries()) {
    if (index) await page.getByText('添加奖品').click()
    await fill(prizes.nth(index), '奖励一台', content)
  }
  await prizes.nth(1).getByLabel('增加').click()
  await device(page).answer('album.choose', [photo])
  await prizes.nth(0).getByText('上传图片').click()
  await expect(prizes.nth(0).locator('.done')).toBeVisible()
  await item(page, '开始时间').locator('.fc-value').click()
  await turnWheels(page, `${year + 1}年`)
  await submit(page)
  await expect(item(page, '截止时间')).toContainText('请选择截止时间！')
  await item(page, '截止时间').locator('.fc-value').click()
  await turnWheels(page, `${year + 2}年`)
  await saveAtLast(page, platform, 'saveActivity', '提交成功！')

  const [activity] = activities.all
  expect(activity).toMatchObject({
    joinMinShareNum: 3, joinMinViewNum: 0, isDoubleChance: 1, beginTime: expect.stringMatching(`^${year + 1}-`), settleTime: expect.stringMatching(`^${year + 2}-`),
    prizeList: [{ level: '一等奖', content: '平板电脑', prizeNum: 1 }, { level: '二等奖', content: '购物卡', prizeNum: 2 }, { level: '三等奖', content: '雨伞', prizeNum: 1 }],
  })
  expect(activity.projectIdList.map((id) => houses.find(id).companyId)).toEqual([activity.companyId, activity.companyId])
  expect(activity.bannerFileIdList).toHaveLength(2)

  // Published, started, closed.
  await cards(page).filter({ hasText: '年初联卖' }).click()
  await expect(badge(page)).toHaveText('未发布')
  await step(page, '发布活动', '发布')
  await expect(badge(page)).toHaveText('未开始')
  activities.moveOn(activity)
  const agents = organisation.members.slice(0, 26)
  agents.forEach(({ id }, index) => activities.promote(activity, id, { shareNum: index < 24 ? 3 : 2, viewNum: 10 }))
  await page.reload()
  await expect(badge(page)).toHaveText('进行中')
  await expect(section(page, '活动数据')).toContainText(/26\s*参与经纪人数\s*24\s*已完成人数\s*76\s*已分享次数\s*260\s*已曝光人数/)
  await expect(section(page, '参与经纪人').locator('.person-row')).toHaveCount(6)
  activities.moveOn(activity)
  await page.reload()
  await expect(badge(page)).toHaveText('已截止')

  // The data, after a try that fails.
  platform.faults.add({ path: 'downloadActivityData', kind: 'error', times: 1 })
  await step(page, '下载参与经纪人数据')
  const download = page.waitForEvent('download')
  await dialogButton(page, '重试').click()
  const file = await download
  expect(file.suggestedFilename()).toMatch(/^活动经纪人数据_\d{13}\.xlsx$/)
  const sheet = readSheet(await file.path())
  expect(sheet).toHaveLength(27)
  expect(sheet[0].slice(0, 3)).toEqual(['姓名', '昵称', '手机号'])
  expect(sheet[26].slice(4)).toEqual(['2', '10', '0', '未完成'])

  // The winners.
  await step(page, '上传获奖数据')
  const places = page.locator('.place')
  await expect(places).toHaveCount(4)
  const people = page.locator('.sheet:visible .person')
  await places.nth(0).locator('.wd-button').click()
  await people.nth(19).scrollIntoViewIfNeeded()
  await expect(people).toHaveCount(24)
  await people.nth(23).click()
  const last = organisation.memberRecord(agents[23])
  await expect(places.nth(0)).toContainText(`${last.realName} (${last.phone})`)
  for (const [index, phone] of ['13800000002', '13800000003', '13800000004'].entries()) {
    await places.nth(index + 1).locator('.wd-button').click()
    await field(page, '搜索经纪人姓名或手机号').fill(phone)
    await page.locator('.sheet:visible').getByText('搜索', { exact: true }).click()
    await people.filter({ hasText: phone }).first().click()
    await expect(places.nth(index + 1)).toContainText(phone)
  }
  platform.faults.add({ path: 'submitWinList', kind: 'refuse', message: '名单审核中', times: 1 })
  await submit(page)
  await dialogButton(page, '确定').click()
  await expect(page.getByText('名单审核中')).toBeVisible()
  await submit(page)
  await saveAndLeave(page, () => dialogButton(page, '确定').click())

  await expect(badge(page)).toHaveText('已开奖')
  await expect(section(page, '获奖信息').locator('.name')).toHaveText([`${last.nickname}（一等奖）`, '陈宇（二等奖）', '赵敏（二等奖）', '王磊（三等奖）'])
  expect(activity.winners.map(({ winOrder }) => winOrder)).toEqual([1, 1, 2, 1])
})

test('an activity that is saved without a change stays the same', async ({ page, platform }) => {
  const { underWay } = platform.world.activities.samples
  const before = structuredClone(underWay)
  await open(page, 'pages/workspace/activity/detail', { id: underWay.id })
  await step(page, '编辑活动')
  await expect(page.locator('.prize:visible')).toHaveCount(2)
  await saveAndLeave(page, () => submit(page))
  expect(underWay).toEqual(before)
})

test('the list shows what its search and its tab ask for, also after a colleague has cancelled one', async ({ page, platform }) => {
  const { activities } = platform.world
  await open(page, 'pages/workspace/activity/list')
  const found = page.locator('.activity-item:visible .content')
  await expect(found.first()).toHaveText('春季学区房推广，规则待定。')
  await fill(page, '请输入搜索活动内容', '学区房')
  await page.getByText('搜索', { exact: true }).click()
  await expect(found.nth(1)).toContainText('学区房推广，完成分享')
  await page.locator('.tab-btn').getByText('未发布').click()
  await expect(found).toHaveText(['春季学区房推广，规则待定。'])
  await found.click()
  await expect(badge(page)).toHaveText('未发布')
  activities.cancel(activities.all.find(({ content }) => content === '春季学区房推广，规则待定。')!)
  await page.goBack()
  await expect(page.getByText('暂无列表')).toBeVisible()
  await page.getByLabel('清空').click()
  await page.locator('.tab-btn').getByText('未开始').click()
  await expect(found).toHaveText(['开年第一拍：新上架房源分享接力。'])
})
