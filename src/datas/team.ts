/** The menus of the team's member list. */
import type { FilterConfig, OptionList } from './types'

/**
 * The steps for viewings, and through the alias below for exposures. `value` numbers the row,
 * while the bounds carry the range: row 2 is 10 to 50.
 */
export const TeamFollowUpRangeOptions: OptionList<number> = [
  { value: 1, label: '10以下', lowest: 0, highest: 10 }, { value: 2, label: '10-50次', lowest: 10, highest: 50 },
  { value: 3, label: '50-100次', lowest: 50, highest: 100 }, { value: 4, label: '100-200次', lowest: 100, highest: 200 },
  { value: 5, label: '200-300次', lowest: 200, highest: 300 }, { value: 6, label: '300-500次', lowest: 300, highest: 500 },
  { value: 7, label: '500以上', lowest: 500 },
]

/**
 * The same array; new steps for viewings would move those for exposures as well.
 */
export const TeamShareClickRangeOptions = TeamFollowUpRangeOptions

/**
 * Counts people, in finer steps than the viewings: the first row ends at 5 and the open one starts
 * at 100.
 */
export const TeamInviteRangeOptions: OptionList<number> = [
  { value: 1, label: '5以下', lowest: 0, highest: 5 }, { value: 2, label: '5-10人', lowest: 5, highest: 10 },
  { value: 3, label: '10-20人', lowest: 10, highest: 20 }, { value: 4, label: '20-50人', lowest: 20, highest: 50 },
  { value: 5, label: '50-100人', lowest: 50, highest: 100 }, { value: 6, label: '100以上', lowest: 100 },
]

/**
 * The steps of `TeamFollowUpRangeOptions` packed into the value as text, without `lowest` and
 * `highest`. The open row ends in its dash: "500-" split there gives "500" and an empty upper
 * part.
 */
export const TeamLookCountOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: '0-10', label: '10以下' }, { value: '10-50', label: '10-50次' },
  { value: '50-100', label: '50-100次' }, { value: '100-200', label: '100-200次' }, { value: '200-300', label: '200-300次' },
  { value: '300-500', label: '300-500次' }, { value: '500-', label: '500以上' },
]

/**
 * Flags are text, and the text "0" is truthy in JavaScript; compare with "1" or "0" exactly.
 */
export const TeamSellerLevelOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: '1', label: '信任' }, { value: '0', label: '不信任' },
]

export const TeamKeyOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: '1', label: '免申请' }, { value: '0', label: '需要申请' },
]

/**
 * The words "true" and "false" as text, not booleans; both are truthy.
 */
export const TeamIsRecommendOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: 'true', label: '已加入' }, { value: 'false', label: '未加入' },
]

/** Here "0" has joined. */
export const TeamIsSellerOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: '0', label: '已加入' }, { value: '1', label: '未加入' },
]

export const TeamTypeOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: '1', label: '经纪人' }, { value: '0', label: '非经纪人' },
]

/**
 * "1" means blocked here, so the favourable answer is "0", the reverse of
 * `TeamSellerLevelOptions`.
 */
export const TeamStatusOptions: OptionList<string> = [
  { value: '', label: '全部' }, { value: '0', label: '未屏蔽' }, { value: '1', label: '已屏蔽' },
]

/**
 * Neither section sets `multiple`, so each takes one choice, sent under its `prop`.
 */
export const teamKey: readonly FilterConfig[] = [
  { type: 'checkbox', label: '开锁权限筛选', prop: 'teamKey', options: TeamKeyOptions },
  { type: 'checkbox', label: '是否信任', prop: 'sellerLevel', options: TeamSellerLevelOptions },
]

/**
 * Each section names its own pair of request keys, because its `prop` has none for bounds. The
 * preset 10 to 50 of the exposures gives `minShareClickNumber` 10 and `maxShareClickNumber` 50;
 * the preset from 500 up has no upper bound to give. The keys of the invitations end in `Num`, not
 * `Number`.
 */
export const teamStatus: readonly FilterConfig[] = [
  {
    type: 'range', label: '带看次数', prop: 'followUp', options: TeamFollowUpRangeOptions,
    leftPlaceholder: '最低次数', rightPlaceholder: '最高次数', unit: '次', minProp: 'minFollowUpNumber', maxProp: 'maxFollowUpNumber',
  },
  {
    type: 'range', label: '曝光次数', prop: 'shareClick', options: TeamShareClickRangeOptions,
    leftPlaceholder: '最低次数', rightPlaceholder: '最高次数', unit: '次', minProp: 'minShareClickNumber', maxProp: 'maxShareClickNumber',
  },
  {
    type: 'range', label: '邀请次数', prop: 'invite', options: TeamInviteRangeOptions,
    leftPlaceholder: '最低人数', rightPlaceholder: '最高人数', unit: '人', minProp: 'minInviteNum', maxProp: 'maxInviteNum',
  },
]

export const teamKey2: readonly FilterConfig[] = [{ type: 'checkbox', label: '类型', prop: 'teamType', options: TeamTypeOptions }]

/**
 * The `prop` "teamStatus" is a request key and has nothing to do with the constant `teamStatus`
 * above, which holds the range sections.
 */
export const teamStatus2: readonly FilterConfig[] = [{ type: 'checkbox', label: '绑定状态', prop: 'teamStatus', options: TeamStatusOptions }]

/** The platform counts under the codes of other lists: "AGREEMENT_END_TIME" is the viewings, "UPDATE_TIME" the exposures. */
export const teamSort: OptionList<string> = [
  { value: 'CREATE_TIME_DESC', label: '默认', isDefault: true }, { value: 'CREATE_TIME_DESC', label: '绑定时间正序' },
  { value: 'CREATE_TIME_ASC', label: '绑定时间倒序' }, { value: 'AGREEMENT_END_TIME_DESC', label: '带看次数正序' },
  { value: 'AGREEMENT_END_TIME_ASC', label: '带看次数倒序' }, { value: 'UPDATE_TIME_DESC', label: '曝光次数正序' },
  { value: 'UPDATE_TIME_ASC', label: '曝光次数倒序' },
]

/**
 * Same codes as `teamSort` with other meanings: "AGREEMENT_END_TIME" is the houses received and
 * "UPDATE_TIME" those recommended. Two rows share "CREATE_TIME_DESC", so a search by value stops
 * at the default row.
 */
export const teamSort2: OptionList<string> = [
  { value: 'CREATE_TIME_DESC', label: '默认', isDefault: true }, { value: 'CREATE_TIME_DESC', label: '绑定时间正序' },
  { value: 'CREATE_TIME_ASC', label: '绑定时间倒序' }, { value: 'AGREEMENT_END_TIME_DESC', label: '收录套数正序' },
  { value: 'AGREEMENT_END_TIME_ASC', label: '收录套数倒序' }, { value: 'UPDATE_TIME_DESC', label: '推荐套数正序' },
  { value: 'UPDATE_TIME_ASC', label: '推荐套数倒序' },
]
