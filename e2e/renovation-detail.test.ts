/*
 * Browser tests walk through the page of a renovation project: starting, finishing and reopening
 * it, changing its manager, publishing it for workers, saving its documents and opening the door
 * of its house. Each test picks a project from the local platform's world, often adjusts it before
 * the page loads, acts through the page, and then checks the page or the world's own data. Because
 * the world is shared by test and server, an object changed here is what the next request sees.
 * Faults are added just before the step they are meant to hit.
 */
import type { Page } from '@playwright/test'
import type { Platform } from '../platform/server'
import { button, dialogButton, expect, fill, open, signedIn, test } from './app'
import { device } from './device'
import { saveAtLast } from './forms'

const FOLDER = 'pages/workspace/decorate-house'
const DETAIL = `${FOLDER}/detail`
const AGENT = '13800000002'

/** A project of the first company. */
function projectThat({ world: { fitments, fitmentOverview, organisation } }: Platform, status: string) {
  const [{ companyId }] = organisation.companies
  // The status compared is the one in the overview row, not the field on the project itself. The
  // first match is taken, and a test fails later on if there is none.
  return fitments.all.find((each) => each.companyId === companyId && fitmentOverview.row(each).status === status)!
}
const houseOf = ({ world }: Platform, { houseId }: { houseId: string }) => world.houses.all.find((each) => each.id === houseId)!
/**
 * Limited to visible actions, because pages further down the stack can stay in the document with
 * the same titles.
 */
const feature = (page: Page, title: string) => page.locator('.icon-actions:visible .action', { hasText: title })
/** Takes the day at which the wheels stand: today. */
async function chooseToday(page: Page, placeholder: string) {
  await page.getByText(placeholder, { exact: true }).locator('visible=true').first().click()
  // The picker may lie over a sheet that is itself a popup, so the popup wanted is the one that
  // holds wheels and no sheet.
  const picker = page.locator('.wd-popup.wd-slide-up-enter-to', { has: page.locator('uni-picker-view'), hasNot: page.locator('.sheet') })
  await picker.getByText('确认').click()
  // Waits until the picker has gone; otherwise the next call could find the closing one and
  // confirm that instead.
  await expect(picker).toHaveCount(0)
}

test('a project starts, a stage of it too, it is finished and reopened: its page, its tasks and its house say the same', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const project = projectThat(platform, 'INIT')
  // Changes the house in the platform's world and gives back the same object, so its id can be
  // used below.
  const house = Object.assign(houseOf(platform, project), { agentPublicFlag: 0, projectStatus: 'SIGNED' })
  // Opens the house from the project's card, looks for the status there and goes back, so each
  // call has to start on the project page and ends there.
  const tellsHouse = async (status: string) => {
    await page.locator('.project-card .name').click()
    await expect(page.locator('.consignment-detail, .detail-summary').getByText(status).locator('visible=true').first()).toBeVisible()
    await page.goBack()
  }

  // From the house, which doesn't know the project's id.
  await open(page, DETAIL, { houseId: house.id })
  await expect(page.getByText('未开工')).toBeVisible()
  await button(page, '开始项目').click()
  // Confirming before any date is chosen has to be refused with a hint, and the form stays open
  // for the choices that follow.
  await button(page, '确认开始').click()
  await expect(page.locator('uni-toast')).toHaveText('请选择开始时间')
  await chooseToday(page, '请选择开始时间')
  await chooseToday(page, '请选择结束时间')
  // A double tap must still end in a successful start, not in an error from a second request.
  await button(page, '确认开始').dblclick()
  await expect(page.getByText('项目开始成功')).toBeVisible()
  await expect(page.getByText('已施工1天')).toBeVisible()
  // Start and end are both today and both days count, so the length is one day rather than zero.
  await expect(page.getByText('（共1天）')).toBeVisible()
  await tellsHouse('施工中')

  await feature(page, '施工任务').click()
  await expect(page.getByText('01.')).toBeVisible()
  await button(page, '项目计划').click()
  const [first, second] = [0, 1].map((index) => page.locator('.stage-plan').nth(index))
  await second.locator('.head').click()
  // A length of 0 days keeps the start button disabled even with a date chosen; the 4 entered
  // afterwards is a valid one.
  await second.locator('input').fill('0')
  await chooseToday(page, '请选择开始时间')
  await expect(button(page, '开始计划')).toHaveClass(/is-disabled/)
  await second.locator('input').fill('4')
  // The second stage is left filled in but not started while the first is started, which sets up
  // the check that its input survives.
  await first.locator('.head').click()
  await chooseToday(page, '请选择开始时间')
  await first.locator('.wd-button').click()
  await expect(page.getByText('计划启动成功')).toBeVisible()
  await expect(first).toContainText('进行中')
  // What was chosen for the next stage is still there.
  await second.locator('.head').click()
  await expect(second.locator('input')).toHaveValue('4')
  await second.locator('.wd-button').click()
  await expect(second).toContainText('进行中')
  // Two steps back are needed, from the plan to the tasks and from there to the project, and the
  // task list must already show the new state on the way.
  await page.goBack()
  await expect(page.locator('.task-card').first()).toContainText('进行中')
  await page.goBack()

  await button(page, '完成项目').click()
  await dialogButton(page, '确认').click()
  await expect(page.locator('.project-card')).toContainText('已完工')
  await tellsHouse('已完工')
  await feature(page, '施工任务').click()
  await expect(page.getByText('当前项目已完工，仅可查看')).toBeVisible()
  await expect(page.getByText('任务编辑')).toHaveCount(0)
  await page.goBack()

  await button(page, '撤回完工').click()
  await dialogButton(page, '确认撤回').click()
  await expect(page.locator('.project-card')).toContainText('已施工1天')
  // Reopening has to reach the house too, not only the project's own card.
  await tellsHouse('施工中')
})

