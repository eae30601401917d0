import { Refusal } from '../api'
import { isSet, nextId } from '../records'
import type { Organisation } from './organisation'

/** A form that the platform keeps whole, as the app sent it. */
interface SavedForm {
  id: string
  companyId: string
  type: string
  content: object
}

/** Stands for the company of the forms that the platform has for everybody. */
export const PLATFORM = ''

/** What companies tell the agents they invite: one form of each type. The platform's own have several of one. */
export function createSavedForms(organisation: Organisation) {
  const forms: SavedForm[] = []
  const of = (companyId: string, type: unknown) => forms.filter((each) => each.companyId === companyId && each.type === String(type))

  return {
    of,
    record: ({ companyId, ...form }: SavedForm) => ({ ...form, companyName: organisation.company(companyId)?.companyName }),
    find(id: unknown): SavedForm {
      const form = forms.find((each) => each.id === String(id))
      if (!form) throw new Refusal('记录不存在')
      return form
    },
    publish: (type: string, content: object) => void forms.push({ id: nextId(), companyId: PLATFORM, type, content }),
    save(companyId: string, type: string, content: object, id?: unknown): void {
      const [known] = of(companyId, type)
      if (isSet(id) && known?.id !== String(id)) throw new Refusal('您没有权限执行此操作')
      if (known) known.content = content
      else forms.push({ id: nextId(), companyId, type, content })
    },
  }
}
