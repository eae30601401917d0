/*
 * Playwright checks that a generated poster's code leads to the expected mini-program page with
 * the expected query, and that sharing passes on the very picture on show. Expected ids come from
 * the local platform's world, while the poster's code is decoded from the rendered image and its
 * link requested. Faults added to the platform, and a blocked route, make codes and pictures fail
 * or come late. Several tests keep an earlier picture's address, because a new poster is
 * recognised only by a changed one.
 */
import type { Page } from '@playwright/test'
import { button, expect, open, signedIn, test } from './app'
import { device } from './device'
import { readPoster } from './posterCode'

const LEAD_POSTERS = 'pages/workspace/manage-QRcode/index'

const toast = (page: Page) => page.locator('uni-toast')
const tab = (page: Page, name: string) => page.locator('.tab', { hasText: name })
const picture = (page: Page) => page.locator('.scrolled-poster .picture img')
/** The finished poster: another than `earlier`. */
async function finished(page: Page, earlier = '') {
  const poster = picture(page)
  // Any non-empty address will do here; this waits for a picture to exist before the next check
  // compares it with the former one.
  await expect(poster).toHaveAttribute('src', /./, { timeout: 20_000 })
  await expect(poster).not.toHaveAttribute('src', earlier, { timeout: 20_000 })
  return poster
}
/**
 * Must match the platform's answer to the letter, line break and full-width colons included, since
 * most callers compare with toBe.
 */
const leadingTo = (page: string, query: string) => `小程序页面：${page}\n参数：${query}`

/** What WeChat gets is the picture that the user sees. */
async function expectShared(page: Page) {
  await page.getByText('微信好友').click()
  const shown = await picture(page).getAttribute('src')
  // Only the latest call counts, so a test can share several times without clearing the record.
  expect((await device(page).calls('wechat.sharePicture')).at(-1)).toEqual([{ picture: shown, to: 'friend' }])
}

test('each poster that wins customers leads to its page, and the one on show is shared', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const { id } = platform.world.organisation.memberIn(userId, companyId)!
  await open(page, LEAD_POSTERS)
  let earlier = ''
  // The order matters: the first entry is the poster shown when the page opens, so no tab is
  // tapped for it, and the last one is expected to stay on show below.
  for (const [name, target, query] of [
    ['公司名片', 'packageA/pages/company/companyCard', `id=${companyId}&sid=${id}`],
    ['店铺海报', 'packageA/pages/store/houseStore', `scuid=${id}`],
    ['收房海报', 'packageA/pages/entrust/landlord', `id=${companyId}`],
  ]) {
    if (earlier) await tab(page, name).click()
    const poster = await finished(page, earlier)
    expect(await readPoster(poster), name).toBe(leadingTo(target, query))
    await expectShared(page)
    // The next round waits for an address other than this one; without it the former poster could
    // be read as the new one.
    earlier = (await poster.getAttribute('src'))!
  }

  await tab(page, '个人名片').click()
  await expect(toast(page)).toHaveText('暂未开放')
  await expect(tab(page, '收房海报')).toHaveClass(/active/)
  // The tab that isn't open yet changes neither the active tab nor the picture, which is still the
  // last one from the loop.
  await expect(picture(page)).toHaveAttribute('src', earlier)
})

