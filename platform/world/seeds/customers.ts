import { daysAgo } from '../../records'
import type { World } from '..'
import type { Community } from '../communities'
import type { CustomerProject, Wishes } from '../customers'
import { RENT, SALE } from '../house'
import { portrait } from '../pictures'
import { createRandom, type Random } from '../random'
import type { VisitedKind } from '../visitors'

const surnames = [...'王李张刘陈杨赵黄周吴徐孙马朱胡林郭何高罗沈陆顾钱']
const nicknames = `阳光正好 小满 苏州老张 半糖主义 晚风 木木 大刘 糖糖妈妈 江南烟雨 阿强 一叶知秋 Lily 果果爸爸 静待花开 老周 南风知我意 豆豆 小王子 Kevin 清欢
  平安是福 向日葵 小鱼儿 海阔天空 云淡风轻 沐沐 Amy 老陈修车 月半弯 米粒妈 行者 秋刀鱼 晨曦 阿May 大白 知足常乐 西瓜 麦兜 Eric 佳佳`.split(/\s+/)
const tags = ['首套', '第二套', '本地户口', '外地户口', '单身', '已婚', '刚需', '改善', '学区', '全款', '近地铁']
const remarks = ['周末可以看房，工作日只能晚上联系。', '孩子明年上小学，优先考虑学区。', '现在租房住，希望年底前入住。', '预算还能再加一点，主要看楼层和采光。', '']
const followUps = ['看房反馈：对户型满意，觉得楼层偏低。', '回访跟进：客户还在比较，约了周末再看。', '谈判议价：客户希望再优惠五万。', '核实信息：购房资格已核实。']

/** How many customers each company has, in the order of the companies. */
const sizes = [130, 30, 25, 45, 20]

/** What somebody who could live in these communities looks for. */
export function wishes(random: Random, villages: Community[], customerType: CustomerProject['customerType']): Wishes & Partial<CustomerProject> {
  const rooms = random.between(1, 4)
  const areaMin = rooms * 30 + random.between(-1, 2) * 5
  const areaMax = areaMin + random.between(2, 6) * 10
  const floorMin = random.of([1, 2, 4, 6])
  const price = villages[0].villageAvgPrice
  const budget = (area: number) => (customerType === 'BUYER' ? Math.round((area * price) / 100_000) * 10 : Math.round((area * price) / 74_000) * 100)
  return {
    customerType, houseRooms: [rooms, rooms + 1].slice(0, random.between(1, 2)).join(), houseHalls: rooms > 2 ? '2' : '1', houseToilets: rooms > 2 ? '1,2' : '1',
    areaMin, areaMax, floorMin, floorMax: floorMin + random.between(4, 20), minPrice: budget(areaMin), maxPrice: budget(areaMax),
    houseRenovation: random.several(['2', '3', '4', '5'], random.between(0, 2)).join(), houseOrientation: random.of(['2', '2', '2,5', '']),
    housePropertyRight: random.of(['1', '1', '1', '1,2', '2', '3']), expectCityId: villages[0].cityId,
    expectAreaId: [...new Set(villages.map((each) => each.areaId))].join(), expectVillageId: random.chance(0.7) ? villages.map((each) => each.id).join() : '',
  }
}

