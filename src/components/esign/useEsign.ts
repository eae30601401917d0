import { computed, type Ref, ref } from 'vue'
import { createEsignContract, type EsignContractSummary, type EsignTemplate, listEsignTemplates, recreateEsignContract } from '@/api/esign'
import { callPlatform } from '@/composables/platformCall'
import { toast } from '@/utils/feedback'
import { numericId } from '@/utils/ids'
import { openPage } from '@/utils/navigation'
import { type EsignPaper, esignPapers } from './esignPapers'

interface SignedPaper {
  status?: string
  esignContract?: EsignContractSummary | null
}

/** Without success: the next contract takes its place. */
const ENDED = ['REVOKED', 'REFUSED', 'EXPIRED']

/** The electronic contract on the page of its paper, for `EsignSection` and `EsignButton`. `renew` loads the paper again. */
export function useEsign(kind: EsignPaper, id: string, paper: Ref<SignedPaper | undefined>, renew: () => void) {
  const texts = esignPapers[kind]
  const contract = computed(() => paper.value?.esignContract ?? {})
  /** Empty while there is no contract. */
  const status = computed(() => (contract.value.status === 'NONE' ? '' : (contract.value.status ?? '')))
  const isOffered = computed(() => (texts.statuses as readonly string[]).includes(paper.value?.status ?? ''))
  const isAgain = computed(() => isOffered.value && ENDED.includes(status.value))
  const canCreate = computed(() => isOffered.value && (!status.value || isAgain.value))

  const openContract = (contractId = contract.value.contractId) =>
    void (contractId && openPage('/pages/workspace/deal-manage/esign-contract', { contractId, [texts.idField]: id }))

  const isAsking = ref(false)
  const question = computed(() => `确认基于${texts.source}${isAgain.value ? '重新' : ''}${texts.outcome}，确认创建？`)
  const isChoosing = ref(false)
  const templates = ref<EsignTemplate[]>([])

  async function create(template: EsignTemplate): Promise<void> {
    isChoosing.value = false
    const source = { [texts.idField]: numericId(id), templateId: numericId(template.id) } as Parameters<typeof createEsignContract>[0]
    const send = isAgain.value ? recreateEsignContract : createEsignContract
    const reply = await callPlatform(send(source), { loading: '创建中', success: '创建成功' })
    // It may have its contract already: from a colleague, or from a try whose answer was lost.
    if (!reply) return renew()
    if (!reply.data) return
    uni.$emit(texts.event)
    openContract(reply.data.id)
  }

  /** The paper may have changed behind the question. */
  async function confirm(): Promise<void> {
    isAsking.value = false
    if (!isOffered.value) return toast(texts.refusal)
    if (!canCreate.value) return openContract()
    const reply = await callPlatform(listEsignTemplates({ bizType: texts.bizType }), { loading: '加载模版' })
    if (!reply) return
    templates.value = (reply.data ?? []).filter((template) => template.status === 'ENABLED')
    if (!templates.value.length) toast(texts.noTemplate)
    else if (templates.value.length === 1) await create(templates.value[0])
    else isChoosing.value = true
  }

  return { texts, contract, status, isAgain, canCreate, openContract, isAsking, question, confirm, isChoosing, templates, create }
}

export type Esign = ReturnType<typeof useEsign>
