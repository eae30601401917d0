import { ref } from 'vue'
import { listMyCompanyOrgRole } from '@/api/organisation'
import { useSessionStore } from '@/store/session'
import { quietly } from '@/utils/request'
import { writeStored } from '@/utils/storage'
import { callPlatform } from './platformCall'

/** The company drawer of a tab page. It opens at once; a company that is new appears in it a moment later. */
export function useCompanyMenu() {
  const session = useSessionStore()
  const showMenu = ref(false)

  /** Also the current company's own record: it says what the company has switched on. */
  async function refreshCompanies(): Promise<void> {
    const { token } = session
    const reply = await callPlatform(quietly(listMyCompanyOrgRole))
    // What was asked for one user never reaches the next.
    if (!reply || session.token !== token) return
    const companies = reply.data ?? []
    writeStored('companyList', companies)
    session.SET_COMPANY_LIST(companies)
    const current = companies.find(({ companyId }) => String(companyId) === String(session.companyInfo?.companyId))
    if (!current) return
    session.SET_COMPANY_INFO(current)
    writeStored('companyInfo', current)
  }

  function openMenu(): void {
    showMenu.value = true
    void refreshCompanies()
  }

  return { showMenu, openMenu, refreshCompanies }
}
