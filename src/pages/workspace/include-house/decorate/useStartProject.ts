import { computed, ref, shallowRef } from 'vue'
import { listMyCompanyUser, type OrgMember } from '@/api/organisation'
import { copyFitment, type FitmentTemplate, getHouseFitment, startFitment } from '@/api/renovation'
import type { Id } from '@/api/types'
import type { PickerOption } from '@/components/popup/PickerSheet.vue'
import { doubleTap } from '@/composables/doubleTap'
import { callPlatform } from '@/composables/platformCall'
import { isSettled, usePersistentLoad } from '@/composables/usePersistentLoad'
import { toast } from '@/utils/feedback'
import { pageInFront } from '@/utils/navigation'
import { pause } from '@/utils/pause'
import { isSuccess, quietly } from '@/utils/request'

/** A project that waits for its beginning. */
export interface CreatedProject {
  id: Id
  leaderId?: Id
}

/** In milliseconds. */
const PAGE_CHANGE = 1000

export const leaderOption = ({ companyUserId, nickname = '' }: OrgMember): PickerOption => ({ value: companyUserId, label: nickname })

/** From a house to its renovation project: who leads it and what is done, then the project itself, then its beginning. */
export function useStartProject(houseId: string, created?: CreatedProject) {
  const currentStep = ref(created ? 3 : 1)
  /** The project. Once there is one, neither its leader nor its template can be changed here. */
  const orderId = ref(created?.id)
  const isCreated = computed(() => orderId.value !== undefined)

  const leader = shallowRef<PickerOption>()
  const template = shallowRef<FitmentTemplate>()
  /** Now or later. */
  const startProject = ref(true)
  const startTime = ref('')
  const endTime = ref('')
  const createOrderLoading = ref(false)

  const showLeader = usePersistentLoad(async () => {
    const reply = await quietly(() => listMyCompanyUser()).catch(() => undefined)
    const person = isSuccess(reply) && reply?.data?.find(({ companyUserId }) => String(companyUserId) === String(created?.leaderId))
    if (person) leader.value = leaderOption(person)
    return isSettled(reply)
  })
  if (created) void showLeader()

  /** What a call that was never answered has asked for. The platform may have made the project: a second one must not follow. */
  let unanswered: { leader?: PickerOption; template?: FitmentTemplate } | undefined

  async function findCreated(): Promise<boolean> {
    const reply = await callPlatform(getHouseFitment({ houseId }), { loading: '创建中...', failed: '创建订单失败' })
    if (!reply) return false
    if (reply.data?.id) {
      leader.value = unanswered?.leader
      template.value = unanswered?.template
      orderId.value = reply.data.id
    }
    unanswered = undefined
    return true
  }

  async function create(): Promise<void> {
    if (unanswered && !(await findCreated())) return
    if (!isCreated.value) {
      const choice = { leader: leader.value, template: template.value }
      const call = copyFitment({ houseId, fitmentId: template.value!.id, companyUserId: leader.value!.value })
      call.catch(() => (unanswered = choice))
      const reply = await callPlatform(call, { loading: '创建中...', refused: '创建订单失败', failed: '创建订单失败' })
      if (!reply) return
      orderId.value = reply.data.id
    }
    toast('订单创建成功', 'success')
    currentStep.value = 3
  }

  async function goOn(): Promise<void> {
    if (isCreated.value) currentStep.value += 1
    else if (currentStep.value === 2) {
      createOrderLoading.value = true
      await create().finally(() => (createOrderLoading.value = false))
    } else if (!leader.value) toast('请先选择负责人')
    else if (!template.value) toast('请先选择施工模板')
    else currentStep.value = 2
  }

  async function start(): Promise<boolean> {
    if (!startTime.value || !endTime.value) toast('请选择开始和结束时间')
    else if (endTime.value <= startTime.value) toast('结束时间必须晚于开始时间')
    else {
      const times = { startTime: `${startTime.value} 00:00:00`, expectEndTime: `${endTime.value} 23:59:59` }
      const call = startFitment({ id: orderId.value!, fitmentStatus: 'PENDING', ...times })
      return Boolean(await callPlatform(call, { loading: '提交中', success: '项目已开始', refused: '开始项目失败', failed: '开始项目失败' }))
    }
    return false
  }

  async function finish(): Promise<void> {
    const page = pageInFront()
    if (startProject.value && !(await start())) return
    if (!startProject.value) toast('项目创建完成', 'success')
    page.close()
    // Until the page has gone, another tap would go back once more.
    await pause(PAGE_CHANGE)
  }

  let isBusy = false
  async function next(): Promise<void> {
    if (isBusy) return
    isBusy = true
    // The second tap of a double tap would hit what the next step has in that place.
    const isOver = doubleTap()
    await (currentStep.value < 3 ? goOn() : finish()).then(isOver).finally(() => (isBusy = false))
  }

  function previous() {
    if (!isBusy) currentStep.value = Math.max(1, currentStep.value - 1)
  }

  function chooseStart(now: boolean) {
    startProject.value = now
    if (!now) startTime.value = endTime.value = ''
  }

  return {
    currentStep, orderId, isCreated, leader, template, startProject, startTime, endTime, createOrderLoading,
    chooseStart, next, previous,
  }
}
