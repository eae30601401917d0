import { computed, ref } from 'vue'
import { type Activity, type ActivityPrize, type ActivityUser, submitWinList } from '@/api/activity'
import { useRecordForm } from '@/composables/useRecordForm'
import { showConfirm, toast } from '@/utils/feedback'
import { goBack } from '@/utils/navigation'

interface Award {
  prize: ActivityPrize
  /** A place for each piece of the prize. */
  winners: (ActivityUser | undefined)[]
}

/** Who wins which prize of a closed activity: chosen place by place, and sent once. */
export function useSettlement({ id, prizeList }: Activity) {
  const record = useRecordForm<{ awards: Award[] }>({
    empty: () => ({ awards: (prizeList ?? []).map((prize) => ({ prize, winners: Array.from({ length: Number(prize.prizeNum) || 0 }, () => undefined) })) }),
    save: ({ awards }) => submitWinList({
      id,
      prizeWinList: awards.flatMap(({ prize, winners }) => winners.flatMap((winner, index) =>
        (winner?.companyUserId ? { prizeLevel: prize.level, companyUserId: winner.companyUserId, winOrder: index + 1 } : []))),
    }),
    savingText: '提交中...',
    savedText: '提交成功',
    saved() {
      uni.$emit('refreshActivityList')
      goBack()
    },
  })
  const { awards } = record.form
  const isComplete = computed(() => awards.every(({ winners }) => winners.every(Boolean)))

  async function submit(): Promise<void> {
    if (!isComplete.value) return toast('请先为所有奖品选择获奖人')
    const { confirm } = await showConfirm('确定要提交获奖名单吗？提交后将无法修改。', { title: '确认提交' })
    if (confirm) await record.submit()
  }

  /** The place that is being filled. */
  const place = ref<{ award: Award; index: number }>()
  const isChoosing = ref(false)
  function ask(award: Award, index: number): void {
    place.value = { award, index }
    isChoosing.value = true
  }
  function choose(person: ActivityUser): void {
    if (place.value) place.value.award.winners[place.value.index] = person
    isChoosing.value = false
    toast('选择成功', 'success')
  }

  return { record: { ...record, submit }, awards, isComplete, isChoosing, ask, choose }
}
