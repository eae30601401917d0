/*
 * Gives the page tests what they need to open a route: a table from route to query, the small
 * builders that several routes share, and the function that turns route and query into an address.
 * The table's entries are functions of the running platform, so ids are looked up in the world at
 * the moment of the call and follow whatever it was seeded with. Routes missing from the table
 * need no query. Most lookups assert that a record exists, so a world seeded without one fails
 * while the query is built or used, not with a neat message.
 */
import type { Platform } from '../platform/server'
import { statusOf } from '../platform/world/renovation/projects'

/**
 * Strings and numbers travel as plain text, objects as JSON; `pageAddress` makes the difference,
 * so entries can nest whole records under one name such as `data`.
 */
export type Query = Record<string, string | number | object>

/** A row of the lists from which the pages of demands are opened. */
const demandFor = ({ demands, organisation }: Platform['world'], entrustType: string) =>
  demands.record(demands.all.find((each) => each.entrustType === entrustType)!, organisation.members[0])

/** An application as the list of a company shows it. */
function joinApplication({ applications, organisation }: Platform['world']) {
  // The first application to join, whatever its state; applications of other types are passed
  // over. If the world has none, taking the fields apart throws here.
  const { id, userId, approvalStatus } = applications.all.find(({ approvalType }) => approvalType === 'JOIN_COMPANY')!
  // The name and phone are not taken from the application but from its user, who must therefore
  // exist in the organisation.
  const { nickname, phone } = organisation.user(userId)!
  // Only these four fields go into the address, not the whole application record.
  return { id, approvalStatus, nickname, phone }
}

/** The lock of the finest house. */
const doorLock = ({ world }: Platform) => ({ lockId: world.houses.samples.complete.lock!.id })
/**
 * The same lock as above but under the name `id`. In the table only the lock's detail page takes
 * this form; the other lock routes that share a builder read `lockId`, so the two are not
 * interchangeable.
 */
const doorLockPage = ({ world }: Platform) => ({ id: world.houses.samples.complete.lock!.id })

/** What a share sheet hands to the pages of posters. */
function sharedHouse({ world, origin }: Platform) {
  // File ids become full addresses here. The first picture serves as banner too, so the home needs
  // at least one: an undefined banner would vanish when the query is written as JSON.
  const cover = world.gallery.homes[0].map((picture) => world.files.url(picture))
  // The outer `data` is the name of the single query parameter; everything inside it reaches the
  // page as one JSON text. Three routes for sharing use this same record.
  return {
    data: {
      id: world.houses.samples.complete.id, title: '狮山星湖花园', type: '3室2厅1卫', banner: cover[0], cover, name: '陈宇', mobile: '13800000001',
      company: '@安居房产', qrcode: `${origin}/static/share/logo2.png`,
    },
  }
}

/** What a share sheet hands to the posters that invite agents. */
function invitation({ world, origin }: Platform) {
  // Only the first address is kept, and it fills both the picture list and the banner below.
  const [picture] = world.gallery.homes[0].map((each) => world.files.url(each))
  // Takes the first saved invitation of the first company. The company must have one, since taking
  // `content` out of an empty list throws.
  const [{ content }] = world.savedForms.of(world.organisation.companies[0].companyId, 'HOUSE_INVITE')
  // The saved form is spread first, so the fixed values after it win. A `title` or `content` saved
  // in the form is replaced, while its other fields come through unchanged.
  return {
    data: {
      ...(content as object), title: '诚邀经纪人加入联卖', qrcode: `${origin}/static/share/logo2.png`, imgStrList: [picture], bannerImgList: [{ fileUrl: picture }],
      content: '活动期间分享次数和带看次数达标即可参与抽奖，一等奖扫地机器人一台。',
    },
  }
}

