import type { Activity, ActivityUser, ActivityWinner } from '@/api/activity'
import type { PaperRow } from '@/components/deal/PaperRows.vue'

/** What the page says of an activity. */

export const STATEMENT = '本活动由发起公司主办。获奖名单由系统在达标的经纪人中随机抽取，奖品于开奖当天发放，领奖时请出示本人身份证和中奖通知。' +
  '以刷量等作弊方式参与的，取消获奖资格。在法律允许的范围内，活动的最终解释权归主办方所有。'

/** In two lines: five captions are too wide for one. */
export const figuresOf = ({ joinUserNum, successUserNum, totalShareNum, totalViewNum, totalTakeToSeeNum }: Activity) => [
  [{ caption: '参与经纪人数', value: joinUserNum || 0 }, { caption: '已完成人数', value: successUserNum || 0 }],
  [
    { caption: '已分享次数', value: totalShareNum || 0 },
    { caption: '已曝光人数', value: totalViewNum || 0 },
    { caption: '已带看人数', value: totalTakeToSeeNum || 0 },
  ],
]

export const ruleRows = ({ joinMinShareNum, joinMinViewNum, joinMinTakeToSeeNum, isDoubleChance }: Activity): PaperRow[] => [
  { label: '分享次数：', value: `${joinMinShareNum || 0}次以上` },
  { label: '曝光人数：', value: `${joinMinViewNum || 0}人以上` },
  { label: '带看次数：', value: `${joinMinTakeToSeeNum || 0}次以上` },
  { label: '中奖概率：', value: `${Number(isDoubleChance) === 1 ? '已开启' : '未开启'}有奖竞猜得中奖概率` },
]

export const timeRows = ({ beginTime, settleTime }: Activity): PaperRow[] => [
  { label: '开始时间：', value: beginTime },
  { label: '截止时间：', value: settleTime },
  { label: '抽奖时间：', value: '活动截止后7天内' },
]

export const winnerOf = ({ companyUserId, nickname, avatar, phone, prizeLevel = '' }: ActivityWinner) =>
  ({ id: companyUserId, name: nickname || '中奖用户', avatar, phone, label: prizeLevel })

export const participantOf = ({ companyUserId, nickname, avatar, phone, successFlag }: ActivityUser) =>
  ({ id: companyUserId, name: nickname, avatar, phone, label: Number(successFlag) === 1 ? '已完成' : '未完成' })
