/*
 * Opens the lists of houses, developments, schools and communities and checks two things about
 * them: the request that an action sends, and the rows that then stand there. asked runs an action
 * and hands back what the list was asked for; its last argument names the request where it isn't
 * the usual one. What should be found is worked out from platform.world with the same conditions,
 * so records are added there before the page opens. Other tests follow the search and its history,
 * the way back to a place in the list and the order in which layers close.
 */
import { expect, memberOf, open, signedIn, test } from './app'
import { device } from './device'
import { asked, menu, panel, readThrough, rows, scrollTop } from './lists'

test.beforeEach(async ({ page, platform }) => void (await signedIn(page.context(), platform)))

test('the plain list filters, sorts and pages within the filter it was opened with', async ({ page, platform }) => {
  const { complete } = platform.world.houses.samples
  const { id: _, ...facts } = complete
  for (let index = 0; index < 24; index += 1) {
    // Even numbers get 2 rooms and odd ones 3, which makes 12 of each, at prices from 500 to 523.
    // Only the first has a commission, which the cards of 500万 and 501万 show below.
    platform.world.houses.add({ ...facts, priceTotal: 500 + index, houseRoom: 2 + (index % 2), recommendBkFlag: 0, score: null, commissionRecommendUser: index ? '' : '2' })
  }
  // The houses this user should find in the list: those of the own company, and those of others
  // that are open to cooperation.
  const forSale = platform.world.houses.all.filter((house) =>
    house.houseType === '2' && house.villageId === complete.villageId && house.houseStatus === '1' && (house.companyId === complete.companyId || house.cooperateFlag))
  // The page and its size are no part of a filter: 4 and 3 go in, and the list still asks for page
  // 1 with 10 rows.
  const filter = { queryType: 'ALL', villageId: complete.villageId, houseStatus: 1, pageNo: 4, pageSize: 3 }

  expect(await asked(page, () => open(page, 'pages/house/simple/secondhand', { type: 'saleHouse', filter }))).toMatchObject({
    villageId: complete.villageId, houseStatus: 1, pageNo: 1, pageSize: 10, houseType: '2', scopeType: 'ALL', orderBy: 'PUBLISH_TIME_DESC',
  })
  expect(await readThrough(page, '.price')).toHaveLength(new Set(forSale.map(({ priceTotal }) => priceTotal)).size)

  await page.mouse.wheel(0, -2000)
  const card = (price: string) => page.locator('.house-offer').filter({ hasText: price })
  await expect(card('386万')).toContainText(/96分.*必看好房.*有钥匙.*成交佣金1% \| 奖励3000元红包/)
  await expect(card('500万')).toContainText('佣金比例2%')
  await expect(card('501万')).toContainText('暂未设置奖励')
  await expect(card('501万')).not.toContainText(/必看好房|分|关注/)

  await menu(page, '筛选').click()
  for (const choice of ['2室', '3室', '豪装']) await panel(page).getByText(choice, { exact: true }).click()
  const filtered = await asked(page, () => panel(page).getByText('确定').click())
  // What the list was opened with stays beside the choices in the panel, and the order changes
  // from PUBLISH_TIME_DESC to DEFAULT.
  expect(filtered).toMatchObject({ villageId: complete.villageId, houseStatus: 1, houseRoom: [2, 3], houseRenovation: [5], areaId: [], orderBy: 'DEFAULT', pageNo: 1 })
  expect(filtered).not.toHaveProperty('posX')
  // With several rooms chosen the menu is now called 多选. A second click on 3室 takes that choice
  // back, which leaves houseRoom [2].
  await menu(page, '多选').click()
  await panel(page).getByText('3室', { exact: true }).click()
  await asked(page, () => panel(page).getByText('确定').click())
  await menu(page, '排序').click()
  expect(await asked(page, () => panel(page).getByText('总价从高到底').click())).toMatchObject({ orderBy: 'HOUSE_PRICE_DESC', houseRoom: [2] })
  const found = forSale.filter((house) => Number(house.houseRoom) === 2 && Number(house.houseRenovation) === 5).sort((one, other) => other.priceTotal - one.priceTotal)
  // More than 10 houses means more than one page, so the order is also tested across the loading
  // of further rows.
  expect(found.length).toBeGreaterThan(10)
  expect(await readThrough(page, '.price')).toEqual([...new Set(found.map(({ priceTotal }) => `${priceTotal}万`))])
})

