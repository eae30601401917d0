import { expect, test } from 'vitest'
import { enterpriseManageCells } from './enterpriseManage'

test.each([
  ['the founder', '2', ['企业信息', '设置管理员', '公司简介']],
  ['an administrator', '9', ['公司简介']],
  ['a member', '3', ['公司简介']],
])('%s sees the settings that are theirs', (_, roleId, expected) => {
  const [organisation, apps, settings] = enterpriseManageCells({ companyUser: { roleId } })
  expect([organisation.cells.length, apps.cells.length]).toEqual([4, 4])
  expect(settings.cells.map(({ name }) => name)).toEqual(expected)
})
