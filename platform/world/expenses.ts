/*
 * Takes a claim for money spent on a house from its application to the confirmed receipt, and
 * keeps the house's total cost up to date. The method submit creates a sheet or edits one that
 * nobody has decided on yet; move then leads it on by the table of steps, checking who acts and
 * where the sheet stands. After each move, settle works out the cost of the house anew and writes
 * it to the house. Sheets of different companies share one array, so find and list pick by the
 * member's company.
 */
import { type Input, Refusal } from '../api'
import { isSet, matches, mentions, nextId, timeText } from '../records'
import { dictLabel } from './dictionaries'
import type { Files } from './files'
import { type Houses, stageNames } from './houses'
import type { Member, Organisation } from './organisation'
import type { Fitments } from './renovation/projects'

const statusNames = { INIT: '待审核', PAY: '待支付', CONFIRM: '待确认', FINISH: '已完成', REJECT: '已驳回', DISUSE: '已作废', CANCEL: '已取消' }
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
  /** Of a renovation expense: the stage it paid for, a type of the catalogue. */
  outlaySubtype: string
  /**
   * Kept as text on the sheet, so that it can still be shown when the renovation no longer has the
   * stage.
   */
  outlaySubtypeName: string
  applyRemark: string
  applyTime: string
  applyCompanyUserId: string
  /** Who approved or rejected it, and who paid it, once somebody has. */
  zcAuditCompanyUserId: string
  dkAuditCompanyUserId: string
  auditRemark: string
  /** File ids: of the application, and of the payment. */
  zcImgStrList: string[]
  skImgStrList: string[]
  /** The house, and where it was, for the time when it is gone. */
  projectId: string
  /**
   * The address and area are copied from the house when the sheet is added.
   */
  villageName: string
  buildingNo: string
  unitNo: string
  houseNo: string
  houseArea: number
}

/** Who may take a step, and from which status it leads on. */
interface Step {
  from: ExpenseStatus[]
  by: 'manager' | 'applicant' | 'both' | 'anybody'
}
/**
 * The key is the status that a step leads to. The usual way is INIT, PAY, CONFIRM, FINISH. REJECT,
 * CANCEL and DISUSE stand in no "from" list, so they are final, and INIT has no entry, so no sheet
 * returns to it.
 */
const steps: Partial<Record<ExpenseStatus, Step>> = {
  PAY: { from: ['INIT'], by: 'manager' },
  REJECT: { from: ['INIT'], by: 'manager' },
  CANCEL: { from: ['INIT'], by: 'both' },
  CONFIRM: { from: ['PAY'], by: 'anybody' },
  FINISH: { from: ['CONFIRM'], by: 'applicant' },
  DISUSE: { from: ['PAY', 'CONFIRM', 'FINISH'], by: 'manager' },
}

