/*
 * Three tables turn tag numbers into labels, for second-hand, rental and new houses. The numbering
 * belongs to the table: 1 is 临近地铁 in `tagsOld`, 复式 in `tagsRent` and 人车分流 in `tagsNew`. A number
 * therefore has to be looked up in the table of its own kind of house. Renumbering a row gives
 * another meaning to a number already held elsewhere.
 */
import type { OptionList } from './types'

export const tagsOld: OptionList<number> = [
  { value: 1, label: '临近地铁' }, { value: 2, label: '交通便利' }, { value: 3, label: '两房朝南' }, { value: 4, label: '挑高一楼' },
  { value: 5, label: '独门独户' }, { value: 6, label: '视野开阔' }, { value: 7, label: '复式' }, { value: 8, label: '学区可用' },
  { value: 9, label: '采光好' }, { value: 10, label: '诚心出售' }, { value: 11, label: '楼王位置' }, { value: 12, label: '湖景房' },
  { value: 13, label: '带院子' }, { value: 14, label: '南北通透' }, { value: 15, label: '全明户型' }, { value: 16, label: '业主置换' },
  { value: 17, label: '闹中取静' }, { value: 18, label: '豪华装修' }, { value: 19, label: '满五唯一' }, { value: 20, label: '配套成熟' },
  { value: 21, label: '优质户型' }, { value: 22, label: '出行方便' }, { value: 23, label: '房东急售' }, { value: 24, label: '科技住宅' },
]

/**
 * Display order and number part here: the rows begin at 2, and 1 comes last. Find a row by its
 * value, not its place; the row at index 1 is 首次出租, whose value is 3.
 */
export const tagsRent: OptionList<number> = [
  { value: 2, label: '临近地铁' }, { value: 3, label: '首次出租' }, { value: 4, label: '配套成熟' }, { value: 5, label: '视野开阔' },
  { value: 6, label: '停车方便' }, { value: 7, label: '可做宿舍' }, { value: 8, label: '家具齐全' }, { value: 9, label: '高档装修' },
  { value: 10, label: '两房朝南' }, { value: 11, label: '单身公寓' }, { value: 12, label: '品牌家电' }, { value: 13, label: '可以托管' },
  { value: 14, label: '拎包入住' }, { value: 15, label: '可以短租' }, { value: 16, label: '采光好' }, { value: 17, label: '闹中取静' },
  { value: 18, label: '品质小区' }, { value: 19, label: '带电梯' }, { value: 20, label: '交通便利' }, { value: 21, label: '南北通透' },
  { value: 22, label: '出行方便' }, { value: 23, label: '湖景房' }, { value: 24, label: '单间合租' }, { value: 1, label: '复式' },
]

/**
 * Numbers run from 1 to 20, so the values 21 to 24 of the other two tables have no label here.
 */
export const tagsNew: OptionList<number> = [
  { value: 1, label: '人车分流' }, { value: 2, label: '客积率低' }, { value: 3, label: '民用水电' }, { value: 4, label: '配套成熟' },
  { value: 5, label: '高端住宅' }, { value: 6, label: '封闭小区' }, { value: 7, label: '品牌房企' }, { value: 8, label: '临近地铁' },
  { value: 9, label: '交通便利' }, { value: 10, label: '一线湖景' }, { value: 11, label: '车位充足' }, { value: 12, label: '高端物业' },
  { value: 13, label: '智慧小区' }, { value: 14, label: '优质学区' }, { value: 15, label: '闹中取静' }, { value: 16, label: '绿化率高' },
  { value: 17, label: '科技住宅' }, { value: 18, label: '国央企业' }, { value: 19, label: '出行方便' }, { value: 20, label: '改善住宅' },
]
