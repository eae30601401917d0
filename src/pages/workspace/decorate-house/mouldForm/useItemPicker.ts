import { computed, ref, type Ref, shallowRef } from 'vue'
import type { FitmentItemType, FitmentStage } from '@/api/renovation'
import { toast } from '@/utils/feedback'

/** What the catalogue is open for: new stages, another stage in the place of one, or the tasks of one. */
type Purpose = 'add' | 'replace' | 'tasks'

const texts = {
  add: { kind: '1', title: '添加阶段', note: '从预设选项中选择或自定义添加', placeholder: '搜索阶段' },
  replace: { kind: '1', title: '编辑阶段', note: '点击选择新的阶段，选择后立即生效', placeholder: '搜索阶段' },
  tasks: { kind: '2', title: '添加装修项', note: '从预设选项中选择或自定义添加', placeholder: '搜索装修项' },
} as const

/** What a template keeps of an entry of the catalogue. */
const itemOf = ({ id, fitmentName, fitmentType, fitmentDay }: FitmentItemType) => ({ id, fitmentName, fitmentType, fitmentDay })

/** Chooses the stages of a template, and their tasks, from the catalogue. Nothing changes before the choice is confirmed, except where one stage takes another's place. */
export function useItemPicker(stages: Ref<FitmentStage[]>) {
  const isOpen = ref(false)
  const purpose = ref<Purpose>('add')
  /** Of the stage that the choice is for; −1: for none. */
  const position = ref(-1)
  const chosen = shallowRef<FitmentItemType[]>([])

  const itemsThere = () => stages.value[position.value]?.fitmentItemList ?? []
  /** What stands in the template already, where it may stand but once. */
  const taken = computed(() => {
    const rows = purpose.value === 'tasks' ? itemsThere() : stages.value.filter((_, index) => index !== position.value)
    return new Set(rows.map(({ id }) => String(id)))
  })
  const isChosen = ({ id }: FitmentItemType) => chosen.value.some((each) => String(each.id) === String(id))

  function open(wanted: Purpose, at = -1): void {
    purpose.value = wanted
    position.value = at
    chosen.value = wanted === 'tasks' ? itemsThere() : []
    isOpen.value = true
  }

  function change(fields: Partial<FitmentStage>): void {
    stages.value = stages.value.map((stage, index) => (index === position.value ? { ...stage, ...fields } : stage))
  }

  function choose(entry: FitmentItemType): void {
    if (isChosen(entry)) {
      chosen.value = chosen.value.filter(({ id }) => String(id) !== String(entry.id))
    } else if (taken.value.has(String(entry.id))) {
      toast(purpose.value === 'tasks' ? '该任务已存在' : '该阶段已存在', 'none', { duration: 2000 })
    } else if (purpose.value === 'replace') {
      change(itemOf(entry))
      isOpen.value = false
    } else {
      chosen.value = [...chosen.value, entry]
    }
  }

  function confirm(): void {
    const items = chosen.value.map(itemOf)
    if (purpose.value === 'tasks') change({ fitmentItemList: items })
    else stages.value = [...stages.value, ...items.map((item) => ({ ...item, fitmentItemList: [] }))]
    isOpen.value = false
  }

  return {
    isOpen, open, choose, confirm,
    texts: computed(() => texts[purpose.value]),
    submitText: computed(() => (purpose.value === 'replace' ? '' : `确定选择 (${chosen.value.length})`)),
    markOf: (entry: FitmentItemType) => (isChosen(entry) ? 'chosen' : taken.value.has(String(entry.id)) ? 'taken' : undefined),
    /** With what is chosen although the catalogue no longer has it. */
    find(catalogue: FitmentItemType[], text: string): FitmentItemType[] {
      const known = new Set(catalogue.map(({ id }) => String(id)))
      return [...catalogue, ...chosen.value.filter(({ id }) => !known.has(String(id)))].filter(({ fitmentName }) => (fitmentName ?? '').includes(text))
    },
  }
}
