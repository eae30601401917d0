import { type Input, Refusal } from '../api'
import { matches, mentions, nextId, timeText } from '../records'
import { dictLabel } from './dictionaries'
import type { Houses } from './houses'
import type { Member, Organisation } from './organisation'

const statusNames = { INIT: '待审批', PAY: '待打款', CONFIRM: '已打款', FINISH: '已完成', REJECT: '已驳回', DISUSE: '已作废', CANCEL: '已取消' }
type ExpenseStatus = keyof typeof statusNames

/** Money that somebody spent on a house and wants back: approved first, then paid. */
export interface Expense {
  id: string
  companyId: string
  reportCode: string
  outlayStatus: ExpenseStatus
  /** Yuan. */
  outlayPrice: number
  /** A value of the dictionary "dealtype". */
  outlayType: string
  /** Of a renovation expense: the stage it paid for. */
  outlaySubtypeName: string
  applyRemark: string
  applyTime: string
  applyCompanyUserId: string
  /** Who approved or rejected it, once somebody has. */
  zcAuditCompanyUserId: string
  /** The house. */
  projectId: string
}

export function createExpenses(organisation: Organisation, houses: Houses) {
  /** Newest first. */
  const expenses: Expense[] = []

  const record = (expense: Expense) => {
    const house = houses.all.find((each) => each.id === expense.projectId)
    const applicant = organisation.person(expense.applyCompanyUserId)
    const auditor = organisation.person(expense.zcAuditCompanyUserId)
    const { villageName: projectName, ...door } = houses.address(expense.projectId) ?? {}
    return {
      ...expense, ...door, projectName, outlayStatusName: statusNames[expense.outlayStatus], outlayTypeName: dictLabel('dealtype', expense.outlayType),
      existHouse: Boolean(house), houseProjectStatus: house?.projectStatus, houseAgentPublishFlag: house?.agentPublicFlag,
      applyRealName: applicant?.realName, applyNickname: applicant?.nickname, applyAvatar: applicant?.avatar,
      zcAuditRealName: auditor?.realName, zcAuditAvatar: auditor?.avatar,
    }
  }

  return {
    all: expenses, record,
    add(fields: Partial<Expense> & Pick<Expense, 'companyId' | 'projectId' | 'applyCompanyUserId'>): Expense {
      const id = nextId()
      const expense: Expense = {
        reportCode: `ZC${id}`, outlayStatus: 'INIT', outlayPrice: 0, outlayType: 'OtherDeal', outlaySubtypeName: '', applyRemark: '', applyTime: timeText(),
        zcAuditCompanyUserId: '', ...fields, id,
      }
      expenses.unshift(expense)
      return expense
    },
    list: (member: Member, input: Input) => expenses.filter((each) =>
      each.companyId === member.companyId && matches(input.outlayStatus, each.outlayStatus) && matches(input.projectId, each.projectId) &&
      mentions(input.keyword, each.reportCode, houses.address(each.projectId)?.villageName, organisation.person(each.applyCompanyUserId)?.realName)),
    /** A manager's answer to a sheet that waits for approval. */
    decide(member: Member, id: unknown, outlayStatus: unknown) {
      organisation.assertManager(member)
      const expense = expenses.find((each) => each.id === String(id) && each.companyId === member.companyId)
      if (!expense) throw new Refusal('支出单不存在或已删除')
      if (outlayStatus !== 'PAY' && outlayStatus !== 'REJECT') throw new Refusal('审批结果不正确')
      if (expense.outlayStatus !== 'INIT') throw new Refusal('该支出单已处理')
      Object.assign(expense, { outlayStatus, zcAuditCompanyUserId: member.id })
    },
  }
}
