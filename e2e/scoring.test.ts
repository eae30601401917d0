import type { Page } from '@playwright/test'
import { button, dialogButton, expect, open, signedIn, test } from './app'

const INCLUDED = 'pages/workspace/house-detail2/include'
const RECOMMENDED = 'pages/workspace/house-detail/recommend'

const total = (page: Page) => page.locator('.total:visible')
const standard = (page: Page, title: string) => page.locator('.scoring-item:visible', { hasText: title })
async function choose(page: Page, ...labels: string[]) {
  for (const label of labels) await page.locator('.option:visible', { hasText: label }).click()
}

test('a house is rated by the second standard, and the platform has the score at last', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const { bare } = platform.world.houses.samples
  await open(page, INCLUDED, { id: bare.id })
  await button(page, '房源评分').click()
  // The general standard stands in for one that can't be loaded, and says so.
  platform.faults.add({ path: 'getAutocomplete', kind: 'refuse', message: '系统繁忙', times: 1 })
  await standard(page, '学区房快速评估').click()
  await expect(page.getByText('地段价值')).toBeVisible()
  await page.getByText('点击重试').click()
  await expect(page.getByText('学位确定性')).toBeVisible()

  await choose(page, '仅业主口述', '有学校书面答复', '户口无法按时迁出', '3-6个月', '买方无需贷款', '60-90㎡', '10-20分钟')
  await expect(total(page)).toHaveText('总分：55.5 分')
  await button(page, '重置').click()
  await dialogButton(page, '取消').click()
  await button(page, '评估结果').click()

  await expect(page.locator('.row .score')).toHaveText(['17.5 / 45', '19.5 / 30', '18.5 / 25'])
  await expect(total(page)).toHaveText('综合得分：55.5分')
  await expect(page.locator('.listing-cell:visible')).toContainText('狮山金色家园')

  await context.setOffline(true)
  await button(page, '保存评分结果').click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  await context.setOffline(false)
  await button(page, '保存评分结果').click()
  await expect(page.getByText('提交成功')).toBeVisible()
  expect(bare.score).toBe(55.5)

  // The form is as it was left; another rating has no house.
  await page.goBack()
  await expect(total(page)).toHaveText('总分：55.5 分')
  await choose(page, '户口无法按时迁出')
  await expect(total(page)).toHaveText('总分：68 分')
  await open(page, 'pages/workspace/scoring/list')
  await standard(page, '托管装修房源评分').click()
  await button(page, '评估结果').click()
  await expect(page.locator('.row:visible')).toHaveCount(12)
  await button(page, '保存评分结果').click()
  await expect(page.getByText('未选择房源')).toBeVisible()
  expect(bare.score).toBe(55.5)
})

test('a recommended house gets its score in the company\'s own list', async ({ page, context, platform }) => {
  const { companyId } = await signedIn(context, platform)
  const recommendation = platform.world.recommendations.all.find((each) => each.companies[companyId!])!
  await open(page, RECOMMENDED, { id: recommendation.id })
  await button(page, '房源评分').click()
  await standard(page, '托管装修房源评分').click()
  await choose(page, '省/市重点学区', '接受独家代理')
  await button(page, '评估结果').click()
  await button(page, '保存评分结果').click()
  await expect(page.getByText('提交成功')).toBeVisible()
  expect(recommendation.companies[companyId!].score).toBe(7)
  await page.locator('.listing-cell:visible').click()
  await expect(page).toHaveURL(/house-detail\/recommend/)
})
