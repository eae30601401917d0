import { timeText } from '../../records'
import type { World } from '..'
import { SALE } from '../house'
import { cover } from '../pictures'
import { createRandom } from '../random'

const DAY = 86_400_000
const inDays = (days: number) => timeText(Date.now() + days * DAY)

const quarters = ['春季', '夏季', '秋季', '冬季']
const topics = ['精装好房联卖', '学区房推广', '湖景房源带看', '老房焕新展示', '地铁沿线房源分享', '改善大户型推荐']

/** The first company's lotteries for agents: one at every point of its way, and more than a page that are over. */
export function seedActivities({ organisation, houses, files, activities }: World): void {
  const random = createRandom(16)
  const [{ companyId }] = organisation.companies
  const onSale = houses.all.filter((house) => house.companyId === companyId && house.houseType === SALE && house.projectStatus === 'SIGNED' && Number(house.agentPublicFlag))
  const banners = ['分享好房 赢大奖', '带看有礼', '联卖抽奖季'].map((heading, index) => files.add('image/svg+xml', cover(heading, index + 3)).fileId)
  const phone = files.add('image/svg+xml', cover('手机', 7)).fileId

  /** Some work for two companies, and take part once. */
  const agents = organisation.members.filter(({ userId }, index, all) => all.findIndex((each) => each.userId === userId) === index)

  const hold = (content: string, begin: number, length: number, more: Partial<Parameters<typeof activities.add>[0]> = {}) => activities.add({
    companyId, content, beginTime: inDays(begin), settleTime: inDays(begin + length), decision: 'PUB', isDoubleChance: random.chance(0.5) ? 1 : 0,
    joinMinShareNum: 10, joinMinViewNum: 100, joinMinTakeToSeeNum: 2, bannerFileIdList: [random.of(banners)], projectIdList: random.several(onSale, 3).map(({ id }) => id),
    prizeList: [
      { level: '一等奖', prizeNum: 1, content: '价值3000元的手机一台', prizeImgFileId: phone },
      { level: '二等奖', prizeNum: 2, content: '500元购物卡', prizeImgFileId: '' },
    ],
    ...more,
  })
  /** So many agents take part, and so many of them reach every target. */
  const gather = (activity: ReturnType<typeof hold>, count: number, successful: number) =>
    agents.slice(0, count).forEach(({ id }, index) => activities.promote(activity, id, index < successful
      ? { shareNum: random.between(10, 40), viewNum: random.between(100, 600), takeToSeeNum: random.between(2, 6) }
      : { shareNum: random.between(1, 9), viewNum: random.between(5, 90), takeToSeeNum: random.between(0, 1) }))

  for (let past = 21; past > 0; past--) {
    const activity = hold(`${quarters[past % 4]}${topics[past % topics.length]}，完成分享、曝光和带看即可参与抽奖。`, -past * 30 - 20, 14)
    gather(activity, random.between(6, 16), 4)
    const [first, ...others] = activity.participants
    activity.winners = [
      { prizeLevel: '一等奖', companyUserId: first.companyUserId, winOrder: 1 },
      ...others.slice(0, 2).map(({ companyUserId }, index) => ({ prizeLevel: '二等奖', companyUserId, winOrder: index + 1 })),
    ]
    Object.assign(activity, { isDrawn: true, drawTime: inDays(-past * 30 - 4) })
  }
  hold('周末集中带看，因档期冲突取消。', -9, 5, { decision: 'DISCARD' })

  const closed = hold('年末联卖冲刺：分享指定房源并带看客户，达标即可参与抽奖，奖品当天发放。', -16, 14)
  gather(closed, 45, 27)
  const underWay = hold('湖西精装好房联卖月：活动期间分享房源满10次、曝光满100人并带看2次，即可参与抽奖。', -6, 20, { bannerFileIdList: banners, isDoubleChance: 1 })
  gather(underWay, 18, 7)
  hold('开年第一拍：新上架房源分享接力。', 5, 15)
  hold('春季学区房推广，规则待定。', 40, 20, { decision: 'INIT', bannerFileIdList: [] })
  Object.assign(activities.samples, { closed, underWay })
}
