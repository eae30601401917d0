import { listCityByParent } from '@/api/common'
import { updatePushClientId } from '@/api/userCentre'
import { callPlatform } from '@/composables/platformCall'
import { push } from '@/device/push'
import { useSessionStore } from '@/store/session'
import { quietly } from '@/utils/request'
import { writeStored } from '@/utils/storage'

/** What the app's first page keeps current for all the others. */
export function useHomeRecords() {
  const session = useSessionStore()

  async function keepDistricts() {
    const reply = await callPlatform(quietly(() => listCityByParent({ parentId: session.userInfo?.companyUser?.companyCityId })))
    if (reply) writeStored('areaList', reply.data)
  }

  async function reportPushClient() {
    try {
      const pushClientId = await push.clientId()
      writeStored('pushClientId', pushClientId)
      await updatePushClientId({ pushClientId })
    } catch (error) {
      console.warn('获取推送标识失败:', error)
    }
  }

  return { keepDistricts, reportPushClient }
}
