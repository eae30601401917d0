import { getUserMenu, setUserMenu } from '@/api/companyVideo'
import { getNormalMenus, type WorkspaceGroupKey, type WorkspaceMenuItem, type WorkspaceMenuList } from '@/datas/workspaceApps'
import { type ApiResponse, isSuccess } from '@/utils/request'
import { readStored, writeStored } from '@/utils/storage'

const STORAGE_KEY = 'workspaceMenuList'

/** The groups of apps as the user has arranged them. One may be missing. */
export type WorkspaceMenu = Partial<WorkspaceMenuList>

/** The menu that this phone has seen last. */
export const knownMenu = () => readStored<WorkspaceMenu | undefined>(STORAGE_KEY, undefined)
export const keepMenu = (menu: WorkspaceMenu | undefined) => writeStored(STORAGE_KEY, menu)

function parseMenu(text: string): WorkspaceMenu {
  const menu: unknown = JSON.parse(text)
  if (!menu || typeof menu !== 'object') throw new TypeError(`Not a menu: ${text}`)
  return menu
}

export async function loadMenu(): Promise<ApiResponse<WorkspaceMenu>> {
  const { data, ...reply } = await getUserMenu()
  return { ...reply, data: data ? parseMenu(data) : getNormalMenus() }
}

/** Saves one group, and answers with the whole menu. The other groups stay as they are on the platform: another phone may have arranged them. */
export async function saveGroup(key: WorkspaceGroupKey, apps: WorkspaceMenuItem[]): Promise<ApiResponse<WorkspaceMenu>> {
  const known = await loadMenu()
  if (!isSuccess(known)) return known
  const menu = { ...known.data, [key]: apps }
  return { ...(await setUserMenu({ payload: JSON.stringify(menu) })), data: menu }
}