/** What a page needs to be opened with, where it opens nothing sensible without. */
export const queries: Record<string, (platform: Platform) => Query> = {
  'pages/my/study-materials/detail': ({ world }) => ({ id: world.courseware[0].id }),
  'pages/my/settings/manage-enterprise/detail': ({ world }) => ({ companyId: world.organisation.companies[0].companyId }),
  'pages/chat/moments/index2': () => ({ type: 'me' }),
  'pages/chat/moments/detail': ({ world }) => ({ id: world.moments.all[2].id }),
  'pages/house/detail/secondhand/index': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/house-detail2/received': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/house-detail2/include': ({ world }) => ({ id: world.houses.samples.bare.id }),
  'pages/workspace/house-detail/recommend': ({ world }) => ({ id: world.houses.samples.complete.referHouseId }),
  'pages/house/detail/community/index': ({ world }) => ({ id: world.communities.all[0].id }),
  'pages/house/detail/school/index': ({ world }) => ({ id: world.schools.all[0].id }),
  'pages/workspace/house-detail2/putShelves': ({ world }) => ({ id: world.houses.samples.received.id }),
  'pages/workspace/house-detail2/changeRoles': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/house-detail2/followListPage': ({ world }) => ({ id: world.houses.samples.complete.id, type: 'selling' }),
  'pages/workspace/house-detail2/lookUnlockListPage': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/house-detail2/followUp': ({ world }) => ({ id: world.houses.samples.complete.id, type: 'selling', data: { villageName: '狮山星湖花园' } }),
  'pages/workspace/house-detail2/changePanorama': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/house-detail2/changeVideo': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/house-detail2/navigationInfos': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/house-detail/followUp': ({ world }) => ({ id: world.recommendations.all[0].id }),
  'pages/workspace/house-detail/feedbackmsg': ({ world }) => ({ id: world.recommendations.all.find(({ messages }) => messages.length)!.id }),
  'pages/workspace/vr-house/index': ({ world }) => ({ panos: { plat: [{ type: 1, position: [30, 40], img: [world.files.url(world.gallery.homes[0][0])] }] } }),
  'pages/house/publish/houseEdit/survey': ({ world }) => ({ id: world.houses.samples.complete.id, type: 'old' }),
  'pages/house/publish/houseEdit/schoolCorrect': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/house/publish/houseEdit/houseKey': ({ world }) => ({ id: world.houses.samples.complete.id, type: 'old' }),
  'pages/house/publish/houseEdit/houseCertified': ({ world }) => ({ id: world.houses.samples.complete.id, type: 'old' }),
  'pages/house/publish/houseEdit/maintenance': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/house/publish/houseEdit/maintenanceRent': ({ world }) => ({ id: world.houses.all.find(({ houseType }) => houseType === '3')!.id }),
  'pages/house/publish/houseEdit/logList': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/house/detail/out/vrPage': ({ origin }) => ({ vrUrl: `${origin}/static/house/house-no-img.png` }),
  'pages/house/publish/houseTag': () => ({ type: 'old' }),
  'pages/customer/detail/visitor/index': ({ world }) => ({ id: world.visitors.all[0].id }),
  'pages/customer/detail/source/index': ({ world }) => ({ id: servedCustomer(world).id }),
  'pages/customer/detail/partner/index': ({ world }) => ({ id: servedCustomer(world).id }),
  'pages/customer/list/customer-choose': ({ world }) => ({ data: { id: servedCustomer(world).id, type: '2', pageType: 'invite' } }),
  'pages/customer/publish/takeLook': ({ world }) => ({ houseData: { houseId: world.houses.samples.complete.id, houseType: '2' } }),
  'pages/customer/publish/report': ({ world }) => ({ id: servedCustomer(world).id }),
  'pages/customer/publish/document': ({ world }) => ({ id: servedCustomer(world).id }),
  'pages/chat/conversation/index': ({ world }) => ({ type: 'SINGLE', roomNo: world.chat.samples.colleague }),
  'pages/chat/conversation-detail/index': ({ world }) => ({ roomNo: world.chat.samples.team }),
  'pages/contact/friend-vertify/index': ({ world: { contacts, organisation } }) => {
    // The application must be addressed to the first member, because that is the side which gets
    // to answer it.
    const { id, applyUserId } = contacts.applications.find(({ askedUserId }) => askedUserId === organisation.members[0].id)!
    // `cuid` is the user who applied, not the one who was asked.
    return { id, cuid: applyUserId }
  },
  'pages/contact/customer-detail/index': ({ world }) => ({ id: world.contacts.customers[0].id }),
  'pages/upgrade/index': () => ({ data: { version: '9.0.0', notes: '更快的列表', url: 'https://example.com/app.apk' } }),
  'pages/workspace/received-house/lockList': ({ world }) => ({ houseId: world.houses.samples.bare.id }),
  'pages/workspace/commission/detail': ({ world }) => ({ id: world.quotations.all.find(({ villageId }) => world.communities.find(villageId)!.cityId === '320500')!.id }),
  'pages/workspace/receive-house/detail': ({ world }) => ({ id: world.savedForms.of(world.organisation.companies[0].companyId, 'HOUSE_STANDARD')[0].id }),
  'pages/workspace/landlord-entrust/detail/entrustDetail': ({ world }) => ({ data: demandFor(world, '1') }),
  'pages/workspace/landlord-clue/detail/clueDetail': ({ world }) => ({ data: demandFor(world, '3') }),
  'pages/workspace/enterprise-manage/member-department-manage/staff/index': ({ world }) => ({ data: world.organisation.departments.find(({ pid }) => pid)! }),
  'pages/workspace/enterprise-manage/member-join/approve/index': ({ world }) => ({ data: joinApplication(world) }),
  'pages/workspace/enterprise-manage/store-manage/detail/index': ({ world }) => ({ id: world.stores.all[0].id }),
  'pages/workspace/team-manage/detail': ({ world }) => ({ id: world.team.sellers[0].id, type: 1 }),
  'pages/workspace/team-manage/sell-team': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/index-more': () => ({ type: 1 }),
  'pages/workspace/marketing/notes/view': ({ world }) => ({ id: world.marketingNotes.all[0].id }),
  'pages/workspace/marketing/notes/chooseHouse': () => ({ type: 1 }),
  'pages/workspace/mortgage-calculator/result': () => ({ title: '商业贷款', datas: { money: 100, year: 30, lilv: 0.0385 } }),
  'pages/chat/information-detail/index2': ({ world }) => ({ id: world.organisation.members[1].id }),
  'pages/workspace/collection-contract/detail': ({ world }) => ({ id: world.contracts.current(world.houses.samples.complete)!.id }),
  'pages/workspace/collection-contract/followUp': ({ world }) => ({ id: world.contracts.all[0].id }),
  'pages/workspace/collection-contract/followListPage': ({ world }) => ({ id: world.contracts.all[5].id }),
  'pages/workspace/deal-manage/detail': ({ world }) => ({ id: world.deals.of(world.houses.samples.sold.id)!.id }),
  'pages/workspace/deal-manage/edit': ({ world }) => ({ id: world.deals.all[0].id }),
  'pages/other/deal_share': ({ world }) => ({ id: world.deals.of(world.houses.samples.sold.id)!.id, houseId: world.houses.samples.sold.id }),
  'pages/workspace/deal-manage/followUp': ({ world }) => ({ id: world.deals.all[0].id }),
  'pages/workspace/deal-manage/followListPage': ({ world }) => ({ id: world.deals.all[5].id }),
  'pages/workspace/deal-manage/esign-contract': ({ world }) => ({ contractId: world.esignContracts.all.find(({ bizType, status }) => bizType === 'TRANSACTION' && status === 'SIGNING')!.id }),
  'pages/workspace/deal-manage/esign-webview': ({ world: { esignContracts }, origin }) => ({ url: `${origin}/prod-api/esign/sign?token=${esignContracts.all[0].parties[1].token}`, title: '电子签署' }),
  'pages/workspace/payment/followUp': ({ world }) => ({ id: world.expenses.all[0].id }),
  'pages/workspace/payment/followListPage': ({ world }) => ({ id: world.expenses.all[5].id }),
  'pages/lock/lockDetail': doorLockPage,
  'pages/video/play': ({ world }) => ({ id: world.cameras.all.find(({ companyId, onlineStatus }) => companyId === world.organisation.companies[0].companyId && onlineStatus)!.id, name: '客厅' }),
  'pages/lock/function/history': doorLock,
  'pages/lock/function/bindHouse': doorLock,
  'pages/lock/function/remoteUnlock': doorLock,
  'pages/lock/function/password': doorLock,
  'pages/lock/function/passwordList': doorLock,
  'pages/lock/function/setting': doorLock,
  'pages/lock/function/setting/baseInfo': doorLock,
  'pages/lock/function/setting/turnAround': doorLock,
  'pages/lock/function/setting/configWifi/index': doorLock,
  'pages/lock/function/setting/configWifi/wifiSetting': doorLock,
  'pages/lock/function/setting/configWifi/sleep': doorLock,
  'pages/lock/password/password-list': doorLock,
  'pages/lock/password/password-add': doorLock,
  'pages/lock/password/detail': doorLock,
  'pages/lock/fingerprint/fingerprintList': doorLock,
  'pages/lock/fingerprint/fingerprint-add': doorLock,
  'pages/lock/fingerprint/detail': doorLock,
  'pages/lock/iccard/icCardList': doorLock,
  'pages/lock/iccard/iccard-add': doorLock,
  'pages/lock/iccard/detail': doorLock,
  'pages/lock/face/faceList': doorLock,
  'pages/lock/face/face-add': doorLock,
  'pages/lock/face/detail': doorLock,
  'pages/workspace/decorate-house/detail': ({ world }) => ({ id: world.fitments.of(world.houses.samples.complete)!.id }),
  'pages/workspace/decorate-house/tasks': ({ world }) => ({ id: world.fitments.of(world.houses.samples.complete)!.id }),
  'pages/workspace/decorate-house/taskPlan': ({ world }) => ({ id: world.fitments.of(world.houses.samples.complete)!.id }),
  'pages/workspace/decorate-house/taskFile': ({ world }) => ({ id: world.fitments.of(world.houses.samples.complete)!.id }),
  'pages/other/share': sharedHouse,
  'pages/other/shareAgent': sharedHouse,
  'pages/other/shareStore': sharedHouse,
  'pages/workspace/decorate-house/vrPage': ({ origin }) => ({ vrUrl: `${origin}/static/house/house-no-img.png` }),
  'pages/other/shareRecommed': invitation,
  'pages/other/shareActivity': invitation,
  'pages/workspace/collection-contract/edit': ({ world }) => ({ houseid: world.houses.samples.bare.id }),
  'pages/workspace/collection-contract/history': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/payment/detail': ({ world }) => ({ id: world.expenses.all[0].id }),
  'pages/workspace/payment/confirm': ({ world }) => ({ id: world.expenses.all.find(({ outlayStatus }) => outlayStatus === 'PAY')!.id }),
  'pages/workspace/payment/house-payment-detail': ({ world }) => ({ id: world.houses.samples.complete.id }),
  'pages/workspace/decorate-house/logs': ({ world }) => ({ data: openedTask(world) }),
  'pages/workspace/decorate-house/followUp': ({ world }) => ({ data: openedTask(world) }),
  'pages/workspace/decorate-house/taskEdit': ({ world }) => ({ id: openedTask(world).projectId }),
  'pages/workspace/decorate-house/mouldDetail': ({ world }) => ({ id: world.fitmentCatalogue.templates.at(-1)!.id }),
  'pages/workspace/decorate-house/mouldForm': ({ world }) => ({ id: world.fitmentCatalogue.templates.at(-1)!.id }),
  'pages/workspace/decorate-house/addFitment': () => ({ type: 2 }),
  'pages/workspace/include-house/decorate': ({ world }) => ({ houseId: world.houses.samples.received.id }),
  'pages/workspace/decorate-house/team-approve-detail': ({ world }) => ({ id: world.workers.applications.find(({ taskId }) => !taskId)!.id }),
  'pages/workspace/decorate-house/approve': ({ world }) => ({ id: world.workers.applications.find(({ taskId }) => taskId)!.taskId }),
  'pages/workspace/decorate-house/approve-detail': ({ world }) => {
    // Picks an application that belongs to a task, the same one the `approve` route starts from.
    // Those without a `taskId` are left to the `team-approve-detail` route.
    const application = world.workers.applications.find(({ taskId }) => taskId)!
    // The `id` sent is the task's and not the application's. The project is not on the
    // application, so it is reached through the task.
    return { type: 'grab', id: application.taskId, projectId: world.fitmentPlans.findTask(application.taskId).fitment.id }
  },
  'pages/workspace/decorate-house/punch': ({ world }) => ({ id: projectUnderWay(world).id, status: 'PENDING' }),
  'pages/workspace/decorate-house/members': ({ world }) => ({ id: projectUnderWay(world).id, villageName: '狮山星湖花园' }),
  'pages/workspace/scoring/index': ({ world }) => ({ id: world.savedForms.of('', 'SCORE_STANDARD_PLAT')[1].id }),
  'pages/workspace/decorate-house/publicLog': ({ world }) => ({ id: projectUnderWay(world).id, allowCuser: 1 }),
  'pages/workspace/esign-manage/template/edit': ({ world }) => ({ id: world.esignTemplates.all[0].id }),
  'pages/workspace/esign-manage/template/stamp-picker': ({ world: { esignTemplates, files } }) => ({
    fileUrl: files.url(esignTemplates.all[0].fileId), signerIndex: 0, areas: esignTemplates.all[0].signers[0].areasJson, size: 120,
  }),
  'pages/workspace/company-card/caseDetail': ({ world }) => ({ id: world.companyCases.all[0].id }),
  'pages/workspace/company-card/caseEdit': ({ world }) => ({ id: world.companyCases.all[0].id }),
  'pages/workspace/activity/detail': ({ world }) => ({ id: world.activities.samples.underWay.id }),
  'pages/workspace/activity/settlement': ({ world }) => ({ id: world.activities.samples.underWay.id }),
}

