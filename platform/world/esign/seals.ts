/*
 * Keeps the companies' seals and the authorisation that a company needs before make or upload
 * gives it one. Both go through ask, which answers with links to the authorisation page until
 * authorise has marked the company as done, and runs the actual making after that. A generated
 * seal is drawn by sealArt and stored as an SVG file, an uploaded one refers to a file already
 * stored; add then records either and settles which seal is the default.
 */
import { randomUUID } from 'node:crypto'
import { type Input, PREFIX, Refusal } from '../../api'
import { flag, nextId } from '../../records'
import type { Files } from '../files'
import type { Member, Organisation } from '../organisation'
import { type SealArt, sealArt, sealPicture } from './sealArt'

export interface Seal {
  id: string
  companyId: string
  sealName: string
  /**
   * 1 for the company's default seal. Both add and setDefault keep it at one per company.
   */
  isDefault: 0 | 1
  /** Its picture: a file id. */
  fileId: string
  /** How it is drawn, unless its picture was uploaded. */
  art?: SealArt
}

/** A company's leave to sign, given on a page of the platform. */
interface Authorisation {
  companyId: string
  /** Opens the page. */
  token: string
  /** The phone of who authorises the company. */
  mobile: string
  isDone: boolean
}

/** What a PDF can carry. */
const isPicture = (data: Buffer): boolean => data.subarray(1, 4).toString('latin1') === 'PNG' || (data[0] === 0xff && data[1] === 0xd8)

/** The companies' seals. Only an authorised company has any. */
export function createEsignSeals(files: Files, organisation: Organisation) {
  const seals: Seal[] = []
  const authorisations: Authorisation[] = []

  // Creates the record at the first question, even when isAuthorised asks. Later calls find the
  // same one, so the token, and with it the link, stays the same.
  const of = (companyId: string): Authorisation => {
    const known = authorisations.find((each) => each.companyId === companyId)
    if (known) return known
    const authorisation = { companyId, token: randomUUID(), mobile: '', isDone: false }
    authorisations.push(authorisation)
    return authorisation
  }
  const state = ({ isDone, mobile }: Authorisation) => ({ authStatus: isDone ? '2' : '0', authStatusName: isDone ? '已认证' : '未认证', needAuth: isDone ? 0 : 1, mobile })
  const links = ({ token }: Authorisation) => {
    const address = `${files.origin}${PREFIX}/esign/company?token=${token}`
    return { authH5Url: address, authPcUrl: address }
  }

  // A company's first seal becomes its default even when the input doesn't ask for it. Later, a
  // new seal with toDefault set takes 1 and the others drop to 0; without it the new one gets 0.
  const add = (companyId: string, input: Input, fields: Pick<Seal, 'fileId' | 'art'>): Seal => {
    const own = seals.filter((each) => each.companyId === companyId)
    const isDefault = flag(input.toDefault) || !own.length ? 1 : 0
    if (isDefault) for (const each of own) each.isDefault = 0
    const seal: Seal = { id: nextId(), companyId, sealName: String(input.sealName).trim(), isDefault, ...fields }
    seals.push(seal)
    return seal
  }
  // Checks neither the name nor the authorisation: make has ask do that first. The company must
  // exist, and a colour number that sealArt doesn't know gives its first colour.
  const generate = (companyId: string, input: Input): Seal => {
    const art = sealArt(organisation.company(companyId)!.companyName, String(input.sealName).trim(), Number(input.color))
    return add(companyId, input, { art, fileId: files.add('image/svg+xml', sealPicture(art)).fileId })
  }
  /** Answers with the way to the authorisation, or makes the seal. */
  const ask = ({ companyId }: Member, input: Input, make: () => Seal) => {
    if (!String(input.sealName ?? '').trim()) throw new Refusal('请填写印章名称')
    const authorisation = of(companyId)
    // Returns before make runs, so nothing is drawn, stored or recorded for a company without
    // authorisation.
    if (!authorisation.isDone) return { ...state(authorisation), ...links(authorisation) }
    make()
    return { needAuth: 0 }
  }

  return {
    all: seals, generate,
    list: ({ companyId }: Member): Seal[] => seals.filter((each) => each.companyId === companyId),
    record: ({ id, sealName, isDefault, fileId }: Seal) => ({ id, sealName, isDefault, fxqSealId: `YZ${id}`, previewUrl: files.url(fileId) }),
    default: (companyId: string) => seals.find((each) => each.companyId === companyId && each.isDefault),
    isAuthorised: (companyId: string): boolean => of(companyId).isDone,

    authorisation({ companyId }: Member, { mobile, fetchUrl }: Input) {
      const authorisation = of(companyId)
      if (!flag(fetchUrl)) return state(authorisation)
      // The first number given stays; later calls can't replace it.
      authorisation.mobile ||= String(mobile ?? '')
      return { ...state(authorisation), ...links(authorisation) }
    },
    /** The company behind the link to its authorisation. */
    authorisedBy: (token: unknown) => authorisations.find((each) => each.token === token),
    authorise: (companyId: string): void => void (of(companyId).isDone = true),

    make: (member: Member, input: Input) => ask(member, input, () => generate(member.companyId, input)),
    upload: (member: Member, input: Input) => ask(member, input, () => {
      const fileId = files.idOf(String(input.imageUrl))
      // Goes by the first bytes of the stored data, not by the file's name, and comes before add,
      // so a refused picture leaves no seal.
      if (!isPicture(files.at(files.path(fileId))!.data)) throw new Refusal('请上传 PNG 格式的印章图片')
      return add(member.companyId, input, { fileId })
    }),
    setDefault({ companyId }: Member, id: unknown): void {
      const own = seals.filter((each) => each.companyId === companyId)
      // Checked before the loop, which would otherwise set all of the company's seals to 0 for an
      // unknown id.
      if (!own.some((each) => each.id === String(id))) throw new Refusal('印章不存在')
      for (const each of own) each.isDefault = each.id === String(id) ? 1 : 0
    },
  }
}

export type EsignSeals = ReturnType<typeof createEsignSeals>