test('a house opens and leads back to the same place, also when it was deleted there', async ({ page, platform }) => {
  await open(page, 'pages/house/simple/secondhand')
  // Far enough for the first rows to be left out.
  while ((await scrollTop(page)) < 7000) {
    await page.mouse.wheel(0, 1000)
    await page.waitForTimeout(50)
  }
  const { all, samples } = platform.world.houses
  // The card is found by its price alone, so any house with that price has to belong to the own
  // company, or the deletion could meet one of another.
  const isOwn = (price: string) => all.filter(({ priceTotal }) => price === `${priceTotal}万`).every(({ companyId }) => companyId === samples.complete.companyId)
  const shown = await rows(page).locator('.price').allInnerTexts()
  // Ten rows at each end are passed over, which leaves room around the chosen card. Its price must
  // occur once among the rows shown, or the locator would match several.
  const price = shown.slice(10, -10).find((each) => shown.filter((other) => other === each).length === 1 && isOwn(each))!
  const cell = rows(page).filter({ hasText: price })
  await cell.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const place = await scrollTop(page)
  // A place near the top would also be reached by a list that starts afresh, so this one has to
  // lie well down.
  expect(place).toBeGreaterThan(4000)

  await cell.click()
  await expect(page.getByText('二手房详情')).toBeVisible()
  await page.goBack()
  await expect(cell).toBeInViewport()
  expect(await scrollTop(page)).toBe(place)

  await cell.click()
  await page.getByText('更多', { exact: true }).click()
  await page.getByText('删除房源').click()
  await page.getByText('确定', { exact: true }).click()
  await expect(page.getByText('删除成功')).toBeVisible()
  await expect(cell).toHaveCount(0)
  expect(await scrollTop(page)).toBe(place)
})

test('the other kinds are listed in the company\'s city, with the keys of their menus', async ({ context, platform }) => {
  const { schools, developments } = platform.world
  const isHere = ({ cityId }: { cityId: string }) => cityId === '320500'

  let page = await context.newPage()
  expect(await asked(page, () => open(page, 'pages/house/simple/secondhand', { type: 'new' }), 'listHouseNewByPage')).toMatchObject({ houseType: '1' })
  await expect(rows(page)).toHaveCount(Math.min(10, developments.all.filter(isHere).length))
  await rows(page).first().click()
  await expect(page.getByText('页面暂未开放')).toBeVisible()

  page = await context.newPage()
  await open(page, 'pages/house/simple/secondhand', { type: 'school' })
  await menu(page, '全部学校').click()
  // The level chosen goes out twice, as type and scopeType. Menus that were not used send empty
  // values, not missing ones.
  expect(await asked(page, () => panel(page).getByText('中学').click(), 'listSchoolByPage'))
    .toMatchObject({ type: 'MIDDLE', scopeType: 'MIDDLE', sort: '', orderBy: '', mode: '', schoolNature: '', areaIds: [], tradeIds: [] })
  await menu(page, '类型').click()
  expect(await asked(page, () => panel(page).getByText('公办').click(), 'listSchoolByPage')).toMatchObject({ schoolNature: 1, scopeType: 'MIDDLE' })
  const found = schools.all.filter((school) => isHere(school) && school.schoolLevel === 'MIDDLE' && school.schoolNature === 1)
  // An array has to match row for row, so the number and the order of the schools are checked too.
  await expect(rows(page)).toContainText(found.map(({ schoolName }) => schoolName))

  page = await context.newPage()
  const near = { posX: '120.6', posY: '31.3', orderBy: 'DISTANCE_ASC' }
  await open(page, 'pages/house/simple/secondhand', { type: 'community', filter: near })
  await menu(page, '筛选').click()
  for (const choice of ['住宅', '公寓', '20年内']) await panel(page).getByText(choice, { exact: true }).click()
  // 20年内 becomes the range 0 to 20, and 住宅 and 公寓 become 1 and 2. Only the property right, chosen
  // by checkboxes, appears in filterLabels; the place and the order by distance come unchanged
  // from the opening filter.
  expect(await asked(page, () => panel(page).getByText('确定').click(), 'listVillageByPage')).toMatchObject({
    ...near, minVillageBuiltYear: 0, maxVillageBuiltYear: 20, villagePropertyRight: [1, 2], scopeType: 'ALL',
    filterLabels: [{ prop: 'villagePropertyRight', type: 'checkbox', value: [1, 2] }],
  })
})