/** A page's address below the app's own, every value encoded. */
export function pageAddress(route: string, query: Query = {}): string {
  // Values are encoded after they are turned into text, so `&`, `=` and quotation marks inside
  // JSON cannot split the query. For example `{ id: 'a&b', type: 1 }` becomes `id=a%26b&type=1`,
  // and `{ data: { id: 5 } }` becomes `data=%7B%22id%22%3A5%7D`. Names are written as they are and
  // so must need no encoding.
  const text = Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(typeof value === 'object' ? JSON.stringify(value) : String(value))}`)
    .join('&')
  // An empty query leaves no bare question mark: `pages/chat/index` alone gives
  // `/pages/chat/index`.
  return text ? `/${route}?${text}` : `/${route}`
}

/** A customer of the first company. */
function servedCustomer({ customers, organisation }: Platform['world']) {
  // The customer must also have an agent, not just belong to the company. Several customer routes
  // call this and so open the same record, as long as the world does not change in between.
  return customers.all.find((each) => each.companyId === organisation.companies[0].companyId && each.people.agent)!
}

/** A task under way, with a record of what was done on it, as the task list of its project opens it. */
export function openedTask({ fitments, siteWork, organisation, houses, communities }: Platform['world']) {
  // Only the first company's projects are considered, as in the other builders here.
  const [{ companyId }] = organisation.companies
  // Compares the stored `status`, whereas `projectUnderWay` goes by `statusOf`. This search also
  // demands a suitable task, so the two need not settle on the same project.
  for (const fitment of fitments.all.filter((each) => each.companyId === companyId && each.status === 'PENDING')) {
    for (const stage of fitment.stages) {
      // Both conditions matter: a task still waiting to be finished, and at least one record in
      // the project's site work that names it. Without the second, the log page would open with
      // nothing to show.
      const task = stage.tasks.find((each) => each.fitmentStatus === 'WAIT_FINISH' && siteWork.recordsOf(fitment).some(({ taskId }) => taskId === each.id))
      // Moves on to the next stage; once a task is found, the return below ends both loops, so the
      // first match in project and stage order wins.
      if (!task) continue
      // The address parts come from the project's house, as neither the task nor the stage is read
      // for them.
      const { villageId, buildingNo, unitNo, houseNo } = houses.find(fitment.houseId)
      // Mind the ids: `id` is the house, `projectId` the renovation, and `fitmentId` and `taskId`
      // are both the task. The inner `data` lists all tasks of the same stage, the chosen one
      // included, reduced to id and name.
      return {
        id: fitment.houseId, fitmentId: task.id, taskId: task.id, projectId: fitment.id, fitmentName: task.type.fitmentName, status: task.fitmentStatus,
        stageId: stage.id, stageStatus: stage.fitmentStatus, data: stage.tasks.map(({ id, type }) => ({ id, fitmentName: type.fitmentName })),
        villageName: communities.find(villageId)?.villageName, buildingNo, unitNo, houseNo,
      }
    }
  }
  // Throws instead of returning undefined, so callers can read `projectId` without a check, and a
  // world lacking such a task is reported by name.
  throw new Error('No task under way')
}

/** A renovation of the first company. */
function projectUnderWay({ fitments, organisation }: Platform['world']) {
  // The state is worked out by `statusOf` and not read from the record. The first match is taken,
  // so the routes that call this share one project.
  return fitments.all.find((each) => each.companyId === organisation.companies[0].companyId && statusOf(each) === 'PENDING')!
}
