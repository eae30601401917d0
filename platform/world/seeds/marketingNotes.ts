import { daysAgo } from '../../records'
import type { World } from '..'
import { cover } from '../pictures'

type Sample = [title: string, kind: string, sentences: string]

const own: Sample[] = [
  ['狮山星湖花园，三房朝南带露台', '房源', '客厅连着八平米的露台，早上能晒到太阳。小区自带幼儿园。走路六分钟到地铁。'],
  ['买房先看哪三样', '知识', '先看采光和楼间距。再看物业和电梯。最后才看装修，装修可以改。'],
  ['公积金贷款额度怎么算', '政策', '额度和缴存余额、缴存年限有关。多子女家庭可以上浮。以公积金中心的答复为准。'],
  ['湖东板块九月成交回顾', '资讯', '改善型三房成交最多。挂牌到成交平均四十二天。议价空间比上月略小。'],
  ['带老人看房要注意什么', '知识', '电梯轿厢能不能放下轮椅。单元门口有没有坡道。最近的医院有多远。'],
  ['金色家园精装两房，拎包入住', '房源', '去年底刚装修，家电齐全。业主置换，可以谈。'],
  ['二手房过户需要哪些材料', '知识', '身份证、户口本和婚姻证明。房产证原件。买卖双方到场。'],
  ['学区划片以什么为准', '政策', '以教育局当年公布的为准。往年的划片只能参考。'],
  ['装修半包和全包的差别', '知识', '半包自己买主材，花时间。全包省心，合同要写清品牌和型号。'],
  ['本周新上的五套好房', '房源', '三套两房，两套三房。都可以预约看房。'],
  ['为什么同一小区差价这么大', '知识', '楼层、朝向和噪音。还有装修年份和税费。'],
  ['验房清单，收藏这一篇', '知识', '门窗、水电、防水、地面。每一项都拍照留底。'],
  ['地铁新线年底通车', '资讯', '沿线七个站，三个在我们板块。通勤到市中心少二十分钟。'],
  ['契税调整后能省多少', '政策', '首套和二套税率不同。面积也有影响。把房子发给我，我帮您算。'],
]
const ofOthers: Sample[] = [
  ['一张图看懂购房流程', '知识', '看房、谈价、签约、贷款、过户、交房。每一步都有要准备的材料。'],
  ['苏州各区二手房均价', '资讯', '园区领先，相城和吴江性价比高。数据来自上月成交。'],
  ['贷款利率下调后的月供', '政策', '同样的贷款，每月少还几百元。存量房贷也有调整。'],
  ['老小区也能住得舒服', '房源', '重新布置了动线，厨房扩大三平米。五楼，加装电梯已经公示。'],
  ['第一次卖房的八个问题', '知识', '怎么定价、要不要装修、钥匙放哪里。一次说清楚。'],
  ['租房合同里的坑', '知识', '押金、维修和提前退租。签字之前逐条看。'],
]

/** What an agent's account may be fed from elsewhere: the app shows its text and runs none of it. */
const hostile = `<h2>限时福利，点开有惊喜</h2><script>window.hasRun = 'script'</script><p onclick="window.hasRun = 'event'">看完这篇再决定买不买。</p>
<img src="data:image/gif;base64,none" onerror="window.hasRun = 'picture'"><p><a href="javascript:window.hasRun = 'link'">点此领取</a></p>`

export function seedMarketingNotes({ organisation, gallery, files, marketingNotes }: World): void {
  const [writer, ...others] = organisation.users
  // On the card of a house that has no picture.
  files.addStatic('/profile/static/20240725/noImg.png', 'image/svg+xml', cover('暂无图片', 4))
  const add = (userId: string, [title, articleTags, text]: Sample, index: number, viewNum: number) => {
    const [living, bedroom] = gallery.homes[index % gallery.homes.length]
    const [first, ...rest] = text.split('。').filter(Boolean)
    marketingNotes.add({
      userId, title, articleTags, viewNum, createTime: daysAgo(index * 4 + 2), updateTime: daysAgo(index * 4 + 1),
      content: `<p>${first}。</p><p><img src="${files.path(living)}"></p><ul>${rest.map((each) => `<li>${each}</li>`).join('')}</ul><p><img src="${files.path(bedroom)}"></p>`,
      // Some have no cover.
      summaryImg: index % 4 === 3 ? '' : living, summaryCtx: text,
    })
  }
  own.forEach((sample, index) => add(writer.id, sample, index, (index * 37) % 90))
  ofOthers.forEach((sample, index) => add(others[index % 3].id, sample, index, 900 - index * 120))
  marketingNotes.add({
    userId: others[0].id, title: '限时福利，点开有惊喜', articleTags: '资讯', viewNum: 1200, content: hostile,
    summaryCtx: '看完这篇再决定买不买。', createTime: daysAgo(3), updateTime: daysAgo(3),
  })
}
