import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { button, dialogButton, expect, open, otherPhone, signedIn, test } from './app'
import { device } from './device'

const back = (page: Page) => page.goBack()

/** An approved deal that has no electronic contract yet, with what it is made from. */
function newContract({ world: { deals, esignContracts, esignTemplates, organisation } }: Platform) {
  const [{ companyId }] = organisation.companies
  const [founder] = organisation.membersOf(companyId)
  const deal = deals.all.find((each) => each.companyId === companyId && each.status === 'REVIEWED' && esignContracts.summary(each.id).status === 'NONE')!
  const template = esignTemplates.all.find((each) => each.companyId === companyId && each.status === 'ENABLED' && each.bizType === 'TRANSACTION')!
  return { companyId, create: () => esignContracts.create(founder, { transactionId: deal.id, templateId: template.id }) }
}

test('a contract is revoked once, and a link that WeChat does not take is copied', async ({ page, platform, browser, contextOptions }) => {
  await signedIn(page.context(), platform)
  const contract = newContract(platform).create()
  const zhao = await otherPhone(browser, contextOptions, platform, '13800000003')
  for (const phone of [page, zhao]) await open(phone, 'pages/workspace/deal-manage/esign-contract', { contractId: contract.id })
  await device(page).answer('wechat.shareWebPage', { fail: 'unavailable' })
  await page.locator('.wd-button', { hasText: '分享' }).first().click()
  await page.getByText('微信发给对方').click()
  await dialogButton(page, '复制链接').click()
  await expect(page.getByText('链接已复制')).toBeVisible()

  platform.faults.add({ path: 'contract/revoke', kind: 'drop', times: 1 })
  await button(page, '作废当前合同').click()
  await dialogButton(page, '确认作废').click()
  await expect(page.getByText('后端接口连接异常')).toBeVisible()
  expect(contract.status).toBe('SIGNING')
  await button(page, '作废当前合同').click()
  await dialogButton(page, '确认作废').click()
  await expect(page.getByText('已作废').first()).toBeVisible()
  // Who was too late sees so, and isn't offered it again.
  await button(zhao, '作废当前合同').click()
  await dialogButton(zhao, '确认作废').click()
  for (const phone of [page, zhao]) {
    await expect(phone.locator('.signer-row .wd-button')).toHaveCount(0)
    await expect(button(phone, '作废当前合同')).toHaveCount(0)
  }
  await zhao.context().close()
})

test('a seal asked for before the company is authorised is made once, on return', async ({ page, platform }) => {
  const { organisation, esignSeals } = platform.world
  const [founder] = organisation.membersOf(organisation.companies[1].companyId)
  await signedIn(page.context(), platform, organisation.user(founder.userId)!.phone)
  await open(page, 'pages/workspace/esign-manage/seal/list')
  await expect(page.getByText('暂无印章，请先生成或上传')).toBeVisible()
  await button(page, '生成印章').click()
  await page.locator('.sheet:visible input').first().fill('财务专用章')
  await page.getByText('蓝', { exact: true }).click()

  const ask = async () => {
    await button(page, '确认生成').click()
    await dialogButton(page, '去认证').click()
    await expect(page.frameLocator('iframe').getByText('确认认证')).toBeVisible()
  }
  await ask()
  await back(page)
  await expect(page.getByText('认证尚未完成，请完成后再试')).toBeVisible()
  await button(page, '生成印章').click()
  await ask()
  await page.frameLocator('iframe').getByText('确认认证').click()
  await expect(page.frameLocator('iframe').getByText('认证已完成')).toBeVisible()
  // The way back leads through a tunnel.
  platform.faults.add({ path: 'company/authUrl', kind: 'drop', times: 1 })
  await back(page)
  await expect(page.getByText('生成成功')).toBeVisible()
  await expect(page.locator('.seal-card')).toHaveCount(1)
  expect(esignSeals.list(founder)).toMatchObject([{ sealName: '财务专用章', isDefault: 1, art: { colour: [31, 79, 191] } }])

  await device(page).answer('album.choose', ['/static/share/logo2.png'])
  await button(page, '上传印章图').click()
  await button(page, '确认上传').click()
  await expect(page.getByText('请完善上传信息')).toBeVisible()
  await page.getByText('点击选择透明底 PNG').click()
  await expect(page.locator('.upload-tiles .done')).toBeVisible()
  await button(page, '确认上传').click()
  await expect(page.locator('.seal-card')).toHaveCount(2)
  await page.locator('.seal-card', { hasText: '财务专用章' }).getByText('设为默认').click()
  await expect(page.locator('.seal-card', { hasText: '合同专用章' }).getByText('设为默认')).toBeVisible()
})

test('when the quota has run out, a package is ordered and paid, and the next contract can be made', async ({ page, platform }) => {
  const { esignQuota } = platform.world
  await signedIn(page.context(), platform)
  const { companyId, create } = newContract(platform)
  while (esignQuota.of(companyId).remainQuantity) esignQuota.use(companyId)
  expect(create).toThrow('合同份数不足，请先购买')

  await open(page, 'pages/workspace/esign-manage/index')
  await expect(page.locator('.quota .left')).toHaveText('0 份')
  await page.getByText('购买', { exact: true }).click()
  await page.getByLabel('增加').click()
  await page.getByLabel('增加').click()
  await expect(page.getByText('¥148.50')).toBeVisible()
  await button(page, '立即支付').click()
  await expect(page.locator('.uni-modal')).toContainText('应付金额：¥148.5')
  await dialogButton(page, '我知道了').click()
  await expect(async () => {
    await button(page, '立即支付').click()
    await dialogButton(page, '去处理').click({ timeout: 1000 })
  }).toPass()
  await expect(page.locator('.order-card').first()).toContainText('待支付')
  const [{ outTradeNo }] = esignQuota.orders
  esignQuota.pay(outTradeNo)
  await back(page)
  await back(page)
  await expect(page.locator('.quota .left')).toHaveText('30 份')
  expect(create().status).toBe('SIGNING')
})
