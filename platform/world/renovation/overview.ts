/*
 * Finds the projects of a company by the filters of a request and counts them for the dashboard.
 * Each filter is a yes-or-no question about one project; isFound combines them, the list runs it
 * over the projects, and the statistics run it again with one filter per figure. Nothing is stored
 * here: projects, records and punches are read afresh at each call. Moments are compared as texts,
 * which works only while timeText and the stored times share one format that sorts by time.
 */
import type { Input } from '../../api'
import { daysAgo, isSet, matches, mentions, sorted, timeText, within } from '../../records'
import type { Member } from '../organisation'
import { tasksOf } from './plan'
import { type Fitment, type Fitments, progressOf, statusOf } from './projects'
import type { SiteWork } from './siteWork'

/** A project ends soon when so many days are left, and lags when its time runs so many percent ahead of its work. */
const SOON = 7
/**
 * The gap must exceed it: 60 percent of the time used with 40 percent of the work done is not yet
 * a lag, 61 with 40 is.
 */
const LAG = 20

/**
 * An empty list gives 0, where the division alone would give NaN. 10 and 25 give 17.5, rounded to
 * 18.
 */
const mean = (values: number[]): number => (values.length ? Math.round(values.reduce((sum, each) => sum + each, 0) / values.length) : 0)
/**
 * A whole percentage, and 0 when there is nothing to take a share of: 1 of 3 gives 33.
 */
const share = (part: number, whole: number): number => (whole ? Math.round((part / whole) * 100) : 0)

/** The first moment of today, of this week (from Monday) and of this month. */
function beginnings(): Record<string, string> {
  const now = new Date()
  // A date of zero or less is fine here, as Date rolls it back into the month before.
  const day = (date: number) => timeText(new Date(now.getFullYear(), now.getMonth(), date))
  // getDay counts from Sunday as 0, and the shift turns that into days since Monday: Monday (1)
  // gives 0, Wednesday (3) gives 2, Sunday (0) gives 6. If the 1st is a Wednesday, the week begins
  // at date 1 - 2 = -1, which is the Monday in the month before.
  return { TODAY: day(now.getDate()), THIS_WEEK: day(now.getDate() - ((now.getDay() + 6) % 7)), THIS_MONTH: day(1) }
}