export function seedCustomers(world: World): void {
  const random = createRandom(33)
  const { organisation, communities, contacts, files, houses, customers, visitors, schools, stores } = world

  const known = contacts.customers.map((each) => each.id)
  const people = [...known, ...nicknames.map((name, index) => {
    const avatar = index % 6 ? files.add('image/svg+xml', portrait(80 + index, index % 2 === 0)).fileId : ''
    return contacts.addCustomer(name, index % 5 ? `1350000${2001 + index}` : '', avatar).id
  })]

  organisation.companies.forEach((company, index) => {
    const staff = organisation.membersOf(company.companyId).map((each) => each.id)
    const places = communities.all.filter((each) => each.cityId === company.cityId)
    const forSale = houses.all.filter((each) => each.companyId === company.companyId && each.houseType === SALE)
    const forRent = houses.all.filter((each) => each.companyId === company.companyId && each.houseType === RENT)

    for (let row = sizes[index]; row > 0; row--) {
      const days = row * 1.7
      const isBuyer = random.chance(0.75)
      const isReferred = row % 9 === 0
      const isPublic = random.chance(0.35)
      const sex = random.between(0, 1)
      const customer = customers.add(wishes(random, random.several(places, random.between(1, 3)), isBuyer ? 'BUYER' : 'TENANT'), {
        companyId: company.companyId, customerName: random.of(surnames) + ['先生', '女士'][sex], customerSex: String(sex),
        customerPhone: `1380001${1000 + index * 200 + row}`, intentionLevel: random.of([1, 2, 3, 3, 4, 4, 5]), source: isReferred ? '兼职推荐' : isPublic ? '公客' : '我的登记',
        referrer: isReferred ? random.of(people) : '', customerTags: random.several(tags, random.between(0, 3)).join(), remark: random.of(remarks),
        cooperateFlag: random.chance(0.3) ? 1 : 0, agentPublicFlag: isPublic ? 1 : 0, viewNum: random.between(0, 120), createTime: daysAgo(days),
        // Every second recommended customer still waits for somebody to take them on.
        people: isReferred && row % 2 ? {} : { publish: random.of(staff), agent: random.of(staff), assist: random.chance(0.2) ? random.of(staff) : undefined },
      })
      const { agent } = customer.people
      if (!agent) continue
      customers.log(customer, agent, 'OPERATE', '登记了客户', { createTime: customer.createTime })
      for (let part = random.between(0, 3); part > 0; part--) {
        customers.log(customer, agent, 'FOLLOW_UP', random.of(followUps), { createTime: daysAgo((days * part) / 4), publicFlag: random.chance(0.5) ? 1 : 0 })
      }
      if (random.chance(0.5)) {
        const seen = random.several(isBuyer ? forSale : forRent, 2)
        const date = daysAgo(days / 6).slice(0, 10)
        customers.log(customer, agent, 'TAKE_TO_SEE', JSON.stringify({
          id: customer.id, customerProjectId: customer.id, houseType: isBuyer ? SALE : RENT, date: `${date} 00:00:00`, startTime: `${date} 14:00:00`, endTime: `${date} 15:30:00`,
          feedback: '客户希望再比较几套。', attachment: '', houseProjectList: seen.map(({ id }) => ({ houseProjectId: id, intentionLevel: random.between(2, 5) })),
        }), { createTime: daysAgo(days / 6) })
      }
    }

    const shared: [kind: VisitedKind, ids: string[]][] = [
      ['HOUSE_PROJECT_OLD', forSale.filter((each) => each.imgStrList.length).map((each) => each.id)], ['HOUSE_PROJECT_RENT', forRent.map((each) => each.id)],
      ['DATA_VILLAGE', places.map((each) => each.id)], ['DATA_SCHOOL', schools.all.filter((each) => each.cityId === company.cityId).map((each) => each.id)],
      ['COMPANY_STORE', stores.of(company.companyId).map((each) => each.id)],
    ]
    staff.forEach((agent, desk) => random.several(people, desk ? 5 : 34).forEach((visitor, row) => {
      const days = (row + 1) * (desk ? 3 : 0.9)
      for (let visit = random.between(1, 6); visit > 0; visit--) {
        const [kind, ids] = visit === 1 ? shared[0] : random.of(shared)
        visitors.visit(agent, visitor, kind, random.of(ids), random.of([640, 9_000, 42_000, 180_000, 760_000, 4_000_000]), daysAgo((days * (visit + 3)) / 4))
      }
    }))
  })
  visitors.all.filter((_, index) => index % 11 === 4).forEach((each) => (each.agentFlag = 1))
  // Of some customers their agent knows who they are in WeChat.
  customers.all.filter((_, index) => index % 3 === 1).forEach((customer, index) => {
    const known = visitors.all.filter((each) => each.companyUserId === customer.people.agent)
    customer.visitorId = known.length ? known[index % known.length].id : ''
  })
}
