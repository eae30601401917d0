/*
 * Browser tests cover creating a project for a house, the statistics and filters of the project
 * list, and the approval of workers for a team or a task. They compare three things: what the page
 * shows, what it asks the platform for, and what the platform's world then holds. Lists longer
 * than one page are a recurring subject, so several tests scroll until an entry has loaded. Every
 * test begins signed in, and world data is arranged before the page that shows it opens.
 */
import type { Locator, Page } from '@playwright/test'
import { button, dialogButton, expect, memberOf, open, signedIn, test, turnWheels } from './app'
import { menu, panel, pullDown, readThrough } from './lists'

const FOUNDER = '13800000001'
const PAGES = 'pages/workspace/decorate-house'
const said = (page: Page, text: string) => expect(page.locator('uni-toast').getByText(text)).toBeVisible()
const projects = (page: Page) => page.locator('.project-row:visible')
const inForce = (page: Page) => page.locator('.in-force:visible')
const tab = (page: Page, name: string) => page.locator('.tabs:visible').getByText(name, { exact: true })

// Signing in happens here for all tests; void drops the ids it answers with, so a test that needs
// a company reads it from the world.
test.beforeEach(async ({ page, platform }) => void (await signedIn(page.context(), platform)))

test('a house gets one project, however often the steps are walked and an answer is lost', async ({ page, platform }) => {
  const { houses, fitments, organisation } = platform.world
  const [{ companyId }] = organisation.companies
  // Needs a signed house of the first company that has no project yet, or the count of created
  // projects would not start at zero.
  const house = houses.all.find((each) => each.companyId === companyId && each.projectStatus === 'SIGNED' && !fitments.of(each))!
  // A function, so that each check counts the projects as they are at that moment.
  const created = () => fitments.all.filter((each) => each.houseId === house.id)
  const step = async (name: string, tap = (next: Locator) => next.click()) => {
    // The page takes a quicker one for the second of a double tap.
    await page.waitForTimeout(300)
    await tap(button(page, name))
  }
  await open(page, 'pages/workspace/include-house/decorate', { houseId: house.id })
  await dialogButton(page, '知道了').click()

  await step('下一步')
  await said(page, '请先选择负责人')
  await page.getByText('请选择负责人', { exact: true }).first().click()
  await page.locator('.option', { hasText: '王磊' }).click()
  await step('下一步')
  await said(page, '请先选择施工模板')
  // On the second page.
  const template = page.locator('.template-card', { hasText: '快速翻新' })
  // count() answers at once without waiting, so the loop scrolls and pauses until the second page
  // has brought the card in.
  while (!(await template.count())) {
    await page.mouse.wheel(0, 800)
    await page.waitForTimeout(100)
  }
  await template.click()

  // The double tap must move on by one step only: the confirmation is shown and nothing has been
  // created yet.
  await step('下一步', (next) => next.dblclick())
  await expect(page.getByText('请确认施工项目信息无误')).toBeVisible()
  await expect(page.locator('.facts')).toContainText(/王磊.*快速翻新/)
  expect(created()).toEqual([])

  // The request does reach the platform, and only its answer is lost. The project therefore exists
  // while the page believes it failed, which is the case in which a simple second try would make
  // another one.
  await page.route('**/copyFitment', async (call) => {
    await call.fetch()
    await call.abort()
  }, { times: 1 })
  await step('下一步')
  await said(page, '创建订单失败')
  // Going back and forth after the failure must lead to the same confirmation, from which the
  // order is sent again, this time with a double tap.
  await step('上一步')
  await step('下一步')
  await expect(page.getByText('请确认施工项目信息无误')).toBeVisible()
  await step('下一步', (next) => next.dblclick())
  await said(page, '订单创建成功')
  // Walks back two steps and then forward two, now that the project exists: its manager and
  // template are locked, and passing the confirmation again must not create another project.
  for (const shown of ['请确认施工项目信息无误', '项目已创建，负责人和模板不能在此修改']) {
    await step('上一步')
    await expect(page.getByText(shown)).toBeVisible()
  }
  for (const shown of ['请确认施工项目信息无误', '启动提示']) {
    await step('下一步')
    await expect(page.getByText(shown)).toBeVisible()
  }
  // toMatchObject also compares the length of a list, so this proves there is exactly one project
  // after the lost answer, the double taps and the walk back and forth.
  expect(created()).toMatchObject([{ status: 'INIT', leaderCompanyUserId: memberOf(platform, '13800000004') }])

  await step('开始项目')
  await said(page, '请选择开始和结束时间')
  await page.getByText('请选择开始时间', { exact: true }).first().click()
  // Both pickers are confirmed with the wheels as they stand, so the end isn't later than the
  // start and the next press is refused.
  await turnWheels(page)
  await page.getByText('请选择结束时间', { exact: true }).first().click()
  await turnWheels(page)
  await step('开始项目')
  await said(page, '结束时间必须晚于开始时间')
  // Next year is later than the start on whatever day the test runs.
  const year = new Date().getFullYear() + 1
  await page.locator('.fc-value').last().click()
  await turnWheels(page, `${year}年`)
  await step('开始项目')
  await said(page, '项目已开始')
  // The chosen end day counts in full, so its time is stored as the last second of that day.
  expect(created()).toMatchObject([{ status: 'PENDING', expectEndTime: expect.stringMatching(new RegExp(`^${year}-.* 23:59:59$`)) }])
})

