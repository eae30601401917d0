import { daysAgo } from '../../records'
import type { World } from '..'
import { SALE } from '../house'
import { createRandom } from '../random'

const YEAR = 365

const standard = {
  areaList: ['虎丘区', '工业园区'], priceLow: '80', priceHigh: '400', areaLow: '60', areaHigh: '140',
  remake: '优先收业主急售的房源：置换、搬家、资金周转。装修老旧、空置较久但有翻新空间的房子尤其欢迎，价格请贴近市场行情。',
  recommend: '推荐的房源被收录后奖励红包，按房源质量发放；装修后成交的，再按成交佣金的比例奖励推荐人。',
}
const invitation = {
  teamIntroduction: '诚邀同城经纪人加入联卖团队：大量在售房源直接看楼栋号，免预约看房，蓝牙一键开门，一键分享获客，成交佣金全归您。',
  houseIntroduction: '欢迎推荐业主急售、装修老旧或长期空置、有翻新空间的房源，价格请贴近市场行情。',
  reward: '推荐的房源被收录即有奖励，装修后成交的另有佣金奖励。',
}

/** A year of the first company's marketing, and what it tells the agents it invites. */
export function seedMarketing({ organisation, contacts, files, gallery, houses, houseLogs, visitors, team, savedForms }: World): void {
  const random = createRandom(52)
  const [{ companyId }] = organisation.companies
  const staff = organisation.membersOf(companyId).map((each) => each.id)
  const sellers = team.sellers.filter((each) => each.companyId === companyId).map((each) => each.companyUserId)
  const samples = Object.values(houses.samples)
  const own = houses.all.filter((house) => house.companyId === companyId && house.houseType === SALE && !samples.includes(house))

  for (let day = YEAR; day > 0; day--) {
    const date = daysAgo(day)
    const known = own.filter((house) => house.createTime < date)
    if (!known.length) continue
    for (let share = random.between(0, day % 7 ? 3 : 6); share > 0; share--) {
      houseLogs.add(random.of(known).id, 'SHARE', random.of(staff), 'houseShare', { createTime: daysAgo(day - share / 9) })
    }
    const locked = known.filter((house) => house.lock)
    if (locked.length && random.chance(0.5)) {
      const viewing = { unlockType: random.of(['PWD', 'BLUETOOTH']), intentionLevel: random.between(0, 5) }
      const agent = random.of(random.chance(0.7) ? staff : sellers)
      houseLogs.add(random.of(locked).id, 'UNLOCK', agent, JSON.stringify(viewing), { createTime: daysAgo(day - 0.4) })
      team.count(agent, companyId, 'unlockNumber', 'followUpNumber')
    }
  }

  // A busy day so far.
  for (const hour of [6, 4, 3, 1]) {
    const [, agent] = staff
    houseLogs.add(random.of(own).id, 'SHARE', agent, 'houseShare', { createTime: daysAgo(hour / 24) })
    visitors.visit(agent, random.of(contacts.customers).id, 'HOUSE_PROJECT_OLD', random.of(own).id, 90_000, daysAgo(hour / 25))
  }

  // The selling team shares the finest house.
  const { complete } = houses.samples
  sellers.slice(0, 6).forEach((seller, index) => {
    for (let share = 0; share <= index; share++) {
      houseLogs.add(complete.id, 'SHARE', seller, 'houseShare', { createTime: daysAgo(share * 5 + index / 9) })
      team.count(seller, companyId, 'shareNumber')
    }
    visitors.visit(seller, contacts.customers[index].id, 'HOUSE_PROJECT_OLD', complete.id, 60_000, daysAgo(index * 3))
  })

  // Customers who came by earlier and haven't been seen since.
  for (const agent of staff) {
    const strangers = contacts.customers.filter(({ id }) => !visitors.all.some((each) => each.companyUserId === agent && each.customerId === id))
    for (const { id } of strangers) {
      const first = random.between(40, YEAR)
      for (let look = random.between(1, 6); look > 0; look--) {
        visitors.visit(agent, id, 'HOUSE_PROJECT_OLD', random.of(own).id, random.of([4_000, 36_000, 210_000]), daysAgo(first - 30 / look))
      }
    }
  }

  const pictures = gallery.homes.slice(0, 3).map(([living]) => files.path(living))
  savedForms.save(companyId, 'HOUSE_STANDARD', { ...standard, imgStrList: pictures })
  savedForms.save(companyId, 'HOUSE_INVITE', { ...invitation, imgStrList: pictures })
}
