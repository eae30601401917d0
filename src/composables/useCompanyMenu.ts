import { ref } from 'vue'
import { listMyCompanyOrgRole } from '@/api/organisation'
import { useSessionStore } from '@/store/session'
import { isSuccess, quietly } from '@/utils/request'
import { writeStored } from '@/utils/storage'
import { onReturn } from './onReturn'
import { isSettled, usePersistentLoad } from './usePersistentLoad'

/** The user's companies, and the drawer of a tab page that shows them. It opens at once; a company that is new appears in it a moment later. */
export function useCompanyMenu() {
  const session = useSessionStore()
  const showMenu = ref(false)

  /** Also the current company's own record: it says what the company has switched on. */
  const refreshCompanies = usePersistentLoad(async () => {
    const { token } = session
    const reply = await quietly(listMyCompanyOrgRole)
    // What was asked for one user never reaches the next.
    if (!isSuccess(reply) || session.token !== token) return isSettled(reply)
    const companies = reply.data ?? []
    writeStored('companyList', companies)
    session.SET_COMPANY_LIST(companies)
    const current = companies.find(({ companyId }) => String(companyId) === String(session.companyInfo?.companyId))
    if (!current) return true
    session.SET_COMPANY_INFO(current)
    writeStored('companyInfo', current)
    return true
  })

  function openMenu(): void {
    showMenu.value = true
    void refreshCompanies()
  }

  // The drawer leads to invitations, and is still open when the user comes back.
  onReturn(() => showMenu.value && refreshCompanies())

  return { showMenu, openMenu, refreshCompanies }
}