test('a colleague who may not manage the project is told so, and nothing changes', async ({ page, context, platform }) => {
  await signedIn(context, platform, AGENT)
  const project = projectThat(platform, 'PENDING')
  const { organisation } = platform.world
  // The project is led by the first member while the test is signed in with another number, so
  // finishing it has to be refused.
  project.leaderCompanyUserId = organisation.members[0].id
  await open(page, DETAIL, { id: project.id })
  await button(page, '完成项目').click()
  await dialogButton(page, '确认').click()
  const reason = page.getByText('您没有权限执行此操作')
  await expect(reason).toBeVisible()
  // Looks again a second later, so a reason that flashes up and is swept away at once makes the
  // test fail.
  await page.waitForTimeout(1000)
  await expect(reason).toBeVisible()
  await expect(button(page, '完成项目')).toBeVisible()
  await expect(feature(page, '施工任务')).toHaveCount(0)
  await expect(button(page, '变更')).toHaveCount(0)
  // The page could merely look unchanged, so the project in the world is checked as well.
  expect(project.status).toBe('PENDING')
})

test('the manager changes: the choice survives second thoughts and a cut network', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const { organisation } = platform.world
  const project = projectThat(platform, 'PENDING')
  project.leaderCompanyUserId = organisation.members[0].id
  await open(page, DETAIL, { id: project.id })
  await button(page, '变更').click()
  // A count of zero would also hold for a list that hasn't loaded, so one person has to be visible
  // before an absence is checked.
  await expect(page.locator('.person').first()).toBeVisible()
  await expect(page.locator('.person', { hasText: '林晓' })).toHaveCount(0)
  await fill(page, '搜索同事姓名或手机号', '赵敏')
  await expect(page.locator('.person')).toHaveCount(1)
  await page.locator('.person').click()

  await button(page, '确定变更').click()
  // Backing out of the dialog must keep the chosen colleague, and so must the dropped request
  // further down; neither time is he chosen again.
  await dialogButton(page, '取消').click()
  await expect(page.getByText('已选择：赵敏')).toBeVisible()
  platform.faults.add({ path: 'changeFitmentLeader', kind: 'drop', times: 1 })
  await button(page, '确定变更').click()
  await dialogButton(page, '确定').click()
  await expect(page.getByText('网络错误，请重试')).toBeVisible()
  await expect(page.getByText('已选择：赵敏')).toBeVisible()
  await button(page, '确定变更').click()
  await dialogButton(page, '确定').click()
  await expect(page.getByText('负责人变更成功')).toBeVisible()
  await expect(page.locator('.project-manager')).toContainText('赵敏')
})