test('a code or poster that fails is tried again at a tap, and the tab tapped last decides', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  // Dropped once only, so the first code fails and the tap on the retry text gets through.
  platform.faults.add({ path: 'createUnlimit', kind: 'drop', times: 1 })
  await open(page, LEAD_POSTERS)
  const retry = page.getByText('二维码获取失败，点击重试')
  await expect(retry).toBeVisible()
  await page.getByText('保存相册').click()
  // Saving while there is no poster must not reach the device at all.
  expect(await device(page).calls('album.save')).toEqual([])
  await retry.click()
  const card = await (await finished(page)).getAttribute('src')

  // A failed tab leaves the poster that is there.
  platform.faults.add({ path: 'createUnlimit', kind: 'refuse', times: 1 })
  await tab(page, '店铺海报').click()
  await expect(toast(page)).toHaveText('二维码获取失败，请重试')
  await expect(tab(page, '公司名片')).toHaveClass(/active/)
  await expectShared(page)
  expect(await picture(page).getAttribute('src')).toBe(card)

  // The first answer comes last, and a picture of the second poster at another try.
  const step = /grid1/
  // Every request whose address contains grid1 fails until the route is removed, so a poster that
  // needs it can't be finished meanwhile.
  await context.route(step, (route) => route.abort())
  // Only the next code request is slow. It belongs to 店铺海报, so the request for 收房海报 that follows
  // can be answered first.
  platform.faults.add({ path: 'createUnlimit', kind: 'slow', delay: 1500, times: 1 })
  // Listening starts before the tap so that the answer can't be missed, and the posted page name
  // tells this request from the one for the other tab.
  const late = page.waitForResponse((reply) => reply.url().includes('createUnlimit') && reply.request().postData()!.includes('houseStore'))
  await tab(page, '店铺海报').click()
  await page.getByText('微信好友').click()
  await expect(toast(page)).toHaveText('海报生成中...')
  await tab(page, '收房海报').click()
  // Only after the late answer has arrived can it be seen whether it displaces the tab tapped
  // last.
  await late
  const again = page.getByText('生成失败，点击重试')
  await expect(again).toBeVisible()
  await page.getByText('保存相册').click()
  expect(await device(page).calls('album.save')).toEqual([])
  // Has to come before the tap, or the picture would fail again.
  await context.unroute(step)
  await again.click()
  // The first poster's address is excluded, so the code read belongs to a picture made after it.
  expect(await readPoster(await finished(page, card!))).toContain('packageA/pages/entrust/landlord')
  await expect(tab(page, '收房海报')).toHaveClass(/active/)
})

test('posters under a banner lead to the company\'s entrust page and to the agent\'s shop', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const { id } = platform.world.organisation.memberIn(userId, companyId)!
  await open(page, 'pages/my/my-shop-poster/index')
  expect(await readPoster(await finished(page))).toBe(leadingTo('packageB/broker/brokerHomePage', `id=${id}&scuid=${id}`))

  await open(page, 'pages/other/shareDemand')
  const poster = await finished(page)
  const earlier = (await poster.getAttribute('src'))!
  await page.getByLabel('更换样式').click()
  await page.locator('.poster-styles .banner').first().click()
  await page.getByLabel('完成').click()
  // Sharing before the address has changed would compare against the picture in the old style.
  await finished(page, earlier)
  await expectShared(page)
  // The locator is looked up anew at each use, so this reads the restyled picture although it was
  // obtained before the change.
  expect(await readPoster(poster)).toBe(leadingTo('packageA/pages/entrust/landlord', `id=${companyId}`))
})

test('agents are invited to the team and to an activity by posters whose codes can be read', async ({ page, context, platform }) => {
  const { userId, companyId } = await signedIn(context, platform)
  const { id } = platform.world.organisation.memberIn(userId, companyId)!
  const { savedForms, activities } = platform.world
  const [invitation] = savedForms.of(companyId!, 'HOUSE_INVITE')
  const { underWay } = activities.samples
  // Thirty lines of text are put into the activity before its page opens, so the invitation has to
  // work with a long description too.
  underWay.content = '分享满二十次即可参与抽奖。\n'.repeat(30)
  const choosePoster = () => page.getByText('海报', { exact: true }).click()

  await open(page, 'pages/workspace/receive-house/index')
  await button(page, '邀请经纪人').click()
  await choosePoster()
  expect(await readPoster(await finished(page))).toBe(leadingTo('packageA/pages/company/joinSale', `id=${invitation.id}&uid=${id}`))
  await expectShared(page)

  await open(page, 'pages/workspace/activity/detail', { id: underWay.id })
  await button(page, '邀请经纪人').click()
  // Without a code the sheet stays, for another try.
  platform.faults.add({ path: 'createUnlimit', kind: 'drop', times: 1 })
  await choosePoster()
  await expect(toast(page)).toHaveText('后端接口连接异常')
  await choosePoster()
  await expect(page).toHaveURL(/shareActivity/)
  expect(await readPoster(await finished(page))).toBe(leadingTo('packageB/pages/activity/detail', `id=${underWay.id}&uid=${id}`))
  // Decoded first, because percent-encoding could hide the word in the address.
  expect(decodeURIComponent(page.url())).not.toContain('owner')
})
