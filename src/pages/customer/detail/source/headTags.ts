import type { CustomerProject } from '@/api/customer'
import { CustomerTypeEnum } from '@/datas/customers'
import { commaList } from '@/utils/text'

const filled = { textColor: '#FFFFFF', color: '#FF4D13' }
const red = { textColor: '#FF4D13', color: '#FFEDE7' }
const blue = { textColor: '#4C6DFE', color: '#EBF4FF' }

const sortedTagsSell = {
  首套: filled, 第二套: filled, 第三套: filled, 四套以上: filled, 本地户口: red, 外地户口: red, 单身: blue, 已婚: blue,
}
const sortedTagsRent = {
  无房居住: filled, 即将到期: filled, 换房: filled, 居住: red, 办公: red, 门面: red, 仓库: red, 单身: blue, 已婚: blue,
}

/** The tags that tell at a glance whom one deals with, in an order of their own. */
export function headTags({ customerType, customerTags }: CustomerProject) {
  const given = commaList(customerTags)
  return Object.entries(customerType === CustomerTypeEnum.Buy ? sortedTagsSell : sortedTagsRent)
    .flatMap(([text, colors]) => (given.includes(text) ? { text, ...colors } : []))
}