/** Taps a figure of the statistics: answers with its number, and with what the list was asked for and found. */
async function follow(page: Page, view: string, position: number) {
  await page.getByText('数据统计').filter({ visible: true }).click()
  await page.locator('.views').getByText(view).click()
  // The view has to be active before a figure is read, or the number could still come from the
  // other view.
  await expect(page.locator('.views .active')).toHaveText(view)
  const figure = page.locator('.statistics-card .count').nth(position)
  const number = Number(await figure.locator('.number').innerText())
  // Waiting begins together with the click, so a quick answer isn't missed.
  const [reply] = await Promise.all([page.waitForResponse(/listHouseFitment/), figure.click()])
  return { number, found: (await reply.json()).data.totalSize, query: reply.request().postDataJSON() }
}

test('every number of projects in the statistics leads to just as many in the list', async ({ page, platform }) => {
  // Gives twenty projects the same leader before the page opens, so that the personal view has
  // projects to count.
  platform.world.fitments.all.slice(0, 20).forEach((each) => (each.leaderCompanyUserId = memberOf(platform, FOUNDER)))
  await open(page, `${PAGES}/index`)
  await expect(projects(page).first()).toBeVisible()
  const followed = []
  // Company figures 0 to 24 are followed one after the other, then four personal ones, which makes
  // 29 comparisons.
  for (let position = 0; position < 25; position++) followed.push(await follow(page, '公司统计', position))
  for (const position of [2, 5, 9, 24]) followed.push(await follow(page, '个人统计', position))
  // Comparing whole lists shows at once every position at which a figure and its list disagree.
  expect(followed.map(({ found }) => found)).toEqual(followed.map(({ number }) => number))
  // The last one followed is the personal figure at position 24, whose list must be limited to
  // projects 90 to 100 percent done.
  expect(followed.at(-1)).toMatchObject({ query: { filterType: 'PERSONAL', minFinishPercent: 90, maxFinishPercent: 100 } })
  // Zero equals zero proves little, so more than 15 of the figures must have projects behind them.
  expect(followed.filter(({ number }) => number).length).toBeGreaterThan(15)
})

