import type { World } from '..'
import { daysAgo, nextId } from '../../records'
import { cover } from '../pictures'

const texts = [
  '今天带看了三套湖景房，客户很满意！', '新上一套狮山学区房，\n三室两厅，南北通透，\n业主诚心出售，\n随时可看。', '分享一个谈判小技巧：先问需求，再谈价格。',
  '恭喜王先生一家顺利拿到钥匙，愿新家万事如意。', '周末开放日，欢迎同行带客户来看房，合作共赢。', '求购：园区两房，预算三百万以内，有合适的请联系我。',
]
const remarks = ['恭喜恭喜！', '房子还在吗？', '学习了', '可以合作带看吗？', '已私信', '真不错', '赞一个', '什么价位？']
const COUNT = 66

/** Some weeks of the trade: the people of every company write, and others answer. */
export function seedMoments({ files, organisation, moments }: World): void {
  const { members } = organisation
  const pictures = Array.from({ length: 9 }, (_, index) => files.add('image/svg+xml', cover(`实拍${index + 1}`, index)).fileId)
  for (let age = COUNT; age > 0; age--) {
    const author = members[(age * 7) % members.length]
    const others = members.filter((each) => each !== author)
    const days = age * 0.4
    moments.add({
      companyUserId: author.id, momentCtx: texts[age % texts.length], pictures: pictures.slice(0, age % 10), publicFlag: age % 11 === 10 ? 0 : 1,
      location: age % 3 ? '' : '狮山天街', cityId: organisation.company(author.companyId)!.cityId, createTime: daysAgo(days),
      likes: others.slice(0, age % 5).map(({ id }) => id),
      comments: Array.from({ length: [0, 2, 4, 8, 1, 5][age % 6] }, (_, index) => ({
        id: nextId(), companyUserId: others[(age + index) % others.length].id, content: remarks[(age + index) % remarks.length],
        createTime: daysAgo(days - 0.01 * (index + 1)), replyTo: index % 4 === 3 ? others[age % others.length].id : '',
      })),
    })
  }
}
