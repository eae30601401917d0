import { daysAgo, timeText } from '../../records'
import type { World } from '..'
import type { House } from '../house'
import { portrait } from '../pictures'
import { createRandom } from '../random'
import { BUILT_IN, type ItemType, STAGE, TASK } from '../renovation/catalogue'
import { type Stage, stagesOf, tasksOf } from '../renovation/plan'
import type { Fitment } from '../renovation/projects'

const DAY = 86_400_000

/** What every company finds in its catalogue: the stages with their days, and their tasks with theirs. */
const builtIn = `
  水电改造 10: 水电定位 1, 墙面开槽 2, 水管铺设 3, 电线布管 3, 打压测试 1
  墙面处理 8: 铲除旧墙皮 2, 墙面找平 3, 防水施工 2, 闭水试验 2
  地面施工 9: 地面找平 2, 瓷砖铺贴 5, 地板安装 2
  木工制作 10: 吊顶龙骨 3, 石膏板封面 2, 定制柜安装 4
  油漆施工 8: 腻子打磨 3, 底漆 1, 面漆 2, 踢脚线收口 1
  安装工程 7: 橱柜安装 2, 卫浴安装 2, 灯具安装 1, 开关面板 1
  验收阶段 3: 全屋保洁 1, 竣工验收 1
  其他 5: 垃圾清运 1, 软装布置 3`.trim().split('\n').map((line) => {
  const [, stage, days, tasks] = /(\S+) (\d+): (.+)/.exec(line)!
  return { stage, days: Number(days), tasks: tasks.split(', ').map((task) => task.split(' ')) }
})

const templateRows: [title: string, remark: string, stages: number[]][] = [
  ['标准精装', '适合毛坯或旧房全屋翻新，含水电、墙地面、木作到验收。', [0, 1, 2, 3, 4, 5, 6]],
  ['快速翻新', '只做墙面、油漆和安装，两到三周交付。', [1, 4, 5, 6]],
  ['局部改造', '厨卫改造，不动客厅和卧室。', [0, 2, 5]],
  ['美化出租', '', [4, 7]],
]
const trades = ['水电工', '瓦工', '木工', '油漆工', '安装工', '保洁']
const workerNames = ['周师傅', '刘建军', '张国强', '陈水生', '吴工', '黄师傅', '李铁柱', '赵木匠', '孙师傅', '马大勇']
const notes = ['已按图纸完成，现场已清理。', '材料到场，明天继续。', '墙面平整度已复核，符合要求。', '管线已拍照留档，业主已确认走向。', '今天下雨，工期顺延半天。', '打压测试 0.8MPa，30 分钟无渗漏。']

