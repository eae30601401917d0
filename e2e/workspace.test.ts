import { expect, open, signedIn, test } from './app'

test('the workspace shows the apps the user has arranged, what waits in them, and opens them', async ({ page, context, platform }) => {
  const { organisation, notices } = platform.world
  const { userId, companyId } = await signedIn(context, platform)
  const user = organisation.user(userId)!
  const names = (title: string) => page.locator('.grid-card').filter({ hasText: title }).locator('.name')
  const tab = (title: string) => page.locator('.tab-bar:visible').getByText(title)

  await open(page, 'pages/workspace/index')
  await expect(names('常用功能')).toHaveCount(11)
  await expect(names('运营管理')).toHaveText(['审批管理', '收房合同', '成交管理', '财务管理', '团队统计', '更多'])
  await expect(page.locator('.figure', { hasText: '带看次数' })).toHaveText(/^[1-9]\d*带看次数$/)
  const waiting = notices.waitingFor(organisation.memberIn(userId, companyId)!).copyHouseCount
  await expect(page.locator('.entry', { hasText: '收录申请' }).locator('.badge')).toHaveText(String(waiting))

  // Arranged on another phone: a group is missing, another is empty, and one app is none that this version knows.
  user.menu = JSON.stringify({ socialMenus: [{ name: '旧应用', link: '/pages/gone/index', iconName: 'gone' }], resourceMenus: [] })
  await tab('通讯录').click()
  await tab('工作台').click()
  await expect(names('社交关系')).toHaveText(['旧应用', '更多'])
  await expect(names('资源管理')).toHaveText(['更多'])
  await expect(names('运营管理')).toHaveCount(0)
  await page.getByText('旧应用').click()
  await expect(page.getByText('页面暂未开放')).toBeVisible()

  // The arrangement outlives a restart without a connection.
  platform.faults.add({ path: 'getUserMenu', kind: 'drop', times: 1 })
  await page.reload()
  await expect(names('社交关系')).toHaveText(['旧应用', '更多'])

  const reset = async () => {
    await page.getByLabel('重置').click()
    await page.locator('.uni-modal').getByText('确定').click()
  }
  platform.faults.add({ path: 'setUserMenu', kind: 'refuse', message: '系统繁忙', times: 1 })
  await reset()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  expect(user.menu).not.toBe('')
  await reset()
  await expect(names('社交关系')).toHaveText(['房友圈', '营销笔记', '经纪人群', '视频号', '更多'])
  expect(user.menu).toBe('')
})