/** The projects of a company as its list finds them, and the figures that lead there: both go by the same rules. */
export function createFitmentOverview(fitments: Fitments, siteWork: SiteWork) {
  // This goes by the stored status, which knows no OVERDUE, so late projects are running as well.
  // Where they must be left out, statusOf is asked instead.
  const isRunning = (fitment: Fitment) => fitment.status === 'PENDING'
  // Worked out at each call, because the object outlives midnight.
  const today = () => beginnings().TODAY
  // A record made exactly at `since` counts.
  const followed = (fitment: Fitment, since: string) => siteWork.recordsOf(fitment).some((each) => each.createTime >= since)
  const punched = (fitment: Fitment, since: string) => siteWork.punchesOf(fitment).some((each) => each.punchTime >= since)

  /** A project that has begun later has not missed so many days. */
  const missed = (done: typeof followed, days: number) => (fitment: Fitment) =>
    isRunning(fitment) && fitment.startTime < daysAgo(days) && !done(fitment, daysAgo(days))
  /** Only projects under way can be followed up or punched in at. */
  const activity = (done: typeof followed, verb: string): Record<string, (fitment: Fitment) => boolean> => ({
    // This and the next one split the running projects in two: each running project answers to
    // exactly one of them. With the verb PUNCHED the keys become TODAY_PUNCHED, NOT_PUNCHED_3DAYS
    // and so on.
    [`TODAY_${verb}`]: (fitment) => isRunning(fitment) && done(fitment, today()),
    [`TODAY_NOT_${verb}`]: (fitment) => isRunning(fitment) && !done(fitment, today()),
    [`NOT_${verb}_3DAYS`]: missed(done, 3),
    [`NOT_${verb}_7DAYS`]: missed(done, 7),
  })
  // The outer key is the name of an input field, the inner key a value that it may have. isFound
  // looks up both, so a new filter needs only an entry here.
  const filters: Record<string, Record<string, (fitment: Fitment) => boolean>> = {
    followFilterType: activity(followed, 'FOLLOWED'),
    punchFilterType: activity(punched, 'PUNCHED'),
    scheduleAlertType: {
      // statusOf keeps out the projects that are late already, so none is both about to be late
      // and late. The negative number of days looks ahead.
      WILL_OVERDUE: (fitment) => statusOf(fitment) === 'PENDING' && fitment.expectEndTime < daysAgo(-SOON),
      OVERDUE: (fitment) => statusOf(fitment) === 'OVERDUE',
      // With 70 percent of the time used and 45 percent of the tasks finished, the gap is 25 and
      // the project is found.
      PROGRESS_ABNORMAL: (fitment) => {
        const { usedPercent, finishPercent } = progressOf(fitment)
        return isRunning(fitment) && usedPercent - finishPercent > LAG
      },
    },
    taskFilterType: {
      // One such task is enough, and the status of the project itself plays no part in either task
      // filter.
      WAIT_AUDIT: (fitment) => tasksOf(fitment).some((each) => each.fitmentStatus === 'WAIT_AUDIT'),
      REJECTED: (fitment) => tasksOf(fitment).some((each) => each.fitmentStatus === 'REJECT'),
    },
  }
  /** Finished projects are asked for by the time they were finished. */
  const isFrom = (fitment: Fitment, { createTimeRange, statusList }: Input) =>
    !isSet(createTimeRange) || (String(statusList) === 'FINISH' ? fitment.finishTime : fitment.createTime) >= beginnings()[createTimeRange]

  // The company must match whatever the input says; a filter that is not set lets the project
  // through. A filter with an unknown value finds nothing, since the optional call then gives
  // undefined. A given fitmentId is the id of a kind, and it is looked for among both the stages
  // and the tasks of the plan.
  const isFound = (fitment: Fitment, member: Member, input: Input): boolean => {
    const { villageName, buildingNo, unitNo, houseNo, finishPercent } = fitments.row(fitment)
    // PERSONAL means projects that the member leads; having created one is not enough.
    return fitment.companyId === member.companyId && (input.filterType !== 'PERSONAL' || fitment.leaderCompanyUserId === member.id) &&
      matches(input.statusList, statusOf(fitment)) &&
      (!isSet(input.fitmentId) || fitment.stages.some((stage) => [stage, ...stage.tasks].some((row) => row.type.id === String(input.fitmentId)))) &&
      within(finishPercent, input.minFinishPercent, input.maxFinishPercent) && isFrom(fitment, input) &&
      mentions(input.villageName, villageName, `${villageName}${buildingNo}幢${unitNo}单元${houseNo}号`) &&
      Object.entries(filters).every(([name, kinds]) => !isSet(input[name]) || kinds[input[name]]?.(fitment))
  }
  // Unsorted, in the order of the projects. The statistics use this one, as their counts don't
  // depend on order.
  const list = (member: Member, input: Input): Fitment[] => fitments.all.filter((each) => isFound(each, member, input))

  return {
    /** "DURATION_ASC" begins with the project that has taken longest. */
    list: (member: Member, input: Input): Fitment[] => sorted(list(member, input), input.orderBy, {
      DURATION: (fitment) => -progressOf(fitment).usedDays, COMPLETION: (fitment) => progressOf(fitment).finishPercent,
    }),
    // Today's figures count punches and records, not people: two punches by one worker make 2.
    row: (fitment: Fitment) => ({
      ...fitments.row(fitment),
      todayPunchCount: siteWork.punchesOf(fitment).filter((each) => each.punchTime >= today()).length,
      todayFollowCount: siteWork.recordsOf(fitment).filter((each) => each.createTime >= today()).length,
    }),
    /** Each number of projects is what the list finds with the filter behind it. */
    statistics(member: Member, { filterType }: Input) {
      // Only filterType is taken over from the request, so other filters set in the list don't
      // change the figures.
      const all = list(member, { filterType })
      const progress = all.map(progressOf)
      // `all` is already narrowed by filterType, which is why the single filters needn't repeat
      // it.
      const count = (filter: Input) => all.filter((each) => isFound(each, member, filter)).length
      // The whole for both rates. It includes late projects, as do the filters for today that
      // supply the parts, so a rate can't pass 100.
      const running = all.filter(isRunning)
      // Each is needed twice, as a count and as the part in a rate: 3 projects followed up out of
      // 8 running give 38 percent.
      const [followedToday, punchedToday] = [count({ followFilterType: 'TODAY_FOLLOWED' }), count({ punchFilterType: 'TODAY_PUNCHED' })]
      // String turns this one-element array into 'FINISH', so isFrom compares the finishing time
      // and not the time of creation.
      const finished = { statusList: ['FINISH'] }
      // Projects with 0 used days, such as those not begun, are left out of avgUsedDays: 0, 10 and
      // 20 give 15, not 10. pendingCount goes by statusOf and so leaves late projects to
      // overdueCount.
      return {
        totalCount: all.length, avgFinishPercent: mean(progress.map((each) => each.finishPercent)),
        avgUsedDays: mean(progress.map((each) => each.usedDays).filter(Boolean)),
        initCount: count({ statusList: ['INIT'] }), pendingCount: count({ statusList: ['PENDING'] }),
        finishCount: count(finished), overdueCount: count({ statusList: ['OVERDUE'] }),
        willOverdueCount: count({ scheduleAlertType: 'WILL_OVERDUE' }), progressAbnormalCount: count({ scheduleAlertType: 'PROGRESS_ABNORMAL' }),
        waitAuditTaskCount: count({ taskFilterType: 'WAIT_AUDIT' }), rejectedTaskCount: count({ taskFilterType: 'REJECTED' }),
        todayFollowRate: share(followedToday, running.length), todayFollowedProjectCount: followedToday,
        todayFollowTotalCount: all.flatMap((each) => siteWork.recordsOf(each)).filter((each) => each.createTime >= today()).length,
        todayNotFollowedProjectCount: count({ followFilterType: 'TODAY_NOT_FOLLOWED' }),
        notFollowed3DaysCount: count({ followFilterType: 'NOT_FOLLOWED_3DAYS' }), notFollowed7DaysCount: count({ followFilterType: 'NOT_FOLLOWED_7DAYS' }),
        todayPunchRate: share(punchedToday, running.length), todayPunchedProjectCount: punchedToday,
        todayPunchTotalCount: all.flatMap((each) => siteWork.punchesOf(each)).filter((each) => each.punchTime >= today()).length,
        todayNotPunchedProjectCount: count({ punchFilterType: 'TODAY_NOT_PUNCHED' }),
        notPunched3DaysCount: count({ punchFilterType: 'NOT_PUNCHED_3DAYS' }), notPunched7DaysCount: count({ punchFilterType: 'NOT_PUNCHED_7DAYS' }),
        todayNewCount: count({ createTimeRange: 'TODAY' }), weekNewCount: count({ createTimeRange: 'THIS_WEEK' }), monthNewCount: count({ createTimeRange: 'THIS_MONTH' }),
        weekFinishCount: count({ ...finished, createTimeRange: 'THIS_WEEK' }), monthFinishCount: count({ ...finished, createTimeRange: 'THIS_MONTH' }),
        finish0to30Count: count({ minFinishPercent: 0, maxFinishPercent: 30 }), finish30to60Count: count({ minFinishPercent: 30, maxFinishPercent: 60 }),
        finish60to90Count: count({ minFinishPercent: 60, maxFinishPercent: 90 }), finish90to100Count: count({ minFinishPercent: 90, maxFinishPercent: 100 }),
      }
    },
  }
}
