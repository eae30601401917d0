/*
 * Builds the list of study materials from the fixed titles, storing covers and PDF attachments in
 * the files as it goes. The gaps, counts and ages come from each row's position, so they are the
 * same on every call, while ids and files are new each time.
 */
import { daysAgo, nextId } from '../records'
import { pdfPaper } from './esign/paper'
import type { Files } from './files'
import { cover } from './pictures'

export interface Courseware {
  id: string
  title: string
  /** A key of `coursewareCategories`. */
  category: string
  summary: string
  content: string
  /** A file id, or none. */
  cover: string
  viewCount: number
  downloadCount: number
  createTime: string
  createUserName: string
  /** A file id, or none. */
  attachment: string
  attachmentName: string
  remark: string
}

export const coursewareCategories: Record<string, string> = {
  sales_skill: '销售技巧', law: '法律法规', product: '产品使用', service: '服务规范', marketing: '营销推广', other: '其他',
}

/**
 * The keys must be those of coursewareCategories, whose names are printed in the papers.
 */
const titles: Record<string, string[]> = {
  sales_skill: ['带看前的五项准备', '如何回应客户的价格异议', '独家委托的沟通要点', '新人三十天成长计划', '议价谈判的节奏'],
  law: ['二手房交易税费一览', '定金与订金的区别', '房屋买卖合同常见风险', '共有房产出售须知', '抵押房产的交易流程'],
  product: ['房源录入规范', '电子合同签署指南', '智能门锁安装与使用', '客户需求匹配功能说明', '装修项目管理手册'],
  service: ['门店接待礼仪', '售后回访标准', '客户投诉处理流程', '钥匙管理制度'],
  marketing: ['短视频拍房技巧', '朋友圈文案三步法', '社区驻守怎么做', '房源海报的选图原则'],
  other: ['经纪人资格考试报名指南', '年度培训安排'],
}

/** The study materials that the platform publishes for all agents, newest first. */
export function createCourseware(files: Files): Courseware[] {
  const rows = Object.entries(titles).flatMap(([category, named]) => named.map((title, index) => ({ category, title, index })))
  // Sorting by the place within the category mixes the categories: the first six rows are the
  // first title of each, then the second ones follow. The position is counted after sorting.
  return rows.sort((one, other) => one.index - other.index).map(({ category, title, index }, position) => {
    // Every fourth row, from position 3 on, has no attachment.
    const hasFile = position % 4 !== 3
    // The content quotes the entries at 4 and 5, so their places matter.
    const lines = [title, '', `${coursewareCategories[category]}培训资料`, '', '一、适用对象：门店经纪人与店长。', '二、请结合门店实际情况学习，并在当周例会上交流。']
    // The age grows with the square of the position, 0.02 days at 0 and 10.02 at 5, which keeps
    // the list newest first.
    return {
      id: nextId(), title, category,
      summary: position % 5 === 4 ? '' : `${title}，供门店培训和自学使用。`,
      // Whoever writes materials may paste anything.
      content: position % 6 === 5 ? '' : `<h3>${title}</h3><p>${lines[4]}</p><p>${lines[5]}</p><script>document.title = '${title}'</script><img src="x" onerror="document.title = '${title}'">`,
      cover: position % 3 === 2 ? '' : files.add('image/svg+xml', cover(title.slice(0, 8), position)).fileId,
      viewCount: (position * 37) % 400, downloadCount: (position * 11) % 60,
      createTime: daysAgo(position * position * 0.4 + 0.02), createUserName: position % 7 === 6 ? '' : '平台培训部',
      attachment: hasFile ? files.add('application/pdf', pdfPaper([lines, [`${title}（练习）`]])).fileId : '',
      attachmentName: hasFile ? `${title}.pdf` : '',
      remark: index ? '' : '请勿外传。',
    }
  })
}