test('whatever filters the projects can be seen, and taken back', async ({ page, platform }) => {
  const { fitments, organisation } = platform.world
  const activeTab = page.locator('.tabs:visible .active')
  /** What the list asked for when its rows were to be others. */
  const ask = async (act: () => Promise<unknown>) => {
    // Changed filters start the list over, so only a request for page 1 counts; one for a further
    // page, caused by scrolling, is passed over.
    const [request] = await Promise.all([page.waitForRequest((each) => each.url().includes('listHouseFitment') && each.postDataJSON().pageNo === 1), act()])
    return request.postDataJSON()
  }
  const choose = async (name: string, ...choices: string[]) => {
    await menu(page, name).click()
    // Choices are tapped in order, so a menu with two levels takes two names: the group first,
    // then the entry in it.
    for (const choice of choices) await panel(page).getByText(choice, { exact: true }).click()
  }
  await open(page, `${PAGES}/index`)
  await expect(projects(page).first()).toBeVisible()

  await follow(page, '公司统计', 0)
  await expect(inForce(page)).toHaveText('公司统计 · 未开工')
  await expect(activeTab).toHaveText('全部')
  expect(await ask(() => choose('排序', '工期倒序'))).toMatchObject({ statusList: ['INIT'], filterType: 'COMPANY', orderBy: 'DURATION_ASC' })
  // A tab replaces the status that came from the statistics but keeps their scope, so the label
  // shrinks from 公司统计 · 未开工 to 公司统计.
  expect(await ask(() => tab(page, '已完工').click())).toMatchObject({ statusList: ['FINISH'], filterType: 'COMPANY' })
  await expect(inForce(page)).toHaveText('公司统计')
  const closed = await ask(() => inForce(page).locator('.end').click())
  expect(closed).toMatchObject({ statusList: ['FINISH'], orderBy: 'DURATION_ASC' })
  // toMatchObject ignores additional keys, so the absence of the scope needs a check of its own.
  expect(closed).not.toHaveProperty('filterType')

  const type = platform.world.fitmentCatalogue.types.find(({ fitmentName }) => fitmentName === '吊顶龙骨')!
  expect(await ask(() => choose('任务类型', '木工制作', '吊顶龙骨'))).toMatchObject({ fitmentId: type.id, statusList: ['FINISH'] })
  expect(await ask(() => choose('完成度', '76%-100%'))).toMatchObject({ minFinishPercent: '76', maxFinishPercent: '100' })
  await page.getByText('团队审批').click()
  await expect(page.locator('.application-card').first()).toBeVisible()
  // Coming back from another page loads the list again, and the filters chosen before must be in
  // that request.
  expect(await ask(() => page.goBack())).toMatchObject({ fitmentId: type.id, minFinishPercent: '76' })
  await expect(menu(page, '吊顶龙骨')).toBeVisible()
  await expect(menu(page, '76%-100%')).toBeVisible()

  const own = fitments.all.filter((each) => each.companyId === organisation.companies[0].companyId)
  // The village comes from a finished project of the first company that has a task of the chosen
  // type, so a search on top of those filters has something to find.
  const fitment = own.find(({ status, stages }) => status === 'FINISH' && stages.some((stage) => stage.tasks.some((task) => task.type === type)))!
  const { villageName } = fitments.row(fitment) as { villageName: string }
  await page.getByLabel('搜索项目').click()
  // The spaces around the name must be gone from the request, which is compared with the bare
  // name.
  await page.locator('.search-field input').fill(` ${villageName} `)
  expect(await ask(() => page.locator('.search-field input').press('Enter'))).toMatchObject({ villageName, fitmentId: type.id })
  await expect(inForce(page)).toHaveText(villageName)
  await expect(projects(page).first()).toContainText(villageName)
  // The line before has seen a matching row, so an empty list can't pass for a filtered one.
  await expect(projects(page).filter({ hasNotText: villageName })).toHaveCount(0)

  // The search is still there at the next visit, and so is its history once it has ended.
  await page.reload()
  await expect(projects(page).first()).toContainText(villageName)
  expect(await ask(() => inForce(page).locator('.end').click())).toMatchObject({ villageName: '' })
  await page.getByLabel('搜索项目').click()
  // One tap on the history entry searches again, without typing.
  expect(await ask(() => page.locator('.search-history').getByText(villageName).click())).toMatchObject({ villageName })
})

