import { computed } from 'vue'
import { listOrgTree, listStore, type OrgTreeNode } from '@/api/organisation'
import { useRecord } from '@/composables/useRecord'
import { NO_SCOPE } from '../scope'

const withBranches = (departments?: OrgTreeNode[] | null): OrgTreeNode[] =>
  (departments ?? []).flatMap((department) => [department, ...withBranches(department.subOrgList)])

/** The company's stores, then its departments, each before those below it. */
export function useScopes() {
  const stores = useRecord(() => listStore({ pageNum: 1, pageSize: 999 }))
  const root = useRecord(() => listOrgTree())

  async function load() {
    if (!stores.record.value) await stores.reload()
    if (stores.record.value) await root.reload()
  }
  void load()

  const rows = computed(() => [
    ...(stores.record.value ?? []).map(({ id, storeName: name = '' }) => ({ id: `store-${id}`, scope: { ...NO_SCOPE, storeId: id, name } })),
    ...withBranches(root.record.value?.subOrgList).map(({ id, orgName: name = '' }) => ({ id: `org-${id}`, scope: { ...NO_SCOPE, orgId: id, name } })),
  ])
  /** Of what is still missing below the rows. */
  const missing = computed(() => [stores, root].find(({ record }) => !record.value))
  return { rows, missing, load }
}
