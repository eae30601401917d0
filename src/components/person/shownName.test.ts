import { expect, it } from 'vitest'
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

it('names who is in no company', () => expect(shownName({ realName: '林晓' })).toBe('林晓'))
