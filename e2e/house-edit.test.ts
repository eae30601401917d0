import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { RENT } from '../platform/world/house'
import { button, expect, fill, open, section, signedIn, test } from './app'
import { device } from './device'
import { saveAtLast, submit } from './forms'

const DETAIL = 'pages/house/detail/secondhand/index'
const PHOTO = '/static/house/house-no-img.png'
const done = (page: Page) => page.locator('.tile.done:visible')

test('the work on a house is saved once over a bad line, and stands in its log', async ({ page, context, platform }) => {
  const { houses, houseLogs } = platform.world
  const { complete: house } = houses.samples
  await signedIn(context, platform)
  await open(page, DETAIL, { id: house.id })
  const before = houseLogs.list(house.id).length

  await button(page, '写跟进').click()
  await fill(page, '请输入跟进内容~', '客户'.repeat(70))
  await submit(page)
  await expect(page.locator('uni-toast')).toHaveText('请选择跟进原因')
  await page.locator('.fc-value').click()
  await page.locator('.sheet').getByText('谈判议价').click()
  await button(page, '确认').first().click()
  await page.locator('.wd-switch').click()
  await saveAtLast(page, platform, 'followUp')
  expect(houseLogs.list(house.id)[0]).toMatchObject({ contentInfo: `谈判议价：${'客户'.repeat(60)}`, publicFlag: 0 })

  await button(page, '录入面访').click()
  await fill(page, '请输入面访内容~', '业主下月搬家')
  await submit(page)
  await expect(page.locator('uni-toast')).toHaveText('请上传面访图片')
  await device(page).answer('album.choose', [PHOTO, PHOTO])
  await page.getByText('上传照片').click()
  await expect(done(page)).toHaveCount(2)
  await saveAtLast(page, platform, 'visitLandlord')

  await page.getByText('更多', { exact: true }).click()
  await page.getByText('房源状态').click()
  await submit(page)
  await expect(page.locator('uni-toast')).toHaveText('请填写备注信息')
  await page.getByText('暂不售').click()
  await fill(page, '请输入面访内容~', '业主要再想想')
  await saveAtLast(page, platform, 'updateHouseOldStatus', '设置成功')
  expect(house.houseStatus).toBe('0')

  await expect(section(page, '房源跟进')).toContainText(`共${before + 3}条`)
  await section(page, '房源跟进').locator('.link').click()
  const entries = page.locator('.log-list .log-entry')
  await expect(entries.first()).toContainText('业主要再想想')
  await expect(entries.nth(1)).toContainText('业主下月搬家')
  await expect(entries.nth(1).locator('.pictures .picture')).toHaveCount(2)
  await expect(page.getByText(`共${before + 3}条`)).toBeVisible()
  await entries.nth(9).scrollIntoViewIfNeeded()
  await expect(entries).toHaveCount(before + 3)
})

test('the new video of a survey plays on the house page', async ({ page, context, platform }) => {
  const { files, gallery, houses } = platform.world
  const { complete: house } = houses.samples
  const { introVideo, introVideoCoverImg } = house
  await signedIn(context, platform)
  await open(page, DETAIL, { id: house.id })
  await page.getByText('更多', { exact: true }).click()
  await page.getByText('实勘管理').click()
  const video = page.locator('.tile:has(.film)')
  await video.locator('.remove').click()
  platform.faults.add({ path: 'uploadAnonVideo', kind: 'refuse', message: '视频超过100MB', times: 1 })
  await device(page).answer('album.chooseVideo', files.url(gallery.video))
  await page.getByText('上传视频').click()
  await expect(page.getByText('视频超过100MB')).toBeVisible()
  await video.getByText('点击重试').click()
  await expect(video).toHaveClass(/done/)
  await saveAtLast(page, platform, 'uploadHouseSurvey')

  expect([introVideo, '']).not.toContain(house.introVideo)
  expect([introVideoCoverImg, '']).not.toContain(house.introVideoCoverImg)
  await page.reload()
  await page.locator('.media-strip').getByText('视频').click()
  await page.locator('.media-strip .start').click()
  await expect(page.locator('video')).toHaveAttribute('src', files.url(house.introVideo))
  await expect.poll(() => page.locator('video').evaluate((player: HTMLVideoElement) => player.readyState)).toBeGreaterThan(0)
})

test('who has the key says so; from then on only they and administrators do', async ({ page, context, platform }) => {
  const { received: house } = platform.world.houses.samples
  Object.assign(house, { keyUploadRemark: '', keyUploadImgList: [], people: { ...house.people, key: undefined } })
  await signedIn(context, platform, '13800000002')
  await open(page, DETAIL, { id: house.id })
  const openKey = async () => {
    await page.reload()
    await page.getByText('更多', { exact: true }).click()
    await page.locator('.wd-popup:visible').getByText('上传钥匙').click()
  }
  await openKey()
  await fill(page, '请输入备注...', '在前台抽屉')
  await saveAtLast(page, platform, 'uploadHouseKey')
  expect(house).toMatchObject({ keyUploadRemark: '在前台抽屉', keyUploadImgList: [] })
  await openKey()
  await expect(page.locator('textarea')).toHaveValue('在前台抽屉')

  house.people.key = platform.world.houses.samples.complete.people.survey
  await page.goBack()
  await openKey()
  await expect(page.getByText('您没有权限执行此操作')).toBeVisible()
})

