/*
 * Lets a developer drive the running platform by typing on standard input. A line is split into a
 * command name and words, the name is looked up in the table that commands builds over the world
 * and the faults, and what the command returns is printed. What a command throws is printed too,
 * and the console goes on reading.
 */
import { createInterface } from 'node:readline'
import type { Fault } from './faults'
import type { Platform } from './server'

/**
 * The usage doubles as the help line. The words arrive as typed, and one that was left out is
 * undefined despite the type: fail switchCompany error 2 runs with three words, and without the 2
 * the fault has no limit.
 */
type Command = [usage: string, run: (...words: string[]) => unknown]

/** What a developer can do to the running platform by hand. */
function commands({ world, faults }: Platform): Record<string, Command> {
  const { organisation, applications, recommendations, houseFacts, notices, contacts, chat, fitments, fitmentPlans, siteWork, workers, esignContracts, esignQuota, activities, unlockApplications, houses } = world
  // Both kinds of application share approve and reject. An id that is not among the recommended
  // houses is taken for an application to join or create a company.
  const decide = (id: string, answer: 'PASS' | 'REJECT') =>
    recommendations.applications.some((each) => each.id === id) ? recommendations.decide(id, answer) : applications.decide(id, answer)
  const fitment = (id: string) => fitments.all.find((each) => each.id === id)!
  // The last customer plays the worker, the first one the owner and the writer of messages. It is
  // looked up at each call, so a customer added at the end in the meantime takes over the part.
  const worker = () => contacts.customers.at(-1)!.id
  return {
    accounts: ['accounts: who can sign in', () =>
      organisation.users.map(({ id, phone, password, realName }) =>
        [phone, password, realName, ...organisation.companiesOf(id).map((each) => each.companyShortName)].join('  ')).join('\n')],
    waiting: ['waiting: applications to join or create a company, and for recommended houses', () => [
      ...applications.all.filter((each) => each.approvalStatus === 'INIT')
        .map((each) => `${each.id}  ${each.approvalType}  ${organisation.user(each.userId)?.phone}  ${applications.record(each).companyName}`),
      ...recommendations.applications.filter((each) => each.approvalStatus === 'INIT')
        .map((each) => `${each.id}  HOUSE  ${organisation.company(each.companyId)?.companyShortName}  ${houseFacts.villageName(recommendations.find(each.referHouseId))}`),
    ].join('\n')],
    approve: ['approve ID: passes such an application', (id) => void decide(id, 'PASS')],
    reject: ['reject ID', (id) => void decide(id, 'REJECT')],
    notice: ['notice PHONE SYS_1|SERVICE_1|MOMENT_1|ROOM: something new for every membership of an account', (phone, relationId) => {
      const user = organisation.userByPhone(phone)
      // An account can belong to several companies, and each membership gets its own notice. With
      // an unknown phone nothing matches, and the console still prints ok.
      organisation.members.filter((each) => each.userId === user?.id).forEach((member) => notices.add(member.id, relationId))
    }],
    say: ['say PHONE TEXT: a customer writes to an account', (phone, ...words) => {
      const user = organisation.userByPhone(phone)
      // Unlike notice, this reaches just the first membership found.
      const member = organisation.members.find((each) => each.userId === user?.id)
      chat.send(contacts.customers[0].id, { receiveCompanyUserId: member?.id, contentType: 'TXT', content: words.join(' ') })
    }],
    join: ['join PROJECT: an owner scans the code of a renovation project', (id) => siteWork.join(fitment(id), contacts.customers[0].id)],
    punch: ['punch PROJECT: a worker punches in at its punch point, by mini-program', (id) => {
      // The worker stands exactly on the punch point. An unknown project fails in this
      // destructuring, and the error is printed.
      const { punchLongitude: longitude, punchLatitude: latitude } = fitment(id)
      siteWork.punchByMiniProgram(fitment(id), worker(), { longitude, latitude })
    }],
    work: ['work TASK|team: a worker applies for a public task, or for the team of the first company', (id) => (id === 'team'
      ? workers.apply({ companyId: organisation.companies[0].companyId, taskId: '', companyUserId: worker(), approvalDesc: '申请加入贵公司装修团队' }).id
      : workers.applyForTask(id, worker(), '申请接单').id)],
    review: ['review TASK handed-in|sent-back: what becomes of a task under way', (id, answer) => fitmentPlans.review(id, answer === 'sent-back' ? 'REJECT' : 'WAIT_AUDIT')],
    door: ['door PHONE: an account asks to open the door of the finest house', (phone) => {
      const user = organisation.userByPhone(phone)
      const applicant = organisation.members.find((each) => each.userId === user?.id)
      // An account without a membership gets the same answer as an unknown phone.
      return applicant ? unlockApplications.file(houses.samples.complete.id, applicant.id).id : 'no such account'
    }],
    lapse: ['lapse CONTRACT: the time to sign an electronic contract runs out', (id) => esignContracts.expire(esignContracts.all.find((each) => each.id === id)!)],
    pay: ['pay ORDER: the transfer for a package of electronic contracts has arrived', (outTradeNo) => esignQuota.pay(outTradeNo)],
    promote: ['promote ACTIVITY PHONE: an account takes part in a marketing activity and reaches what it asks for', (id, phone) => {
      const activity = activities.all.find((each) => each.id === id)!
      const user = organisation.userByPhone(phone)
      // Takes the activity's own minimums as the figures reached: one that asks for 3 shares and
      // 10 views is reported with just 3 and 10.
      const { joinMinShareNum: shareNum, joinMinViewNum: viewNum, joinMinTakeToSeeNum: takeToSeeNum } = activity
      activities.promote(activity, organisation.members.find((each) => each.userId === user?.id)!.id, { shareNum, viewNum, takeToSeeNum })
    }],
    advance: ['advance ACTIVITY: the time comes for which it waits: its start, its deadline, its end', (id) => activities.moveOn(activities.all.find((each) => each.id === id)!)],
    cut: ['cut [PHONE]: the chat sockets of an account, or of all, break', (phone) => chat.cut(phone)],
    strand: ['strand [PHONE]: they stay open, but swallow every frame', (phone) => chat.strand(phone)],
    expire: ['expire PHONE: its sessions end', (phone) => organisation.expire(phone)],
    fail: [
      'fail PATH refuse|unauthorized|error|slow|drop [TIMES]: PATH or its last word, such as switchCompany',
      (path, kind, times) => faults.add({ path, kind: kind as Fault['kind'], times: times ? Number(times) : undefined }),
    ],
    heal: ['heal: nothing fails any more', () => faults.clear()],
  }
}

export function openConsole(platform: Platform): void {
  platform.world.verification.onSms = ({ phone, code, purpose }) => console.log(`SMS ${phone} ${code} (${purpose})`)
  const known = commands(platform)
  createInterface({ input: process.stdin }).on('line', (line) => {
    const [name, ...words] = line.trim().split(/\s+/)
    // Splitting an empty line still yields one empty word, which is passed over without printing
    // the help.
    if (!name) return
    // Own keys only, or a word such as constructor would pass for a command.
    if (!Object.hasOwn(known, name)) {
      console.log(Object.values(known).map(([usage]) => `  ${usage}`).join('\n'))
      return
    }
    try {
      // Commands that return nothing print ok. An empty string counts as a result, so waiting
      // prints a blank line when nobody waits.
      console.log(known[name][1](...words) ?? 'ok')
    } catch (error) {
      console.error(String(error))
    }
  })
}
