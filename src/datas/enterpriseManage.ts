// @unocss-include

interface User {
  companyUser?: { roleId?: string }
}

export interface EnterpriseCell {
  id: number
  name: string
  icon: string
  /** A row without one leads nowhere yet. */
  link?: string
}

export interface EnterpriseCellGroup {
  group: string
  cells: EnterpriseCell[]
}

const page = (folder: string) => `/pages/workspace/enterprise-manage/${folder}/index`

/** The role id of a company's founder. An administrator is none. */
const FOUNDER = '2'
export const isFounder = (user: User | null): boolean => user?.companyUser?.roleId === FOUNDER

/** What a company is run with. Some of it is for its founder only. */
export function enterpriseManageCells(userInfo: User | null): EnterpriseCellGroup[] {
  const foundersOwn: EnterpriseCell[] = [
    { id: 9, name: '企业信息', icon: 'i-ri-file-shield-2-fill', link: page('enterprise-information') },
    { id: 10, name: '设置管理员', icon: 'i-ri-user-settings-fill', link: page('manager-information') },
  ]
  return [
    {
      group: '组织架构',
      cells: [
        { id: 1, name: '成员与部门管理', icon: 'i-ri-organization-chart', link: page('member-department-manage') },
        { id: 2, name: '成员加入', icon: 'i-ri-user-add-fill', link: page('member-join') },
        { id: 4, name: '角色与权限', icon: 'i-ri-shield-user-fill', link: page('role-permission') },
        { id: 5, name: '成员使用分析', icon: 'i-ri-bar-chart-2-fill' },
      ],
    },
    {
      group: '应用',
      cells: [
        { id: 6, name: '应用管理', icon: 'i-ri-apps-2-fill', link: page('app-manage') },
        { id: 7, name: '工作台显示', icon: 'i-ri-layout-grid-fill', link: page('workspace-display') },
        { id: 8, name: '公司知识库', icon: 'i-ri-book-open-fill', link: page('enterprise-knowledge') },
        { id: 12, name: '电子签约管理', icon: 'i-ri-file-shield-2-fill', link: '/pages/workspace/esign-manage/index' },
      ],
    },
    {
      group: '企业设置',
      cells: [
        ...(isFounder(userInfo) ? foundersOwn : []),
        { id: 11, name: '公司简介', icon: 'i-ri-building-4-fill', link: page('enterprise-profile') },
      ],
    },
  ]
}
