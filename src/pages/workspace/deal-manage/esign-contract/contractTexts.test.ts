import { expect, test } from 'vitest'
import { canShareSign, partyLabel, statusTag } from './contractTexts'

test.each([
  [{ status: 'SIGNING', signedCount: 1, signerTotal: 3 }, '签约进行中 1/3 人已签署'],
  [{ status: 'SIGNING', statusName: '签约中' }, '签约进行中 0/0 人已签署'],
  [{ status: 'EXPIRED', statusName: '已过期' }, '已过期'],
  [{ status: 'REFUSED' }, 'REFUSED'],
  [{}, ''],
])('the tag of %o says %s', (contract, text) => expect(statusTag({ id: 1, ...contract }).text).toBe(text))

test.each([
  [{ roleCode: 'custom' }, true], [{ roleCode: 'OWNER', roleLabel: '甲' }, true], [{ roleCode: 'COMPANY', roleLabel: '经纪人' }, false],
  [{ roleCode: 'COMPANY', roleLabel: '业主代表' }, true], [{}, false],
])('whether a link may be sent to %o: %s', (signer, can) => expect(canShareSign({ id: 1, ...signer })).toBe(can))

test('parties have their names up to the fourth', () => expect([0, 3, 4].map(partyLabel)).toEqual(['甲方', '丁方', '签署方5']))