export function createExpenses(files: Files, organisation: Organisation, houses: Houses, fitments: Fitments) {
  /** Newest first. */
  const expenses: Expense[] = []

  const find = (id: unknown, { companyId }: Member): Expense => {
    const expense = expenses.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!expense) throw new Refusal('支出单不存在或已删除')
    return expense
  }
  // For "both", the applicant passes at once and anyone else must be a manager. For "applicant",
  // not even a manager may stand in. "anybody" passes unchecked, but find has already limited the
  // sheet to the member's own company.
  const assertMay = (member: Member, { applyCompanyUserId }: Expense, by: Step['by']) => {
    const isApplicant = applyCompanyUserId === member.id
    if (by === 'applicant' && !isApplicant) throw new Refusal('仅支出单申请人有权限确认收款！')
    if (by === 'manager' || (by === 'both' && !isApplicant)) organisation.assertManager(member)
  }
  /** What a house has cost is what was paid for it. */
  const total = (houseId: string) => expenses.filter((each) => each.projectId === houseId && ['CONFIRM', 'FINISH'].includes(each.outlayStatus))
    .reduce((sum, each) => sum + Math.round(each.outlayPrice * 100), 0) / 100
  // Sums everything again instead of adding or subtracting one amount, so a paid sheet that moves
  // to DISUSE drops out by itself. The sum runs in whole hundredths: 0.1 and 0.2 yuan become 10 +
  // 20 = 30, then 0.3, without a floating point remainder. A house that is gone is passed over.
  const settle = (houseId: string) => {
    const house = houses.all.find((each) => each.id === houseId)
    if (house) house.outlayPrice = total(houseId)
  }

  // Rooms, floors, pictures and stage come from the house as it is now and are missing or empty
  // once it is gone. The address comes from the sheet's own copy, so it can still be shown then.
  const record = (expense: Expense) => {
    const house = houses.all.find((each) => each.id === expense.projectId)
    // The names are taken by position, so the ids must stay in this order. A person who isn't
    // found leaves the fields undefined.
    const [applicant, approver, payer] = [expense.applyCompanyUserId, expense.zcAuditCompanyUserId, expense.dkAuditCompanyUserId].map((id) => organisation.person(id))
    const { houseRoom, houseHall, houseToilet, floorOn, floorTotal } = house ?? {}
    return {
      ...expense, projectName: expense.villageName, houseRoom, houseHall, houseToilet, floorOn, floorTotal,
      outlayStatusName: statusNames[expense.outlayStatus], outlayTypeName: dictLabel('dealtype', expense.outlayType),
      zcImgStrList: files.records(expense.zcImgStrList), skImgStrList: files.records(expense.skImgStrList), houseImgStrList: files.records(house?.imgStrList ?? []),
      existHouse: Boolean(house), houseProjectStatus: house?.projectStatus, houseProjectStatusName: house && stageNames[house.projectStatus],
      houseAgentPublishFlag: house?.agentPublicFlag,
      applyRealName: applicant?.realName, applyNickname: applicant?.nickname, applyAvatar: applicant?.avatar,
      zcAuditRealName: approver?.realName, zcAuditAvatar: approver?.avatar, dkAuditRealName: payer?.realName, dkAuditAvatar: payer?.avatar,
    }
  }

  return {
    all: expenses, find, record, settle,
    // The order of the spreads matters: address and defaults come first, the caller's fields
    // replace them, and the new id comes last, so that no caller can set it.
    add(fields: Partial<Expense> & Pick<Expense, 'companyId' | 'projectId' | 'applyCompanyUserId'>): Expense {
      const id = nextId()
      const house = houses.find(fields.projectId)
      const expense: Expense = {
        ...houses.address(house.id)!, villageName: houses.address(house.id)?.villageName ?? '', houseArea: house.houseArea,
        reportCode: `ZC${id}`, outlayStatus: 'INIT', outlayPrice: 0, outlayType: 'OtherDeal', outlaySubtype: '', outlaySubtypeName: '', applyRemark: '', applyTime: timeText(),
        zcAuditCompanyUserId: '', dkAuditCompanyUserId: '', auditRemark: '', zcImgStrList: [], skImgStrList: [], ...fields, id,
      }
      expenses.unshift(expense)
      return expense
    },
    list: (member: Member, input: Input) => expenses.filter((each) =>
      each.companyId === member.companyId && matches(input.outlayStatus, each.outlayStatus) && matches(input.projectId, each.projectId) &&
      mentions(input.keyword, each.reportCode, each.villageName, organisation.person(each.applyCompanyUserId)?.realName)),

    submit(member: Member, input: Input) {
      // Rounded to hundredths before the check: 19.999 becomes 20, while 0.004 becomes 0 and is
      // refused. Text that is no number gives NaN, which fails the comparison too.
      const outlayPrice = Math.round(Number(input.outlayPrice) * 100) / 100
      if (!(outlayPrice > 0)) throw new Refusal('请输入正确的支出金额')
      if (!isSet(input.outlayType)) throw new Refusal('请选择支出类型')
      const house = houses.editable(input.projectId, member)
      const known = isSet(input.id) ? find(input.id, member) : undefined
      // Once a sheet is approved, its amount and type are fixed: nobody can change what was agreed
      // to.
      if (known && known.outlayStatus !== 'INIT') throw new Refusal('该支出单已处理')
      const outlaySubtype = String(input.outlaySubtype ?? '')
      const stage = fitments.of(house)?.stages.find((each) => each.type.id === outlaySubtype)
      // An edit that leaves the stage alone keeps the stored name, even if the stage can't be
      // found any more. A changed one takes the name from the renovation, or an empty text if
      // there is no such stage.
      const isUnchanged = known && outlaySubtype === known.outlaySubtype
      const fields = {
        outlayPrice, outlayType: String(input.outlayType), outlaySubtype, outlaySubtypeName: isUnchanged ? known.outlaySubtypeName : (stage?.type.fitmentName ?? ''),
        applyRemark: String(input.applyRemark ?? ''), zcImgStrList: files.take(input.applyImgStrList),
      }
      // An edit overwrites just these fields, so the sheet keeps its id, report code, applicant
      // and time of application. The other branch needs "this", so submit must be called on the
      // object that createExpenses returns.
      if (known) Object.assign(known, fields)
      else this.add({ ...fields, companyId: member.companyId, projectId: house.id, applyCompanyUserId: member.id })
    },
    /** The next step of a sheet, from whoever may take it. */
    move(member: Member, { id, approvalStatus, auditImgStrList, auditRemark }: Input) {
      const expense = find(id, member)
      const outlayStatus = approvalStatus as ExpenseStatus
      // The input names the status to reach, not an action. One without an entry, such as INIT, is
      // refused.
      const step = steps[outlayStatus]
      if (!step) throw new Refusal('审批结果不正确')
      assertMay(member, expense, step.by)
      // Also stops a step from being taken twice: after PAY the sheet is no longer in INIT, so a
      // second approval is refused.
      if (!step.from.includes(expense.outlayStatus)) throw new Refusal('该支出单已处理')
      if (outlayStatus === 'CONFIRM') {
        const skImgStrList = files.take(auditImgStrList)
        // Comes before the first change to the sheet, so a payment without proof leaves it as it
        // was, still in PAY.
        if (!skImgStrList.length) throw new Refusal('请上传支付凭证')
        Object.assign(expense, { skImgStrList, auditRemark: String(auditRemark ?? ''), dkAuditCompanyUserId: member.id })
      }
      // A sheet that is cancelled or put out of use later keeps the approver it had.
      if (outlayStatus === 'PAY' || outlayStatus === 'REJECT') expense.zcAuditCompanyUserId = member.id
      expense.outlayStatus = outlayStatus
      // Must follow the new status, which the total reads: CONFIRM adds the amount to the house,
      // FINISH leaves it there and DISUSE takes it out.
      settle(expense.projectId)
    },
    remove(member: Member, id: unknown) {
      const expense = find(id, member)
      assertMay(member, expense, 'both')
      // Neither status counts towards the cost of the house, so removing the sheet needs no
      // settle. A sheet that was paid can't be removed, only moved to DISUSE.
      if (expense.outlayStatus !== 'REJECT' && expense.outlayStatus !== 'CANCEL') throw new Refusal('只能删除已驳回或已取消的支出单')
      expenses.splice(expenses.indexOf(expense), 1)
    },
  }
}

export type Expenses = ReturnType<typeof createExpenses>
