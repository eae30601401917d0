import { type Input, Refusal } from '../../api'
import { isSet, matches, nextId } from '../../records'
import type { Files } from '../files'
import type { Member } from '../organisation'

/** A party of a template, as the app describes it. */
export interface TemplateSigner {
  /** "OWNER", "CUSTOM" (the buyer) or "COMPANY". */
  roleCode: string
  roleLabel: string
  /** "1" a person, "2" a company. */
  userType: string
  /** The place in an ordered signing, from 1. */
  sortNo: number
  /** "1": by coordinates, "2": by a keyword in the document. */
  stampType: string
  signType: string
  /** JSON text of the places: `pageNo` from 1, `signX` and `signY` in points from the page's upper left corner, `size`. */
  areasJson: string
  keywordsJson: string
  bindSeal: 0 | 1
}

export interface EsignTemplate {
  id: string
  companyId: string
  name: string
  /** A deal is signed by three parties, a collection contract by two. */
  bizType: 'TRANSACTION' | 'AGREEMENT'
  /** The document: a file id, or the address of one that lies elsewhere. */
  fileId: string
  fileSuffix: string
  /** "1": the parties sign in order. */
  sortType: string
  remark: string
  status: 'ENABLED' | 'DISABLED'
  signers: TemplateSigner[]
  fields: { placeholder: string; sourcePath: string; fieldLabel: string }[]
}

/** From these a company makes its electronic contracts. */
export function createEsignTemplates(files: Files) {
  /** Newest first. */
  const templates: EsignTemplate[] = []

  const find = (id: unknown, { companyId }: Member): EsignTemplate => {
    const template = templates.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!template) throw new Refusal('合同模版不存在')
    return template
  }
  /** An address that somebody pasted may lead to another server. */
  const documentOf = (address: string): string =>
    (/^https?:/i.test(address) && !address.startsWith(files.origin) ? address : files.idOf(address))
  const add = (fields: Omit<EsignTemplate, 'id'>): EsignTemplate => {
    const template = { ...fields, id: nextId() }
    templates.unshift(template)
    return template
  }

  return {
    all: templates, find, add,
    list: ({ companyId }: Member, { bizType }: Input): EsignTemplate[] => templates.filter((each) => each.companyId === companyId && matches(bizType, each.bizType)),
    record: ({ companyId: _, fileId, ...fields }: EsignTemplate) => ({ ...fields, fileUrl: files.url(fileId), signerCount: fields.signers.length }),
    /** A new one is out of use until somebody enables it; a status is never taken from a form. */
    save(member: Member, input: Input): void {
      const name = String(input.name ?? '')
      if (!name) throw new Refusal('请输入模版名称')
      if (!isSet(input.fileUrl)) throw new Refusal('请上传合同文件')
      if (!input.signers?.length) throw new Refusal('请添加签署方')
      const fields = {
        name, bizType: input.bizType === 'AGREEMENT' ? 'AGREEMENT' as const : 'TRANSACTION' as const, fileId: documentOf(String(input.fileUrl)),
        fileSuffix: String(input.fileSuffix ?? 'pdf'), sortType: String(input.sortType ?? '2'), remark: String(input.remark ?? ''),
        signers: input.signers, fields: input.fields ?? [],
      }
      if (isSet(input.id)) Object.assign(find(input.id, member), fields)
      else add({ ...fields, companyId: member.companyId, status: 'DISABLED' })
    },
    setStatus: (member: Member, id: unknown, status: EsignTemplate['status']) => void (find(id, member).status = status),
  }
}

export type EsignTemplates = ReturnType<typeof createEsignTemplates>