test('the search finds each kind by its name and remembers what was searched', async ({ page, platform }) => {
  const { houses, communities } = platform.world
  const box = page.locator('.search-input input')
  const history = page.locator('.search-history .chip')
  const tab = (name: string) => page.locator('.tabs').getByText(name, { exact: true })

  await open(page, 'pages/house/simple/secondhand')
  await page.getByText('请输入小区名称').click()
  await expect(page.getByText('暂无列表')).toBeVisible()
  await box.fill(' 狮山 ')
  // The request carries the spaces as they were typed, while the field is trimmed afterwards and
  // the history keeps 狮山 without them.
  expect(await asked(page, () => box.press('Enter'))).toMatchObject({ keyword: ' 狮山 ', houseType: '2', queryType: 'ALL', cityId: ['320500'], pageNo: 1 })
  await expect(box).toHaveValue('狮山')
  await expect(rows(page).filter({ hasText: `${houses.samples.complete.priceTotal}万` })).toContainText('狮山星湖花园')
  await expect(rows(page).filter({ hasNotText: '狮山' })).toHaveCount(0)

  const found = communities.all.map(({ villageName }) => villageName).filter((name) => name.includes('狮山'))
  await tab('小区').click()
  await expect(rows(page)).toContainText(found)
  await page.getByText('清空').click()
  // Searched under two tabs, the word stands in the history once. The rows stay while the history
  // is shown.
  await expect(history).toHaveText(['狮山'])
  await expect(rows(page)).toHaveCount(found.length)

  platform.faults.add({ path: 'listSchoolByPage', kind: 'drop', times: 1 })
  await tab('学校').click()
  await page.getByText('加载失败，点击重试').click()
  await expect(rows(page)).toHaveCount(10)

  // Typed, and searched by a tab.
  await box.fill('金色')
  expect(await asked(page, () => tab('二手房').click())).toMatchObject({ keyword: '金色' })
  await expect(rows(page).first()).toContainText('金色')
  await page.getByText('清空').click()
  await expect(history).toHaveText(['狮山', '金色'])
  await box.fill('没有这个')
  await box.press('Enter')
  await expect(page.getByText('暂无列表')).toBeVisible()
  await page.getByText('清空').click()
  // A word taken from the history is searched again but is neither moved nor doubled: the order
  // after the reload is still that of the first searches.
  await history.getByText('狮山').click()
  await expect(rows(page).first()).toContainText('狮山')

  // Only a reload shows that the history is stored and not just kept by the open page.
  await page.reload()
  await expect(history).toHaveText(['狮山', '金色', '没有这个'])
  await page.getByText('清空').click()
  await expect(history).toHaveCount(0)
  await page.reload()
  // A count of 0 is also true of a page that hasn't drawn anything yet, so the heading is awaited
  // first.
  await expect(page.getByText('搜索历史')).toBeVisible()
  await expect(history).toHaveCount(0)
})

