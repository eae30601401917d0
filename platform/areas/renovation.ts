/*
 * Maps the renovation routes onto the services that do the work: `fitments` for projects,
 * `fitmentPlans` for their stages and tasks, `fitmentCatalogue` for reusable types and templates,
 * `siteWork` for logs, owners and punches, and `workers` for people. Many routes first resolve the
 * project with `fitments.find`, which also receives the member, and hand the result on. Others
 * pass the member and the raw input along and leave the lookup to the service. Little is decided
 * here beyond choosing between two calls, filling in defaults and shaping answers.
 */
import type { Api } from '../api'
import { flag, isSet, page } from '../records'
import type { World } from '../world'

/** The renovation of houses: projects, their plans, what happens on site, and the people who work there. */
export function renovationArea(api: Api, { fitments, fitmentCatalogue, fitmentPlans, fitmentOverview, siteWork, workers, houses, chat, files }: World): void {
  const path = '/api/vorar/houseBuilding'

  // `list` selects with the whole input, then `page` cuts the result and applies `row`.
  api.post(`${path}/listHouseFitment`, ({ input, member }) => page(fitmentOverview.list(member, input), input, fitmentOverview.row))
  api.post(`${path}/getFitmentStatistics`, ({ input, member }) => fitmentOverview.statistics(member, input))
  api.get(`${path}/getHouseFitment`, ({ input, member }) => {
    // A project can be reached by its own id or through its house. The second way may find none,
    // and the guard below then passes that empty result on instead of building a record.
    const fitment = isSet(input.id) ? fitments.find(input.id, member) : fitments.of(houses.find(input.houseId))
    return fitment && fitments.record(fitment, member)
  })
  // Only the new project's id goes back; the client has to fetch the rest with it.
  api.post(`${path}/copyFitment`, ({ input, member }) => ({ id: fitments.create(member, input).id }))
  // One route serves both ends of a project: FINISH closes it, and any other status, even a
  // missing one, starts it.
  api.post(`${path}/startFitment`, ({ input, member }) =>
    (input.fitmentStatus === 'FINISH' ? fitments.finish(member, input.id) : fitments.start(member, input)))
  api.post(`${path}/revokeFitmentFinish`, ({ input, member }) => fitments.reopen(member, input.fitmentId))
  api.post(`${path}/changeFitmentLeader`, ({ input, member }) => fitments.changeLeader(member, input.fitmentId, input.newLeaderCompanyUserId))
  api.post(`${path}/publicProject`, ({ input, member }) => fitments.publish(member, input))
  api.post(`${path}/uploadFitmentFile`, ({ input, member }) => fitments.saveFiles(member, input))

  // `workers.figures` is handed over as a function, so the plan record gets its worker numbers
  // through the argument.
  api.get(`${path}/getFitmentInfo`, ({ input, member }) => fitmentPlans.record(fitments.find(input.id, member), workers.figures))
  // Here `fitmentId` is the id of the stage's type, whereas in most inputs of this area it names
  // the project. A house without a project gives an empty list, not an error.
  api.get(`${path}/GetHouseBuildingZxdm`, ({ input }) => ({
    houseBuildingList: fitments.of(houses.find(input.id))?.stages.map(({ type, fitmentStatus }) =>
      ({ fitmentId: type.id, fitmentName: type.fitmentName, stageStatus: fitmentStatus })) ?? [],
  }))
  api.post(`${path}/saveFitmentInfo`, ({ input, member }) => fitmentPlans.saveItem(member, input))
  api.post(`${path}/deleteFitmentInfo`, ({ input, member }) => fitmentPlans.removeItem(member, input.id))
  // The two branches work on different levels: FINISH ends a single task, anything else starts a
  // whole stage.
  api.post(`${path}/startFitmentInfo`, ({ input, member }) =>
    (input.fitmentStatus === 'FINISH' ? fitmentPlans.finishTask(member, input.id) : fitmentPlans.startStage(member, input)))
  api.post(`${path}/toggleFitmentPublicStatus`, ({ input, member }) => fitmentPlans.togglePublic(member, input.fitmentInfoId, input.fitmentPublicFlag))

  api.post(`${path}/listFitment`, ({ input, member }) => fitmentCatalogue.list(member, input))
  api.post(`${path}/saveFitment`, ({ input, member }) => fitmentCatalogue.save(member, input))
  api.post(`${path}/deleteFitment`, ({ input, member }) => fitmentCatalogue.remove(member, input.id))
  api.post(`${path}/listFitmentTemplate`, ({ input, member }) => {
    const templates = fitmentCatalogue.listTemplates(member)
    // Without a page number the client wants everything, so the page is made as large as the list:
    // 7 templates give a `pageSize` of 7. This is why the list is fetched into a variable first.
    return page(templates, isSet(input.pageNo) ? input : { pageSize: templates.length }, fitmentCatalogue.templateRecord)
  })
  api.get(`${path}/getFitmentTemplate`, ({ input, member }) => fitmentCatalogue.templateRecord(fitmentCatalogue.template(input.id, member)))
  api.post(`${path}/saveFitmentTemplate`, ({ input, member }) => fitmentCatalogue.saveTemplate(member, input))
  api.post(`${path}/deleteFitmentTemplate`, ({ input, member }) => fitmentCatalogue.removeTemplate(member, input.id))

  api.post(`${path}/followHouseBuildingZxdm`, ({ input, member }) => siteWork.write(member, input))
  api.post(`${path}/ListHouseBuildingFollowZxdm`, ({ input, member }) => {
    const records = siteWork.listRecords(member, input.fitmentId)
    // Same rule as for templates: no `pageNo` means all records on one page.
    return page(records, isSet(input.pageNo) ? input : { pageSize: records.length })
  })
  api.post('/api/derir/fitment/listFitmentPublicLogs', ({ input, member }) =>
    page(siteWork.publicRecords(fitments.find(input.fitmentId, member)), input, siteWork.publicRecord))
  // A missing list of logs is passed as an empty one.
  api.post(`${path}/addLogToPublic`, ({ input, member }) => siteWork.publish(member, input.fitmentId, input.originalLogIds ?? []))
  api.post(`${path}/deletePublicLog`, ({ input, member }) => siteWork.withdraw(member, input))
  api.post(`${path}/listFitmentCUsers`, ({ input, member }) => siteWork.owners(fitments.find(input.fitmentId, member)))
  api.post(`${path}/removeCUserFromFitment`, ({ input, member }) => siteWork.removeOwner(fitments.find(input.fitmentId, member), input.companyUserId))
  // Written straight onto the project, with `flag` converting the input; `void` keeps the assigned
  // value out of the answer.
  api.post(`${path}/toggleAllowCUserJoin`, ({ input, member }) => void (fitments.find(input.fitmentId, member).allowCUserJoin = flag(input.allowCUserJoin)))

  api.post(`${path}/setFitmentPunchPoint`, ({ input, member }) => siteWork.setPunchPoint(member, input))
  api.post(`${path}/punchFitment`, ({ input, member }) => siteWork.punch(member, input))
  // Shares `punch` with the normal route; the third argument alone marks the punch as abnormal.
  api.post(`${path}/abnormalPunchFitment`, ({ input, member }) => siteWork.punch(member, input, true))
  // The punch queries and the worker count call the project `projectId`, not `fitmentId`. Mixing
  // up the two leaves the lookup without an id.
  api.post(`${path}/getFitmentPunchCalendar`, ({ input, member }) => siteWork.calendar(fitments.find(input.projectId, member), input))
  // The day is matched as the beginning of `punchTime`, so `date` must be written in the same
  // format. A shorter prefix selects a longer period, and a missing date becomes the text
  // 'undefined' and matches nothing.
  api.get(`${path}/listFitmentPunch`, ({ input, member }) =>
    siteWork.punchesOf(fitments.find(input.projectId, member)).filter((each) => each.punchTime.startsWith(String(input.date))).map(siteWork.punchRecord))

  api.post(`${path}/getFitmentWorkerCount`, ({ input, member }) => {
    // The count is taken from the same list that is returned, so the two cannot disagree.
    const workerList = workers.ofProject(fitments.find(input.projectId, member))
    return { totalWorkerCount: workerList.length, workerList }
  })
  api.post(`${path}/listWorker`, ({ member }) => workers.teamOf(member))
  api.post(`${path}/updateWorkerRemark`, ({ input, member }) => workers.note(member, input.workerId, input.remark))
  api.post('/api/derir/worker/kickOutWorker', ({ input, member }) => workers.dismiss(member, input.id))
  // Addressed by task, not by project: `fitmentInfoId` names an entry of the plan, as it does when
  // a worker is added below.
  api.get(`${path}/listFitmentLeadersByInfoId`, ({ input, member }) => workers.onTask(member, input.fitmentInfoId))
  api.post(`${path}/addWorkerToProject`, ({ input, member }) => workers.add(member, input.fitmentInfoId, input.companyUserId))
  api.post(`${path}/removeWorkerFromProject`, ({ input, member }) => workers.remove(member, input.id))
  api.post(`${path}/evaluateFitmentWorker`, ({ input, member }) => workers.rate(member, input))
  api.get(`${path}/getFitmentWorkerEvaluationDetail`, ({ input, member }) => workers.rating(member, input.evaluationId))

  /** The two lists of applications answer with the rows alone. */
  api.post(`${path}/listFitmentProjectApplyList`, ({ input, member }) =>
    page(workers.taskApplications(member, input), input, workers.taskApplicationRecord).dataList)
  // Runs the same query as the list above but without paging, so it answers with an array even for
  // a single application.
  api.post(`${path}/getFitmentProjectApplyDetail`, ({ input, member }) => workers.taskApplications(member, input).map(workers.taskApplicationRecord))
  // Applications for a task and for the team are both settled by `workers.decide`; the team route
  // further down differs only in sending the id as `approvalId`.
  api.post(`${path}/updateFitmentProjectApplyStatus`, ({ input, member }) => workers.decide(member, input.id, input.approvalStatus))
  api.post(`${path}/listCompanyJoinDecoTeamApply`, ({ input, member }) =>
    page(workers.teamApplications(member), input, workers.teamApplicationRecord).dataList)
  // The member goes into the lookup along with the id, before the record is built.
  api.get(`${path}/getCompanyJoinDecoTeamApply`, ({ input, member }) => workers.teamApplicationRecord(workers.application(input.id, member)))
  api.post('/api/derir/worker/approveJoinDecoTeamApply', ({ input, member }) => workers.decide(member, input.approvalId, input.approvalStatus))

  /** A project has one group; whoever makes it a second time only brings people along. */
  api.post('/api/derir/worker/createChatRoom', ({ input, member }) => {
    const fitment = fitments.find(input.fitmentId, member)
    // Ids may arrive as numbers and are turned into text before they reach the chat.
    const people: string[] = (input.companyUserIdList ?? []).map(String)
    const avatar = isSet(input.avatar) ? files.idOf(String(input.avatar)) : ''
    // `chatRoomNo` on the project tells whether the group exists. If it does, the caller and the
    // listed people are brought in, and the name and avatar sent are ignored. If not, the new
    // room's number is stored, so the next call takes the first branch. Either way the answer
    // below holds the project's one room.
    if (fitment.chatRoomNo) chat.bring(fitment.chatRoomNo, [member.id, ...people])
    else fitment.chatRoomNo = chat.found(member.id, people, { name: String(input.roomName ?? '').trim(), avatar })
    return { roomNo: fitment.chatRoomNo }
  })
}
