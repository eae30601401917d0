import { expect, memberOf, open, signedIn, test } from './app'
import { device } from './device'
import { readPoster } from './posterCode'

test('a colleague\'s shop shows their houses, and is shared as a poster that leads to them', async ({ page, context, platform }) => {
  const { organisation, houses } = platform.world
  const [lin, chen] = ['13800000001', '13800000002'].map((phone) => memberOf(platform, phone))
  organisation.member(chen)!.creditRatingScore = 0
  await signedIn(context, platform)
  await open(page, 'pages/chat/information-detail/index', { id: chen })

  const { userId } = organisation.member(chen)!
  const agentOf = ({ id }: { id: string }) => organisation.member(houses.find(id).people.agent)?.userId
  for (const [tap, list] of [['店铺动态', 'listHouseZxdmByPage'], ['租房', 'listHouseRentByPage']]) {
    const [reply] = await Promise.all([page.waitForResponse(`**/${list}`), page.getByText(tap, { exact: true }).click()])
    const { dataList } = (await reply.json()).data
    expect(new Set(dataList.map(agentOf))).toEqual(new Set([userId]))
    await expect(page.locator('.listing-cell').first()).toContainText(dataList[0].villageName)
  }
  await expect(page.locator('.figure').filter({ hasText: '平台信用分' })).toContainText('暂无')

  await page.getByLabel('分享').tap()
  await expect(page.locator('textarea:visible')).toHaveValue(/^评分：评价[\d.]+分\n联系人：陈宇\n联系电话：13800000002$/)
  await page.getByText('海报', { exact: true }).tap()
  await expect(page).toHaveURL(/shareAgent/)
  const poster = page.locator('.card.active .picture img')
  await expect(poster).toBeAttached({ timeout: 20_000 })
  expect(await readPoster(poster)).toBe(`小程序页面：packageB/broker/brokerHomePage\n参数：id=${chen}&scuid=${lin}`)
})

test('what agents share names them and their number as they have set, and so does the card of their shop', async ({ page, context, platform }) => {
  const { organisation, communities, files } = platform.world
  const lin = organisation.member(memberOf(platform, '13800000001'))!
  const user = organisation.user(lin.userId)!
  Object.assign(user, { nickname: '用户2222', profileNicknameShow: 0 })
  lin.workPhone = '18900001111'
  await signedIn(context, platform)
  await open(page, 'pages/house/detail/community/index', { id: communities.all[0].id })
  await page.getByLabel('分享').first().tap()
  await expect(page.locator('textarea:visible')).toHaveValue(/联系人：林晓\n联系电话：18900001111$/)

  await open(page, 'pages/my/my-shop/index')
  await page.getByLabel('分享').tap()
  await expect(page.locator('textarea:visible')).toHaveValue(/联系人：林晓\n联系电话：18900001111$/)
  // The card's picture.
  await Promise.all([page.waitForRequest(files.url(user.avatar)), page.getByText('微信', { exact: true }).tap()])
  await expect.poll(() => device(page).calls('wechat.shareMiniProgram')).toMatchObject([[{ title: expect.stringMatching(/^林晓\|/) }]])
})
