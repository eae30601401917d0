import { describe, expect, it } from 'vitest'
import type { EsignTemplate } from '@/api/esign'
import { changeBizType, changeRole, isPdf, messagesOf, newSigner, newTemplate, parseAreas, readTemplate, takeFile, writeTemplate } from './templateForm'

const roles = (form: { signers: { roleCode: string }[] }) => form.signers.map(({ roleCode }) => roleCode)

describe('the type of a template', () => {
  it('gives a new one its parties and placeholders', () => {
    const form = newTemplate()
    expect(roles(form)).toEqual(['OWNER', 'CUSTOM', 'COMPANY'])
    form.signers[0].roleLabel = '卖方'
    changeBizType(form, 'TRANSACTION')
    expect(form.signers[0].roleLabel).toBe('卖方')
    changeBizType(form, 'AGREEMENT')
    expect(form).toEqual(newTemplate('AGREEMENT'))
    expect(form.signers).toMatchObject([
      { roleLabel: '房东', keywordText: '甲方签字', bindSeal: 0, sortNo: 1 }, { roleLabel: '经纪人', keywordText: '乙方盖章', bindSeal: 1, sortNo: 2 },
    ])
    expect(form.fields.map(({ sourcePath }) => sourcePath)).toEqual(['ownerName', 'villageName', 'priceTotal'])
  })

  it('only takes the buyers from one that exists', () => {
    const form = { ...newTemplate(), id: 7 }
    changeBizType(form, 'AGREEMENT')
    expect(roles(form)).toEqual(['OWNER', 'COMPANY'])
    expect(form.fields).toHaveLength(4)
    form.signers = [newSigner({ roleCode: 'CUSTOM' })]
    changeBizType(form, 'AGREEMENT')
    expect(form.signers).toEqual(newTemplate('AGREEMENT').signers)
  })
})

it.each([['房东', 'COMPANY', '经纪人', '2', 1], ['签署方', 'COMPANY', '签署方', '2', 1], ['', 'CUSTOM', '购房客户', '1', 0]])(
  'a party called "%s" that becomes %s is called "%s"', (roleLabel, roleCode, label, userType, bindSeal) => {
    const signer = newSigner({ roleLabel })
    changeRole(signer, roleCode)
    expect(signer).toMatchObject({ roleCode, roleLabel: label, userType, bindSeal })
  })

it.each([['https://a.cn/x.DOCX', undefined, 'docx', false], ['/f/1.bin', '合同.doc', 'doc', false], ['https://a.cn/x', undefined, 'pdf', true]])(
  'a document at %s named %s is a %s', (url, name, kind, pdf) => {
    const form = newTemplate()
    takeFile(form, url, name)
    expect(form).toMatchObject({ fileUrl: url, fileName: name ?? url, fileSuffix: kind })
    expect(isPdf(form)).toBe(pdf)
  })

it('keeps the places of stamps for as long as their document', () => {
  const form = newTemplate()
  const [signer] = form.signers
  signer.areasJson = '[{"pageNo":1,"signX":1,"signY":1}]'
  for (const [url, areas] of [['/a.pdf', 1], ['/a.pdf', 1], ['/b.pdf', 0]] as const) {
    takeFile(form, url)
    expect(parseAreas(signer.areasJson)).toHaveLength(areas)
  }
})

describe('a party that signs at a place', () => {
  it.each([
    ['[]', '签署方2请至少选一个签章位置'],
    ['no list', '签署方2请至少选一个签章位置'],
    ['[null]', '签署方2坐标格式不完整'],
    ['[{"pageNo":1,"signX":0}]', '签署方2坐标格式不完整'],
    ['[{"pageNo":0,"signX":1,"signY":1}]', '签署方2坐标格式不完整'],
    ['[{"pageNo":1,"signX":0,"signY":0}]', undefined],
  ])('%s: %s', (areasJson, message) => {
    const form = { ...newTemplate(), name: ' ', fileUrl: 'x' }
    Object.assign(form.signers[1], { stampType: '1', areasJson })
    expect(Object.values(messagesOf(form)).find(Boolean)).toBe(message)
  })
})

it('sends places or keywords, a place in the order for each, and whole mappings only', () => {
  const form = newTemplate()
  Object.assign(form.signers[0], { sortNo: '', stampType: '1', areasJson: '[{"pageNo":1}]' })
  Object.assign(form.signers[1], { sortNo: '9', areasJson: '[{"pageNo":1}]' })
  form.fields[0].placeholder = ''
  const { signers, fields } = writeTemplate(form)
  expect(signers.slice(0, 2)).toMatchObject([
    { sortNo: 1, areasJson: '[{"pageNo":1}]', keywordsJson: '' },
    { sortNo: 9, areasJson: '', keywordsJson: '[{"keyword":"乙方签字","move":"0"}]' },
  ])
  expect(signers[0]).not.toHaveProperty('keywordText')
  expect(fields).toHaveLength(3)
})

it('reads a stored template with what is missing filled in', () => {
  const form = readTemplate({ id: 1, signers: [{ roleCode: 'OWNER', keywordsJson: '{' }] } as EsignTemplate)
  expect(form).toMatchObject({ bizType: 'TRANSACTION', fileSuffix: 'pdf', sortType: '2', remark: '', fields: [] })
  expect(form.signers).toMatchObject([{ stampType: '2', signType: '0', bindSeal: 0, keywordText: '' }])
  expect(readTemplate({ id: 1, bizType: 'AGREEMENT' }).signers).toHaveLength(2)
})
