import { shallowRef } from 'vue'
import type { OptionItem } from '@/datas/types'
import { toast } from '@/utils/feedback'
import { type ApiResponse, isSuccess, quietly } from '@/utils/request'
import { callPlatform } from './platformCall'
import { rememberLoad } from './useDictionaries'
import { isSettled, usePersistentLoad } from './usePersistentLoad'

/**
 * What a form lets the user choose from, where that is no dictionary. It is loaded with the form, until it has arrived.
 * A picker that is tapped before waits for it; `ask` is for the row of any other controller, and does nothing once there
 * is something to choose:
 *
 *     const { options, ask } = useOptions(() => listCityByParent({ parentId }), (cities) => cities.map(…))
 *     <FormItem label="意向区域" @click="ask"><FcCheckbox :options="options" /></FormItem>
 */
export function useOptions<Loaded, Option extends OptionItem>(
  load: () => Promise<ApiResponse<Loaded>>,
  read: (loaded: Loaded) => Option[],
  /** App-wide events after which there may be more to choose from. */
  refreshOn?: string,
) {
  const options = shallowRef<Option[]>([])
  function offer(given: Option[]) {
    options.value = given
    rememberLoad(given, fill)
  }

  let running: Promise<ApiResponse<Loaded>> | undefined

  async function loadOnce() {
    try {
      const reply = await load()
      if (isSuccess(reply)) offer(reply.data ? read(reply.data) : [])
      return reply
    } finally {
      running = undefined
    }
  }
  const fill = () => (running ??= loadOnce())
  offer([])
  void usePersistentLoad(async () => isSettled(await quietly(fill)), refreshOn)()

  async function ask(): Promise<void> {
    if (options.value.length || !(await callPlatform(fill(), { loading: '加载中' }))) return
    if (!options.value.length) toast('暂无可选择的内容')
  }

  return { options, ask }
}