test('of 25 workers who want to join the team each can be passed', async ({ page, platform }) => {
  const { workers, contacts } = platform.world
  const { companyId } = platform.world.organisation.companies[0]
  // Empties the existing array instead of replacing it, so whatever else holds it sees the same
  // list.
  workers.applications.length = 0
  // Index 0 becomes 工人101 and index 24 becomes 工人125; the numbers all have three digits, so no
  // name is contained in another and filtering by text finds one card.
  const people = Array.from({ length: 25 }, (_, index) => contacts.addCustomer(`工人${index + 101}`, `1380001${1000 + index}`, '').id)
  people.forEach((companyUserId) => workers.apply({ companyId, taskId: '', companyUserId, approvalDesc: '申请加入' }))
  const cards = page.locator('.application-card:visible')

  await open(page, `${PAGES}/team-approve`)
  expect(await readThrough(page, '.applicant', cards)).toHaveLength(25)
  const last = cards.filter({ hasText: '工人101' })
  await last.click()
  // Refused once: the message must be shown and the button must still work for the second press.
  platform.faults.add({ path: 'approveJoinDecoTeamApply', kind: 'refuse', message: '团队人数已满', times: 1 })
  await button(page, '同意').click()
  await said(page, '团队人数已满')
  await button(page, '同意').click()
  await said(page, '操作成功')
  await expect(last).toContainText('已通过')
  // people[0] is 工人101, the applicant whose card was opened.
  expect(workers.team.some((each) => each.companyId === companyId && each.companyUserId === people[0])).toBe(true)

  // Decided behind the page's back, so the new state can only appear once the list is loaded
  // again.
  workers.decide(platform.world.organisation.members[0], workers.applications[0].id, 'REJECT')
  // Back to the top first, since pulling down refreshes only from there.
  await page.mouse.wheel(0, -9000)
  await pullDown(page)
  await expect(cards.first()).toContainText('已拒绝')
  await cards.first().click()
  await expect(page.getByText('申请人信息')).toBeVisible()
  // An application already decided can be looked at but offers no approval.
  await expect(button(page, '同意')).toHaveCount(0)
})

test('of 25 workers who want a task each can be passed, and the task closed to others', async ({ page, platform }) => {
  const { workers, contacts, fitments, fitmentPlans } = platform.world
  const { companyId } = platform.world.organisation.companies[0]
  const fitment = fitments.all.find((each) => each.companyId === companyId && each.status === 'PENDING')!
  const [task, other] = fitment.stages[0].tasks
  workers.applications.length = 0
  const people = Array.from({ length: 25 }, (_, index) => contacts.addCustomer(`工人${index + 101}`, `1380001${1000 + index}`, '').id)
  // Index 0 is falsy, so the first worker applies for the other task and the remaining 24 for this
  // one. Both kinds appear in the project's list of 25.
  people.forEach((companyUserId, index) => workers.apply({ companyId, taskId: index ? task.id : other.id, companyUserId, approvalDesc: `第${index + 1}位` }))
  // Opened to the public here so that the test can close it later.
  task.fitmentPublicFlag = 1
  const cards = page.locator('.application-card:visible')

  await open(page, `${PAGES}/approve`, { projectId: fitment.id, status: fitment.status })
  expect(await readThrough(page, '.description', cards)).toHaveLength(25)
  // The whole of 第2位 is needed: 第12位 and 第22位 don't contain it, though they do contain 2位.
  await cards.filter({ hasText: '第2位' }).click()
  // 24 rather than 25, because the first worker's application belongs to the other task.
  await expect(page.locator('.figure .number')).toHaveText(['24', '0', '24'])
  const applicant = page.locator('.applicant').filter({ hasText: '第2位' })
  // Scrolls until the applicant's page has loaded; second in the list of people, he need not be on
  // the first page.
  while (!(await applicant.count())) await page.mouse.wheel(0, 800)
  await applicant.locator('.wd-button').click()
  await expect(page.getByText('确定要通过 工人102 的申请吗？')).toBeVisible()
  await dialogButton(page, '确定').click()
  await expect(applicant).toContainText('已通过')
  // The approval must have assigned the task to him in the world, not only changed the label.
  expect(workers.assignments.some((each) => each.taskId === task.id && each.companyUserId === people[1])).toBe(true)

  await page.mouse.wheel(0, -9000)
  await page.getByText('关闭公开').click()
  await dialogButton(page, '确定').click()
  await expect(page.getByText('开启公开')).toBeVisible()
  // people[0] has not applied for this task before, so the error can only come from its being
  // closed. Looking the task up first makes the check fail if it doesn't exist, since then nothing
  // is thrown with this message.
  expect(() => fitmentPlans.findTask(task.id) && workers.applyForTask(task.id, people[0])).toThrow('该任务未公开')
  await page.goBack()
  // The list must show the decision on return, and opening the task once more shows that it has
  // stayed closed.
  await expect(cards.filter({ hasText: '第2位' })).toContainText('已通过')
  await cards.filter({ hasText: '第2位' }).click()
  await expect(page.getByText('开启公开')).toBeVisible()
})
