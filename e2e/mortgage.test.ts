import type { Page } from '@playwright/test'
import { button, expect, open, signedIn, test } from './app'

const input = (page: Page, label: string) => page.locator('.form-item:visible', { hasText: label }).locator('input')
const type = async (page: Page, label: string, text: string) => {
  await input(page, label).fill(text)
  await input(page, label).blur()
}
const tab = (page: Page, name: string) => page.locator('.tab:visible', { hasText: name })
const months = (page: Page) => page.locator('.month:visible')

test('an agent works out what a loan costs a month', async ({ context, page, platform }) => {
  await signedIn(context, platform)
  await open(page, 'pages/workspace/mortgage-calculator/index')
  await button(page, '开始计算').click()
  await expect(page.getByText('必须输入贷款金额')).toBeVisible()

  await type(page, '商贷金额', '100')
  await button(page, '开始计算').click()
  await expect(page.locator('.payment')).toHaveText('4688.08元')
  await expect(page.locator('.uni-page-head__title:visible')).toHaveText('商业贷款')
  await expect(months(page).first()).toHaveText('14688.081479.753208.33998520.25')
  await tab(page, '等额本金').click()
  await expect(page.locator('.card')).toContainText('5986.11元每月递减约8.91元100万贷款总额57.91万利息总额30年贷款年限')
  await page.mouse.wheel(0, 30_000)
  await expect(months(page).last()).toContainText(/^360.*0\.00$/)

  await page.goBack()
  await expect(input(page, '商贷金额')).toHaveValue('100')
  await type(page, '商贷利率', '')
  await button(page, '开始计算').click()
  await expect(page.locator('.payment:visible')).toHaveText('2777.78元')
  await page.goBack()

  await tab(page, '组合贷款').click()
  await type(page, '贷款总额', '400')
  await type(page, '公积金金额', '300')
  await expect(page.getByText('目前苏州公积金贷款总额度不超过225万')).toBeVisible()
  await expect(input(page, '公积金金额')).toHaveValue('225')
  await expect(input(page, '商贷金额')).toHaveValue('175')
  await button(page, '开始计算').click()
  await expect(page.locator('.card:visible')).toContainText('400万贷款总额')
  await expect(page.locator('.head:visible')).toHaveText('期数总还款金额商贷还款公积金还款')

  // The parts make up what the house's price says, whichever of them were there.
  await page.goBack()
  await page.getByText('按房屋总价').click()
  for (const [price, total, fund, commercial] of [['400', '260', '225', '35'], ['200', '130', '130', '']]) {
    await type(page, '房屋总价', price)
    await expect(input(page, '贷款总额')).toHaveValue(total)
    await expect(input(page, '公积金金额')).toHaveValue(fund)
    await expect(input(page, '商贷金额')).toHaveValue(commercial)
  }
  await type(page, '商贷金额', '130')
  await type(page, '房屋总价', '100')
  await expect(input(page, '商贷金额')).toHaveValue('65')
})