test('a list that does not arrive can be asked for again, a call goes to the contact, and the drawer leads into another company', async ({ page, platform }) => {
  platform.faults.add({ path: 'listHouseZxdmByPage', kind: 'error', times: 1 })
  await open(page, 'pages/house/simple/secondhand')
  await page.getByText('加载失败，点击重试').click()
  await expect(rows(page)).toHaveCount(10)

  await page.getByLabel('打电话').first().click()
  await expect.poll(() => device(page).calls('calls.dial')).toHaveLength(1)

  await page.getByLabel('菜单').click()
  const other = platform.world.organisation.companiesOf(platform.world.organisation.users[0].id)[1]
  const reload = page.waitForRequest((each) => each.url().includes('listHouseZxdmByPage'))
  await page.getByText(other.companyName!, { exact: true }).click()
  await reload
  await expect(page).toHaveURL(/pages\/chat\/index/)
})

test('the back button closes what lies over a page, the topmost first, before it leaves the page', async ({ page }) => {
  await open(page, 'pages/house/index')
  await expect(rows(page)).toHaveCount(20)
  await open(page, 'pages/house/simple/secondhand')
  // The framework takes its own arrow for the phone's button. What lies over the page may cover it.
  const back = () => page.locator('.uni-page-head-btn:visible').dispatchEvent('click')
  await menu(page, '筛选').click()
  await expect(panel(page)).toBeVisible()
  await back()
  await expect(panel(page)).toBeHidden()

  // Two layers are opened, the drawer and what comes up above it, so the first back has to take
  // away one and leave the other.
  await page.getByLabel('菜单').click()
  await page.getByText('创建/加入企业').click()
  await expect(page.getByText('新创建公司')).toBeVisible()
  await back()
  await expect(page.getByText('新创建公司')).toBeHidden()
  await expect(page.getByText('创建/加入企业')).toBeVisible()
  await back()
  await expect(page.getByText('创建/加入企业')).toBeHidden()
  // Closing both has used up two backs without moving to another page; only the next one leaves.
  await expect(page).toHaveURL(/simple/)
  await back()
  await expect(page).toHaveURL(/house\/index/)
})

test('the houses are those of the word and the prices that stand above them', async ({ page, platform }) => {
  await open(page, 'pages/house/index')
  const word = page.locator('.search-field:visible input')
  const search = async (text: string) => {
    await word.fill(text)
    return asked(page, () => word.press('Enter'))
  }
  expect(await search(' 狮山星湖 ')).toMatchObject({ keyword: '狮山星湖' })
  await expect(word).toHaveValue('狮山星湖')
  expect(await asked(page, () => word.fill(''))).toMatchObject({ keyword: '' })
  await search('狮山')
  await page.locator('.mode:visible').click()
  expect(await asked(page, () => page.getByText('经纪人', { exact: true }).click())).toMatchObject({ keyword: '', brokerCompanyUserId: '' })
  await word.fill('+86 138 0000 0002')
  expect(await asked(page, () => page.getByText('陈宇 13800000002').click())).toMatchObject({ brokerCompanyUserId: memberOf(platform, '13800000002') })
  expect(await asked(page, () => word.fill(''))).toMatchObject({ brokerCompanyUserId: '' })
  await page.locator('.mask:visible').click({ position: { x: 20, y: 700 } })

  // Locators are looked up at each use, so they can be made before the panel is open.
  const [lowest, highest] = [0, 1].map((side) => panel(page).locator('input').nth(side))
  const prices = async (texts: string[]) => {
    await menu(page, '价格').click()
    for (const [side, text] of texts.entries()) {
      await [lowest, highest][side].fill(text)
      // The keyboard is closed in between.
      await [lowest, highest][side].blur()
      await page.waitForTimeout(300)
    }
    return asked(page, () => panel(page).getByText('确定').click())
  }
  expect(await prices(['200', '250'])).toMatchObject({ minPriceTotal: 200, maxPriceTotal: 250 })
  expect(await prices(['300', '400'])).toMatchObject({ minPriceTotal: 300, maxPriceTotal: 400 })
  // Entered the other way round, 500 and 450 are sent as 450 to 500, and the panel shows them
  // swapped when it is opened again.
  expect(await prices(['500', '450'])).toMatchObject({ minPriceTotal: 450, maxPriceTotal: 500 })
  await menu(page, '价格').click()
  await expect(lowest).toHaveValue('450')
  await expect(highest).toHaveValue('500')
})
