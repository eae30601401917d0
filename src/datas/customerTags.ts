/** Tags of a customer that answer one question. They travel as their texts. */
export interface CustomerTagGroup {
  label: string
  /** Stands behind the label. */
  tip?: string
  tags: string[]
  /** Several may be chosen, at most `max`. */
  multiple?: boolean
  max?: number
}

export const BuyTags: readonly CustomerTagGroup[] = [
  { label: '家庭第几套购房', tags: ['首套', '第二套', '第三套', '四套以上'] },
  { label: '购房计划', tags: ['一个月内', '三个月内', '半年内', '一年内', '一年以后', '不确定', '暂无计划'] },
  { label: '购房目的', tags: ['刚需', '改善', '投资', '择校', '养老', '婚房', '商用', '捡漏'] },
  { label: '付款方式', tags: ['全款支付', '商业贷款', '公积金贷款', '看情况'] },
  {
    label: '其他需求', tip: '（最多选择5个标签）', multiple: true, max: 5,
    tags: [
      '带院子', '顶楼复式', '南北通透', '三房朝南', '临近地铁', '两房朝南', '全明户型', '一梯两户', '带湖景', '视野开阔', '采光好', '配套成熟', '带汽车位',
      '带车库', '东边户', '西边户',
    ],
  },
]

export const RentTags: readonly CustomerTagGroup[] = [
  { label: '需求期限', tags: ['一周内', '半月内', '一月内', '三月内'] },
  { label: '客户现状', tags: ['无房居住', '即将到期', '换房'] },
  { label: '支付方式', tags: ['一月一付', '两月一付', '季付', '半年付', '年付', '均可'] },
  { label: '租房目的', tags: ['居住', '办公', '门面', '仓库'] },
  {
    label: '其他需求', tip: '（最多选择3个标签）', multiple: true, max: 5,
    tags: [
      '带院子', '顶楼复式', '南北通透', '视野开阔', '临近地铁', '带汽车位', '带自行车库', '采光好', '配套成熟', '可合租', '只要整租', '不要顶楼',
    ],
  },
]
