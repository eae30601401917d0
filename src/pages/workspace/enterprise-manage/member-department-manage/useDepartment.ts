import { computed } from 'vue'
import { listOrgAndMember, type OrgTreeNode } from '@/api/organisation'
import { useRecord } from '@/composables/useRecord'
import { hideLoading, showLoading } from '@/utils/feedback'

/** One level of the organisation and the department that it belongs to. The company's own level, the root, has none. */
export function useDepartment(first?: OrgTreeNode) {
  /** What is asked for. On the screen is what has arrived. */
  let wanted = first
  const { record: listing, status, reason, reload, refresh } = useRecord(async () => {
    const department = wanted
    const reply = await listOrgAndMember(department && { orgId: department.id })
    return { ...reply, data: reply.data && { ...reply.data, department } }
  })
  const department = computed(() => (listing.value ? listing.value.department : first))
  const departments = computed(() => listing.value?.subOrgList ?? [])
  const members = computed(() => listing.value?.orgUserList ?? [])

  /** Another department takes the page, once it has arrived. */
  async function open(next: OrgTreeNode): Promise<void> {
    wanted = next
    showLoading()
    await reload()
    hideLoading()
    wanted = department.value
  }

  /** After a change of what is on the screen, which may have a new name. */
  async function update(orgName?: string): Promise<void> {
    if (wanted && orgName) wanted = { ...wanted, orgName }
    await refresh()
  }

  return { isRoot: !first, listing, department, departments, members, status, reason, reload, refresh, open, update }
}

export type DepartmentLevel = ReturnType<typeof useDepartment>