test('a project looks for workers in public until that is withdrawn', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const project = projectThat(platform, 'PENDING')
  await open(page, DETAIL, { id: project.id })
  await feature(page, '公开项目').click()
  await page.getByText('木工', { exact: true }).click()
  // Refused once with the platform's own message, which the page has to show; the second press
  // then goes through with the same choice.
  platform.faults.add({ path: 'publicProject', kind: 'refuse', message: '系统繁忙', times: 1 })
  await button(page, '确认发布').click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await button(page, '确认发布').click()
  await expect(page.getByText('项目已公开')).toBeVisible()
  // One tap on the trade means one worker, and the refused first try must not have added a second.
  expect(project.workerDemand).toEqual([{ name: '木工', count: 1 }])

  await feature(page, '公开项目').click()
  await fill(page, '请输入项目备注信息', '自带工具')
  await button(page, '关闭公开').click()
  await dialogButton(page, '取消').click()
  // Cancelling the dialog must not discard the remark typed but not yet saved.
  await expect(page.locator('textarea')).toHaveValue('自带工具')
  await button(page, '关闭公开').click()
  await dialogButton(page, '关闭公开').click()
  await expect(page.getByText('已关闭公开')).toBeVisible()
  expect(project.workerDemand).toEqual([])
})

test('drawings and the tour are saved once, whatever the network does, and shown at the top of the project', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const { files, gallery } = platform.world
  const tour = `${platform.origin}/static/house/house-no-img.png?room=1&view=2`
  const project = projectThat(platform, 'PENDING')
  const panorama = gallery.homes[0][0]
  // Starts with one floor plan, no effect pictures and one panorama, so that saving can be seen to
  // add a drawing without losing what was there.
  Object.assign(project, { layoutImgStrList: [gallery.plans[0].fileId], effectImgStrList: [], panoramaImgStrList: [panorama] })
  await open(page, DETAIL, { id: project.id })
  // The page has to have loaded before the fault is added, or its own getHouseFitment request
  // would be the one dropped instead of that of the documents page.
  await expect(feature(page, '项目文档')).toBeVisible()
  platform.faults.add({ path: 'getHouseFitment', kind: 'drop', times: 1 })
  await feature(page, '项目文档').click()
  await page.getByText('加载失败，点击重试').click()
  // The device's answer has to be in place before the tap that asks for pictures.
  await device(page).answer('album.choose', ['/static/house/house-no-img.png'])
  await page.getByText('上传照片').first().click()
  // Saving waits until the tiles are done, so the upload has ended by then.
  await expect(page.locator('.tile.done:visible')).toHaveCount(2)
  await fill(page, '请输入酷家乐链接', 'www.example.com/tour')
  await button(page, '保存').click()
  await expect(page.getByText('链接无法打开')).toBeVisible()
  await page.locator('.fc-input:visible input').fill(tour)
  await saveAtLast(page, platform, 'uploadFitmentFile', '保存成功')
  // However many tries saving took, there is one survey drawing, and the plan and the panorama are
  // neither lost nor doubled.
  expect([project.mappingImgStrList.length, project.layoutImgStrList, project.panoramaImgStrList]).toEqual([1, [gallery.plans[0].fileId], [panorama]])
  expect(files.url(project.mappingImgStrList[0])).toContain('/profile/upload/')

  // A list of texts checks number and order too, so a tab for a kind without pictures would fail
  // here.
  await expect(page.locator('.media-strip .tab')).toHaveText(['VR', '图片', '户型图', '测绘图'])
  await page.getByText('测绘图').click()
  await expect(page.locator('.media-strip .counter')).toHaveText('1/1')
  await page.locator('.media-strip .tab').first().click()
  await page.getByLabel('VR看房').click()
  await expect(page.locator('iframe')).toHaveAttribute('src', tour)
})

test('the door of the house opens from its project; without a lock the page says so', async ({ page, context, platform }) => {
  await signedIn(context, platform)
  const project = platform.world.fitments.of(platform.world.houses.samples.complete)!
  await open(page, DETAIL, { id: project.id })
  await button(page, '一键开锁').click()
  await expect(page.getByText('操作成功')).toBeVisible()
  // The lock is taken away in the world only, so the page must be reloaded before the second
  // attempt.
  houseOf(platform, project).lock = null
  await page.reload()
  await button(page, '一键开锁').click()
  await expect(page.getByText('该房源还未绑锁')).toBeVisible()
})
