import { expect, it } from 'vitest'
import { bannerBoard, namedAsChosen } from '@/components/poster/bannerBoard'
import { agentOfShare } from '@/components/share/shareRecord'
import { invitationBoard } from '@/pages/other/invitationBoard'
import { storeBoard } from '@/pages/workspace/manage-QRcode/storeBoard'
import { shownName } from './shownName'

it.each([
  [0, '林晓', '小林', '林晓'],
  ['0', '林晓', '小林', '林晓'],
  [1, '林晓', '小林', '小林'],
  [undefined, '林晓', '小林', '小林'],
  ['', '林晓', '小林', '小林'],
  [0, '', '小林', '小林'],
  [1, '林晓', undefined, '林晓'],
  [1, undefined, undefined, ''],
])('who chose %j of %j and %j is known as %j', (profileNicknameShow, realName, nickname, name) => {
  expect(shownName({ realName, companyUser: { id: 1, profileNicknameShow, nickname } })).toBe(name)
})

it.each([[{ realName: '林晓', nickname: '用户0005' }, '林晓'], [{ nickname: '用户0005' }, '用户0005']])('names who is in no company: %j', (user, name) => expect(shownName(user)).toBe(name))

it.each<[string, (user: Parameters<typeof storeBoard>[1]) => object]>([
  ['a shared record', agentOfShare],
  ['a poster below a banner', (user) => bannerBoard('', namedAsChosen(user), '')],
  ['the poster of a store', (user) => storeBoard('', user)],
  ['an invitation', (user) => invitationBoard({ texts: [], hint: '', qrcode: '' }, user)],
])('%s tells the chosen name and the business number only', (_, made) => {
  const user = { realName: '林晓', nickname: '用户2222', phone: '13800000001' }
  const said = (companyUser: object) => JSON.stringify(made({ ...user, companyUser: { id: 1, nickname: '用户2222', profileNicknameShow: 0, ...companyUser } }))
  expect(said({ workPhone: '18900001111' })).toMatch(/林晓.*18900001111/)
  expect(said({ workPhone: '18900001111' })).not.toMatch(/用户2222|13800000001/)
  expect(said({ workPhone: '' })).toContain('13800000001')
})
