/** The server dictionaries: codes and labels by type name. A text numbers its labels from 1. */
const entries: Record<string, string | Record<string, string>> = {
  house_room: '1室 2室 3室 4室 5室 6室 7室',
  house_hall: '1厅 2厅 3厅 4厅 5厅 6厅 7厅',
  house_toilet: '1卫 2卫 3卫 4卫 5卫 6卫 7卫',
  renovation_status: '毛坯 简装 普装 精装修 豪装',
  orientation_status: '东 南 西 北 东南 西南 东北 西北',
  property_right_status: '住宅 公寓 别墅 私房 房卡房 写字楼 商铺 厂房 车位 车库 民宅 其他',
  property_year_status: '40年 50年 60年 70年 长期 其他',
  nature_status: '出让 划拨 其他',
  have_or_no: '有 无',
  is_only_status: '唯一 不唯一',
  house_status: '空置 自住 出租',
  house_year_status: '不满2年 满2年 满5年',
  bicycle_parking_status: '无车库 大合库 独立车库',
  parking_condition_status: '买断车位 租约车位 无汽车位',
  old_house_tags: '临近地铁 交通便利 两房朝南 挑高一楼 独门独户 视野开阔 复式 学区可用 采光好 诚心出售 楼王位置 湖景房 带院子 南北通透 全明户型 业主置换 闹中取静 豪华装修 满五唯一 配套成熟 优质户型 出行方便 房东急售 科技住宅',
  common_status_options: '单独所有 共同共有 按份共有',
  heating_way_options: '集中供暖 自采暖 无供暖',
  property_usage_options: '普通住宅 商住两用 商业 办公',
  building_structure_options: '钢混结构 砖混结构 框架结构 砖木结构',
  ready_to_sign_options: '是 否',
  tenant_requirement_status: '只租家庭 可合租 可做宿舍 可托管 无要求',
  sys_user_sex: { 0: '先生', 1: '女士' },
  account_status: '本地户口 外地户口',
  marriage_status: '未婚 已婚 离异',
  customer_source: { 我的登记: '我的登记', 兼职推荐: '兼职推荐', 公客: '公客' },
  take_to_see_type: '新房 二手房 租房',
  address_reason: '客户看房 实勘拍摄 钥匙交接 业主面访',
  school_nature_status: '公办 民办',
  school_level: { PRIMARY: '小学', MIDDLE: '中学' },
  sph_type: '精选 房源 行业 日常',
  news_type: '行业资讯 政策解读 市场行情 平台公告',
  dealtype: { DecorationDeal: '装修支出', CommissionDeal: '佣金支出', MarketingDeal: '推广支出', OfficeDeal: '办公支出', OtherDeal: '其他支出' },
  case_decoration_style: '现代简约 新中式 北欧 轻奢 美式 日式',
  case_img_type: '客厅 餐厅 卧室 厨房 卫生间 书房 阳台 户型图',
}

/** A dictionary value in a record: forms send it as text, other callers as a number. */
export type Code = number | string

export interface DictionaryEntry {
  dictLabel: string
  dictValue: string
  listClass: string
  cssClass: string
}

export const dictionaries: Record<string, DictionaryEntry[]> = Object.fromEntries(Object.entries(entries).map(([type, rows]) => [
  type,
  (typeof rows === 'string' ? rows.split(' ').map((label, index) => [String(index + 1), label]) : Object.entries(rows))
    .map(([dictValue, dictLabel]) => ({ dictLabel, dictValue, listClass: 'default', cssClass: '' })),
]))

/** The label of a dictionary value, as records give it in their "…Name" fields. Values joined by "," give joined labels. */
export const dictLabel = (type: string, value: unknown): string =>
  String(value ?? '').split(',').flatMap((one) => dictionaries[type].find((each) => each.dictValue === one)?.dictLabel ?? []).join()