/** A renovation project for every house that is being renovated or has been; some wait for their beginning. */
export function seedRenovation({ organisation, houses, communities, contacts, files, fitments, fitmentCatalogue, siteWork, workers }: World): void {
  const random = createRandom(9)
  const kinds = builtIn.map(({ stage, days, tasks }) => {
    const type = fitmentCatalogue.addType({ companyId: BUILT_IN, fitmentName: stage, fitmentType: STAGE, fitmentDay: days })
    return {
      type, tasks: tasks.map(([fitmentName, taskDays]) =>
        fitmentCatalogue.addType({ companyId: BUILT_IN, parentId: type.id, fitmentName, fitmentType: TASK, fitmentDay: Number(taskDays) })),
    }
  })
  const [anju] = organisation.companies
  const own = ['旧家具处理', '甲醛检测'].map((fitmentName, index): ItemType => fitmentCatalogue.addType({
    companyId: anju.companyId, parentId: kinds[7].type.id, fitmentName, fitmentType: TASK, fitmentDay: index + 1, fitmentDesc: '本公司交付前必做',
  }))
  organisation.companies.forEach(({ companyId }, company) => templateRows.forEach(([title, remark, stages], index) => {
    const chosen = stages.map((stage) => kinds[stage]).map(({ type, tasks }) => ({ type, tasks: company || type !== kinds[7].type ? tasks : [...tasks, ...own] }))
    fitmentCatalogue.addTemplate({ companyId, title, remark, createTime: daysAgo(200 - index * 20), stages: chosen })
  }))
  // More than a page of them.
  for (let room = 1; room <= 9; room++) {
    fitmentCatalogue.addTemplate({ companyId: anju.companyId, title: `${room}号样板间`, remark: '照样板间的做法', createTime: daysAgo(30 - room), stages: [kinds[room % 8], kinds[(room + 3) % 8]] })
  }

  // The workers use the mini-program; 王磊 has the app.
  const people = workerNames.map((name, index) =>
    contacts.addCustomer(name, `1370000${2001 + index}`, files.add('image/svg+xml', portrait(90 + index, false)).fileId).id)
  const wang = organisation.memberIn(organisation.userByPhone('13800000004')!.id, anju.companyId)!.id
  const crew = [wang, ...people.slice(0, 7)]
  crew.forEach((companyUserId, index) => organisation.companies.forEach(({ companyId }, company) => {
    if (company && index % 2) return
    workers.hire(companyId, companyUserId, {
      role: trades[index % trades.length], specialty: trades[index % trades.length], experience: 3 + index * 2, tags: index % 3 ? ['准时'] : ['老班长', '带队', '本地'],
      status: (['ONLINE', 'BUSY', 'OFFLINE'] as const)[index % 3], remark: index === 2 ? '周末不接活' : '', createTime: daysAgo(300 - index * 30),
    })
  }))

  const daysOf = (stages: Stage[]) => stages.reduce((days, stage) => days + (stage.fitmentDay ?? 5), 0)
  /** Works the plan off up to a share of its tasks, a stage after the other. Where time was short, all of it went faster. */
  const work = (stages: Stage[], start: number, end: number, doneShare: number) => {
    const total = stages.flatMap((stage) => stage.tasks).length
    const pace = Math.min(DAY, (end - start) / daysOf(stages) / doneShare)
    let left = Math.round(total * doneShare)
    let time = start
    for (const stage of stages) {
      if (left <= 0 && time > start) break
      const startTime = `${timeText(Math.min(time, end)).slice(0, 10)} 00:00:00`
      time += (stage.fitmentDay ?? 5) * pace
      Object.assign(stage, { startTime, fitmentStatus: 'WAIT_FINISH' })
      stage.tasks.forEach((task) => Object.assign(task, left-- > 0
        ? { startTime, fitmentStatus: 'FINISH', endTime: timeText(Math.min(Date.parse(startTime) + (task.fitmentDay ?? 1) * pace, end)) }
        : { startTime, fitmentStatus: 'WAIT_FINISH' }))
      if (stage.tasks.every((task) => task.fitmentStatus === 'FINISH')) Object.assign(stage, { fitmentStatus: 'FINISH', endTime: stage.tasks.map((task) => task.endTime).sort().at(-1)! })
    }
  }
  const staff = new Map(organisation.companies.map(({ companyId }) => [companyId, organisation.membersOf(companyId).map((each) => each.id)]))

  /** People, records and punches on a project that is or was under way. */
  const fill = (fitment: Fitment, house: House) => {
    const isOver = fitment.status === 'FINISH'
    const begun = tasksOf(fitment).filter((task) => task.startTime)
    const hands = random.several(fitment.companyId === anju.companyId ? crew : crew.filter((_, index) => index % 2 === 0), 3)
    begun.forEach((task, index) => {
      if (index % (isOver ? 6 : 2)) return
      const assignment = workers.assign(task.id, hands[index % hands.length])
      if (task.fitmentStatus !== 'FINISH' || random.chance(0.4)) return
      assignment.rating = { id: `${assignment.id}1`, score: random.between(3, 5), comment: random.of(['手艺好，干活细', '准时完工', '']), evaluator: fitment.leaderCompanyUserId, createTime: task.endTime }
    })
    const last = isOver ? (Date.now() - Date.parse(fitment.finishTime)) / DAY : random.of([0, 0, 0, 2, 4, 9])
    const community = communities.find(house.villageId)
    for (let entry = isOver ? 2 : 6; entry > 0; entry--) {
      const createTime = daysAgo(last + entry - 0.98)
      if (createTime < fitment.startTime) continue
      const writer = random.of(hands)
      siteWork.add({
        fitmentId: fitment.id, taskId: random.of(begun).id, companyUserId: writer, contentInfo: random.of(notes), createTime,
        imgStrList: house.imgStrList.slice(0, random.between(0, 4)), publicId: random.chance(0.4) ? `${fitment.id}${entry}` : '',
      })
      siteWork.addPunch({
        fitmentId: fitment.id, companyUserId: writer, client: writer === wang ? 100005 : 100011, type: entry === 3 ? 2 : 1, punchTime: createTime,
        longitude: String(community?.villagePosX ?? ''), latitude: String(community?.villagePosY ?? ''), address: community?.villageAddress ?? '',
      })
    }
    if (random.chance(0.3)) siteWork.join(fitment, random.of(contacts.customers.slice(0, 5)).id, fitment.startTime)
  }

  for (const house of houses.all.filter((each) => each.constructionTime)) {
    const template = random.of(fitmentCatalogue.templates.filter((each) => each.companyId === house.companyId && each.stages.length > 2))
    const leaderCompanyUserId = random.of(staff.get(house.companyId)!)
    const community = communities.find(house.villageId)
    const fitment = fitments.add(house, {
      stages: stagesOf(template), leaderCompanyUserId, createCompanyUserId: leaderCompanyUserId, createTime: house.constructionTime,
      ...(random.chance(0.8) && { punchLongitude: String(community?.villagePosX ?? ''), punchLatitude: String(community?.villagePosY ?? ''), punchRadius: '200' }),
      layoutImgStrList: house.houseLayoutList, effectImgStrList: random.chance(0.5) ? house.imgStrList.slice(0, 2) : [],
    })
    if (house.buildingStatus === 'WAIT' && random.chance(0.3)) {
      house.buildingStatus = 'INIT'
      continue
    }
    const isDone = house.buildingStatus === 'FINISH'
    const startTime = `${house.constructionTime.slice(0, 10)} 00:00:00`
    const start = Date.parse(startTime)
    const planned = daysOf(fitment.stages)
    // Those under way are at every point of their time, and some are late.
    const days = isDone ? planned : Math.max(planned, Math.ceil(((Date.now() - start) / DAY) * random.of([0.9, 1.1, 1.5, 2.2])))
    const end = start + days * DAY - 1000
    const finish = Math.min(end, start + (Date.now() - start) * 0.9)
    Object.assign(fitment, { status: isDone ? 'FINISH' : 'PENDING', startTime, expectEndTime: timeText(end), finishTime: isDone ? timeText(finish) : '' })
    work(fitment.stages, start, isDone ? finish : Date.now(), isDone ? 1 : random.of([0.1, 0.35, 0.6, 0.85]))
    fill(fitment, house)
  }

  // What waits for a decision: of the tasks more than two pages.
  const running = fitments.all.filter((each) => each.companyId === anju.companyId && each.status === 'PENDING')
  const open = running.flatMap((each) => tasksOf(each).filter((task) => task.fitmentStatus === 'WAIT_FINISH'))
  Object.assign(open[0], { fitmentStatus: 'WAIT_AUDIT' })
  Object.assign(open.at(-1)!, { fitmentStatus: 'REJECT' })
  open.slice(0, 8).forEach((task, index) => {
    task.fitmentPublicFlag = 1
    people.slice(7).forEach((companyUserId, row) => workers.apply({
      companyId: anju.companyId, taskId: task.id, companyUserId, approvalDesc: `申请接单：${task.type.fitmentName}，${3 + row * 2}年经验，可马上进场`,
      approvalStatus: index > 5 ? 'REJECT' : 'INIT', createTime: daysAgo(index + row / 4),
    }))
  })
  people.slice(7).forEach((companyUserId, index) => workers.apply({
    companyId: anju.companyId, taskId: '', companyUserId, approvalDesc: '申请加入贵公司装修团队', remark: ['自带工具', '可带三人小队', ''][index], createTime: daysAgo(index + 0.2),
  }))
  workers.apply({ companyId: anju.companyId, taskId: '', companyUserId: people[6], approvalDesc: '申请加入贵公司装修团队', approvalStatus: 'CANCEL', createTime: daysAgo(20) })

  // Each was added in front of the others.
  const newestFirst = (one: { createTime: string }, other: { createTime: string }) => other.createTime.localeCompare(one.createTime)
  fitments.all.sort(newestFirst)
  workers.applications.sort(newestFirst)
}