test('one school of a house is corrected, the other stays', async ({ page, context, platform }) => {
  const { houses, schools } = platform.world
  const { complete: house } = houses.samples
  const { primarySchoolId } = house
  const other = schools.all.find((each) => each.schoolLevel === 'MIDDLE' && each.cityId === '320500' && each.id !== house.middleSchoolId)!
  await signedIn(context, platform)
  await open(page, DETAIL, { id: house.id })
  await page.getByText('纠错学区').click()
  await page.locator('.form-item', { hasText: '所属中学' }).locator('.fc-value').click()
  await page.getByText(other.schoolName, { exact: true }).click()
  await saveAtLast(page, platform, 'saveHouseZxdm')
  expect(house).toMatchObject({ primarySchoolId, middleSchoolId: other.id })
  await expect(section(page, '所属学区')).toContainText(other.schoolName)
})

test('a new standard suggests what nobody has written yet', async ({ page, context, platform }) => {
  const { savedForms } = platform.world
  const { companyId } = await signedIn(context, platform)
  savedForms.of(companyId!, 'HOUSE_STANDARD')[0].type = 'WITHDRAWN'
  await open(page, 'pages/workspace/receive-house/index')
  platform.faults.add({ path: 'uploadAnonFile', kind: 'slow', delay: 1500 })
  await button(page, '新增收房标准').click()
  await fill(page, '请输入收房要求说明', '只收急售')
  await expect(done(page)).toHaveCount(1)
  await expect(page.locator('textarea').nth(1)).toHaveValue(/诚邀同城经纪人/)
  await submit(page)
  await expect(page.locator('uni-toast')).toHaveText('请选择主营区域！')
  await page.locator('.fc-checkbox-options .option').first().click()
  for (const [name, value] of [['最低价格', '0'], ['最高价格', '300'], ['最小面积', '60'], ['最大面积', '140']]) await fill(page, name, value)
  await saveAtLast(page, platform, 'saveAutocomplete', '添加成功')
  await expect(page.getByText('只收急售')).toBeVisible()
  await expect(page.getByText('价格：0-300万')).toBeVisible()
  expect(savedForms.of(companyId!, 'HOUSE_STANDARD')).toHaveLength(1)
})

test.describe('saved untouched, a record stays as it was, and is never saved before it has loaded:', () => {
  type World = Platform['world']
  const pictures = ({ files }: World, count: number) => Array.from({ length: count }, () => files.add('image/svg+xml', '<svg xmlns="http://www.w3.org/2000/svg"/>').fileId)
  const forSale = (world: World) => Object.assign(world.houses.samples.complete, { imgStrList: pictures(world, 18), houseLayoutList: pictures(world, 6) })
  const toLet = (world: World) => {
    const house = world.houses.all.find(({ houseType, companyId }) => houseType === RENT && companyId === world.organisation.companies[0].companyId)!
    const [introVideo, introVideoCoverImg, ...imgStrList] = pictures(world, 18)
    return Object.assign(house, { introVideo, introVideoCoverImg, imgStrList, people: { ...house.people, survey: house.people.publish, key: house.people.publish }, keyUploadRemark: '前台' })
  }
  const withPapers = (world: World) => {
    const house = forSale(world)
    Object.assign(house.details, { documentImg: pictures(world, 3).map(world.files.path).join(), powerOfAttorneyImg: '' })
    return house
  }

  const forms: [name: string, route: string, type: string, get: string, save: string, record: (world: World) => { id: string }][] = [
    ['the survey of a house for sale', 'houseEdit/survey', 'old', 'getHouseZxdm', 'uploadHouseSurvey', forSale],
    ['the survey of a house to let', 'houseEdit/survey', 'rent', 'getHouseRent', 'uploadHouseSurvey', toLet],
    ['the schools', 'houseEdit/schoolCorrect', '', 'getHouseZxdm', 'saveHouseZxdm', forSale],
    ['the key of a house for sale', 'houseEdit/houseKey', 'old', 'getHouseOldKey', 'uploadHouseKey', forSale],
    ['the key of a house to let', 'houseEdit/houseKey', 'rent', 'getHouseRentKey', 'uploadHouseKey', toLet],
    ['the papers', 'houseEdit/houseCertified', 'old', 'getHouseOldDocument', 'updateHouseOld', withPapers],
    ['the details of a house for sale', 'houseEdit/maintenance', '', 'getHouseZxdm', 'maintenanceHouseOld', forSale],
    ['the details of a house to let', 'houseEdit/maintenanceRent', '', 'getHouseRent', 'maintenanceHouseRent', toLet],
    ['the standard', 'standard/standard', '', 'getHouseStandard', 'saveAutocomplete', ({ savedForms, organisation }) =>
      savedForms.of(organisation.companies[0].companyId, 'HOUSE_STANDARD')[0]],
  ]
  for (const [name, route, type, get, save, prepare] of forms) {
    test(name, async ({ page, context, platform }) => {
      const record = prepare(platform.world)
      const before = { ...structuredClone(record), updateTime: expect.anything() }
      await signedIn(context, platform)
      platform.faults.add({ path: get, kind: 'refuse', message: '暂时无法读取', times: 1 })
      await open(page, 'pages/workspace/index')
      await open(page, `pages/house/publish/${route}`, { id: record.id, type })
      await page.locator('.record-state', { hasText: '暂时无法读取' }).click()
      await saveAtLast(page, platform, save, /(提交|添加)成功/)
      expect({ updateTime: '', ...record }).toEqual(before)
    })
  }
})
