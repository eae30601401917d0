/*
 * Checks where a stamp lands on a scanned page, and how a contract passes from party to party
 * until it is completed or refused. The first test works on a PDF built on the spot; the second
 * answers the signing pages over HTTP as the parties would, and reads the texts that come back.
 */
import { degrees, PDFDocument } from '@cantoo/pdf-lib'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Platform, startPlatform } from './server'
import { middleOfText } from './world/esign/readPaper'
import { signature } from './world/esign/sealArt'
import { stampedPaper } from './world/esign/signedFile'

let platform: Platform
beforeAll(async () => { platform = await startPlatform() })
afterAll(() => platform.close())

test.each([0, 90, 180, 270])('a stamp sits where it was put, on a page scanned %s degrees off', async (turn) => {
  const document = await PDFDocument.create()
  document.addPage()
  // The second page is the one stamped, so a mistaken page number shows. Its crop box starts at
  // 20, 30 rather than 0, 0, which would shift the stamp by that much if the offset were ignored.
  const page = document.addPage([600, 800])
  page.setCropBox(20, 30, 500, 700)
  page.setRotation(degrees(turn))
  const paper = await stampedPaper(Buffer.from(await document.save()), [{ areas: [{ pageNo: 2, signX: 120, signY: 210, size: 80 }], look: signature('章') }])
  expect(await middleOfText(paper, 2, '章')).toEqual([120, 210])
})

test('the parties sign in order, and a contract ends once', async () => {
  const { esignContracts, esignTemplates, deals, organisation } = platform.world
  const [{ companyId }] = organisation.companies
  const [founder] = organisation.membersOf(companyId)
  const deal = deals.all.find((each) => each.companyId === companyId && each.status === 'REVIEWED' && esignContracts.summary(each.id).status === 'NONE')!
  const template = esignTemplates.all.find((each) => each.companyId === companyId && each.status === 'ENABLED' && each.bizType === 'TRANSACTION')!
  // With this value the parties must sign in turn, as the buyer finds out below.
  template.sortType = '1'
  const order = { transactionId: deal.id, templateId: template.id }
  const first = esignContracts.create(founder, order)
  const [owner, buyer, company] = first.parties
  const pageOf = async ({ token }: typeof owner, answer?: string) => {
    const init = answer ? { method: 'POST', body: new URLSearchParams({ answer }) } : {}
    return (await fetch(`${platform.origin}/prod-api/esign/sign?token=${token}`, init)).text()
  }
  expect(await pageOf(buyer, 'sign')).toContain('请等待房东先签署')
  expect(await pageOf(owner, 'sign')).toContain('您已完成签署')
  expect(await pageOf(buyer, 'refuse')).toContain('合同已拒签')
  expect(await pageOf(company, 'sign')).toContain('合同已拒签')
  // A refused contract still stands in the way of a new one, until the third argument asks for a
  // replacement.
  expect(() => esignContracts.create(founder, order)).toThrow('已有电子合同，请重新创建')

  const second = esignContracts.create(founder, order, true)
  // One after the other, since a party that came before its turn would be turned away.
  for (const party of second.parties) await pageOf(party, 'sign')
  expect(esignContracts.summary(deal.id)).toMatchObject({ contractId: second.id, status: 'COMPLETED' })
  expect(() => esignContracts.revoke(second)).toThrow('该合同已结束')
  expect(platform.problems).toEqual([])
})
