import type { World } from '..'

type CaseRow = [style: string, village: string, label: string, rooms: [string, string, string], area: string, devise: string]

const cases: CaseRow[] = [
  ['奶油色系，把北向小三房住得又亮又暖', '狮山星湖花园', '1', ['3', '2', '1'], '96',
    '业主一家三口，最在意采光和收纳。客厅取消主灯，用低反光的暖白墙面把南向光线引到餐厅；走廊尽头做一整面到顶柜，换季衣物和行李箱都有去处。'],
  ['老房翻新：拆掉一堵墙，换来十二平米的餐厨', '湖滨印象', '3', ['2', '1', '1'], '78',
    '九十年代的两房，厨房只容得下一个人。拆除非承重隔墙后餐厨合一，岛台兼作书桌，做饭时也能看见写作业的孩子。'],
  ['胡桃木与灰砖，耐看也耐用的新中式', '桂语江南', '2', ['4', '2', '2'], '143',
    '三代同住，动静分区最要紧。老人房靠近卫生间，全屋无高差；公共区用胡桃木与灰砖压住色调，十年后看仍不过时。'],
  ['出租公寓轻改造：三周完工，空置期减半', '星海公寓', '1', ['1', '1', '1'], '46',
    '预算三万，只动看得见的地方：换灯、换窗帘、刷墙、做一组玄关柜。挂牌后第四天就签了租约。'],
]

/** By the dictionary "case_img_type", in the order of the gallery's rooms. */
const spaces: [type: string, remark: string][] = [
  ['1', '沙发离墙三十公分，留出扫地机器人的通道；电视墙不做造型，日后换大屏也不用改。'],
  ['3', '床头两侧各留一组双控开关和插座，夜里起身不用摸黑。'],
  ['4', '水槽到灶台一臂之内，台面比常规高五公分，主厨不弯腰。'],
  ['5', '干湿分离，镜柜后藏电源，吹风机和电动牙刷都不占台面。'],
]

const people: [role: string, intro: string][] = [
  ['创始人 · 置换顾问', '从业十二年，帮一千两百多个家庭在苏州换过房。擅长先卖后买的时间安排。'],
  ['湖西板块负责人', '每天都在园区湖西看房，哪栋楼下午三点还有太阳，问他就知道。'],
  ['签约与贷款专员', '熟悉各家银行的审批节奏，合同里每一条都讲给您听。'],
  ['装修项目经理', '从量房到交钥匙全程在场，每周五把工地照片发到您手机上。'],
]

const videos: [title: string, label: string][] = [
  ['湖西三房实拍：一分钟看完采光和动线', '1,2'], ['首付比例调整后，月供怎么算', '3'], ['老房翻新前后对比', '2'], ['门店的一天：从晨会到夜里十点的带看', '4'],
]

const intro = `安居房产成立于2014年，专注苏州园区、虎丘和姑苏三个板块的二手房买卖、租赁与托管装修。
我们只做自己实地看过的房源：每套房都有实拍照片、户型图和真实楼层，价格与业主当面核对。卖房前可以先由我们的装修团队翻新，成交后再结算。
三家门店全年无休，您也可以在微信里预约看房，经纪人十分钟内回复。`

/** A card with everything that it can show. */
export function seedCompanyCard({ organisation, gallery, companyCards, companyCases, companyVideos }: World): void {
  const [{ companyId }] = organisation.companies
  const staff = organisation.membersOf(companyId)
  const card = companyCards.of(companyId)
  Object.assign(card, { companyIntro: intro, cover: gallery.homes[0][0] })
  companyCards.setUsers(card, people.map(([userRole, userIntro], index) => ({ companyUserId: staff[index].id, userRole, userIntro })))

  for (const [index, [fitmentStyle, villageName, fitmentLabel, [houseRoom, houseHall, houseToilet], houseArea, fitmentDevise]] of [...cases.entries()].reverse()) {
    const home = gallery.homes[index]
    companyCases.save(companyId, {
      imgStr: home[0], fitmentStyle, villageName, fitmentLabel, houseRoom, houseHall, houseToilet, houseArea, fitmentDevise,
      houseType: `${houseRoom}室${houseHall}厅${houseToilet}卫`,
      companyCaseLayoutList: spaces.map(([imgType, remark], space) => ({ imgStr: home[space], imgType, remark })),
    })
  }
  for (const [index, [title, videoLabel]] of [...videos.entries()].reverse()) {
    companyVideos.add({
      companyId, title, videoLabel, feedId: 'sphAnjuHome', finderUserName: `export/${720_100 + index}`, imgStr: gallery.homes[4 - index][index],
      isTop: index ? 0 : 1, publishCompanyUserId: staff[index % 2].id,
    })
  }
}
