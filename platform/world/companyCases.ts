import { type Input, Refusal } from '../api'
import { isSet, nextId, sent } from '../records'
import { type Code, dictLabel } from './dictionaries'
import type { Files } from './files'

/** A picture of one space of a decorated flat. */
interface Space {
  id: string
  /** A file id; empty while there is no picture. */
  imgStr: string
  imgType: Code | null
  remark: string
}

/** A flat that a company has decorated, with the field names of the app's form. */
export interface CompanyCase {
  id: string
  companyId: string
  /** The cover's file id. */
  imgStr: string
  fitmentStyle: string
  fitmentDevise: string
  fitmentLabel: Code
  villageName: string
  houseRoom: Code
  houseHall: Code
  houseToilet: Code
  houseType: string
  houseArea: Code
  companyCaseLayoutList: Space[]
}

const fields = ['fitmentStyle', 'fitmentDevise', 'fitmentLabel', 'villageName', 'houseRoom', 'houseHall', 'houseToilet', 'houseType', 'houseArea']

export function createCompanyCases(files: Files) {
  const cases: CompanyCase[] = []

  function find(id: unknown, companyId: string): CompanyCase {
    const found = cases.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!found) throw new Refusal('案例不存在或已删除')
    return found
  }

  const spaceOf = ({ id, imgStr, imgType, remark }: Input): Space =>
    ({ id: String(id ?? nextId()), imgStr: files.take(imgStr)[0] ?? '', imgType: imgType ?? null, remark: remark ?? '' })

  return {
    all: cases,
    find,
    /** The latest first. */
    of: (companyId: string) => cases.filter((each) => each.companyId === companyId),

    /** Takes over what the form sends: a new case without an id. */
    save(companyId: string, input: Input): CompanyCase {
      const known = isSet(input.id) ? find(input.id, companyId) : undefined
      const [imgStr] = files.take(input.imgStr)
      if (!imgStr) throw new Refusal('请上传封面')
      if (!input.fitmentStyle) throw new Refusal('请填写装修风格特点')
      const form = { ...sent(input, fields), imgStr, companyCaseLayoutList: (input.companyCaseLayoutList ?? []).map(spaceOf) }
      if (known) return Object.assign(known, form)
      const added = { ...form, id: nextId(), companyId } as CompanyCase
      cases.unshift(added)
      return added
    },
    remove: (id: unknown, companyId: string) => void cases.splice(cases.indexOf(find(id, companyId)), 1),

    record: ({ companyId: _, ...each }: CompanyCase) => ({
      ...each, imgStr: files.record(each.imgStr), fitmentLabelName: dictLabel('case_decoration_style', each.fitmentLabel),
      companyCaseLayoutList: each.companyCaseLayoutList.map((space) => ({
        ...space, imgStr: space.imgStr ? files.record(space.imgStr) : null, imgTypeName: dictLabel('case_img_type', space.imgType),
      })),
    }),
  }
}

export type CompanyCases = ReturnType<typeof createCompanyCases>
