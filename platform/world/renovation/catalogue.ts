/*
 * Keeps the kinds of stages and tasks, and the templates composed of them, in two arrays that live
 * as long as the catalogue object. Ids from a request are turned into entries by the lookups,
 * which throw a Refusal instead of returning nothing, so the code after them can rely on the
 * entry. Templates point to the kinds themselves and hold no copies: a renamed kind shows its new
 * name wherever it is used. That is also why a kind is only marked as deleted, while a template is
 * really taken out.
 */
import { type Input, Refusal } from '../../api'
import { isSet, matches, nextId, sent, timeText } from '../../records'
import type { Member } from '../organisation'

export const STAGE = '1'
export const TASK = '2'
/** Its entries are everybody's, and nobody's to change. */
export const BUILT_IN = '0'

/** A kind of stage or of task, from which templates and the plans of projects are made. */
export interface ItemType {
  id: string
  companyId: string
  /** Of a kind of task: the kind of stage that it usually belongs to. */
  parentId: string
  fitmentName: string
  fitmentType: typeof STAGE | typeof TASK
  fitmentDesc: string
  fitmentDay: number | null
  /** What was made from it keeps it. */
  isDeleted: boolean
}

export interface Template {
  id: string
  companyId: string
  title: string
  remark: string
  createTime: string
  stages: { type: ItemType; tasks: ItemType[] }[]
}

/** What a company builds its renovation projects from. */
export function createFitmentCatalogue() {
  // Deleted kinds stay in here, so that their ids can still be resolved.
  const types: ItemType[] = []
  /** Newest first. */
  const templates: Template[] = []

  // Deleted kinds are found too, which lets a template that contains one be saved again. Without a
  // fitmentType the refusal speaks of a task.
  const typeOf = (id: unknown, fitmentType?: string): ItemType => {
    const type = types.find((each) => each.id === String(id) && matches(fitmentType, each.fitmentType))
    if (!type) throw new Refusal(fitmentType === STAGE ? '阶段不存在' : '装修项不存在')
    return type
  }
  // A built-in kind carries BUILT_IN as its companyId, so it fails the same comparison as a kind
  // of another company and gets the same refusal.
  const own = (id: unknown, { companyId }: Member): ItemType => {
    const type = typeOf(id)
    if (type.companyId !== companyId) throw new Refusal('系统内置类型无法修改')
    return type
  }
  const template = (id: unknown, { companyId }: Member): Template => {
    const found = templates.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!found) throw new Refusal('模板不存在')
    return found
  }
  const addType = (fields: Pick<ItemType, 'companyId' | 'fitmentName' | 'fitmentType'> & Partial<ItemType>): ItemType => {
    // The id comes after the given fields, so one passed in by a caller is replaced by a new one.
    const type: ItemType = { parentId: '', fitmentDesc: '', fitmentDay: null, isDeleted: false, ...fields, id: nextId() }
    types.push(type)
    return type
  }
  const addTemplate = (fields: Omit<Template, 'id' | 'createTime'> & Partial<Template>): Template => {
    const added: Template = { createTime: timeText(), ...fields, id: nextId() }
    templates.unshift(added)
    return added
  }

  return {
    types, templates, typeOf, template, addType, addTemplate,
    list: ({ companyId }: Member, { fitmentType }: Input): ItemType[] =>
      types.filter((each) => !each.isDeleted && [BUILT_IN, companyId].includes(each.companyId) && matches(fitmentType, each.fitmentType)),
    save(member: Member, input: Input) {
      const fitmentName = String(input.fitmentName ?? '').trim()
      if (!fitmentName) throw new Refusal('请填写名称')
      // Spreading `false` adds nothing, so fitmentDay is missing from the fields, not undefined,
      // when it was not set.
      const fields = { fitmentName, ...sent(input, ['fitmentDesc'], (text) => String(text ?? '')), ...(isSet(input.fitmentDay) && { fitmentDay: Number(input.fitmentDay) }) }
      // A kind of stage is changed without its days: it keeps them.
      if (isSet(input.id)) Object.assign(own(input.id, member), fields)
      else addType({ ...fields, companyId: member.companyId, fitmentType: String(input.fitmentType) === STAGE ? STAGE : TASK })
    },
    remove: (member: Member, id: unknown) => void (own(id, member).isDeleted = true),

    listTemplates: ({ companyId }: Member): Template[] => templates.filter((each) => each.companyId === companyId),
    saveTemplate(member: Member, input: Input) {
      const title = String(input.title ?? '').trim()
      if (!title) throw new Refusal('请输入模板名称')
      const payload = (input.payload ?? []) as { id: unknown; FitmentList?: { id: unknown }[] }[]
      if (!payload.length) throw new Refusal('至少需要一个施工阶段')
      // Ids are resolved before anything is written: one unknown id refuses the whole save and
      // leaves an existing template as it was. A stage sent without FitmentList gets an empty list
      // of tasks.
      const stages = payload.map(({ id, FitmentList = [] }) => ({ type: typeOf(id, STAGE), tasks: FitmentList.map((each) => typeOf(each.id, TASK)) }))
      // On an existing template these three are overwritten and the stages are replaced as a
      // whole, while id, companyId and createTime stay.
      const fields = { title, remark: String(input.remark ?? ''), stages }
      if (isSet(input.id)) Object.assign(template(input.id, member), fields)
      else addTemplate({ ...fields, companyId: member.companyId })
    },
    removeTemplate: (member: Member, id: unknown) => void templates.splice(templates.indexOf(template(id, member)), 1),
    /** Its stages and tasks go by the ids of their kinds. */
    templateRecord({ stages, companyId: _, ...fields }: Template) {
      const item = ({ id, fitmentName, fitmentType, fitmentDesc, fitmentDay }: ItemType) => ({ id, fitmentName, fitmentType, fitmentDesc, fitmentDay })
      return { ...fields, fitmentGroupList: stages.map(({ type, tasks }) => ({ ...item(type), fitmentItemList: tasks.map(item) })) }
    },
  }
}

export type FitmentCatalogue = ReturnType<typeof createFitmentCatalogue>
