import { onShow } from '@dcloudio/uni-app'
import { type AgentProfile, getAgentInfo, type ProfileChange } from '@/api/userCentre'
import { saveProfile } from '@/composables/ownProfile'
import { useRecord } from '@/composables/useRecord'
import { useSessionStore } from '@/store/session'

/** A page with the signed-in user's own profile, and what they change of it. `known` shows until it has loaded. */
export function useOwnProfile(known?: AgentProfile) {
  const session = useSessionStore()
  const { record: profile, status, reason, reload, refresh } =
    useRecord(() => getAgentInfo({ id: session.userInfo?.companyUser?.id ?? '' }), known)
  onShow(refresh)

  /** Answers whether the platform has it. The page shows it at once. */
  async function save(change: ProfileChange): Promise<boolean> {
    if (!(await saveProfile(change))) return false
    profile.value = { ...profile.value, ...change }
    void refresh()
    return true
  }

  return { profile, status, reason, reload, refresh, save }
}
