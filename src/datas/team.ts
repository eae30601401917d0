/** The menus of the team's member list. */
import { chooseOne, panel, range } from './filterConfig'
import { options, optionsWithDefault, ranges } from './optionList'

export const TeamFollowUpRangeOptions = ranges(
  ['10以下', 0, 10], ['10-50次', 10, 50], ['50-100次', 50, 100], ['100-200次', 100, 200], ['200-300次', 200, 300],
  ['300-500次', 300, 500], ['500以上', 500],
)

export const TeamShareClickRangeOptions = TeamFollowUpRangeOptions

export const TeamInviteRangeOptions = ranges(
  ['5以下', 0, 5], ['5-10人', 5, 10], ['10-20人', 10, 20], ['20-50人', 20, 50], ['50-100人', 50, 100], ['100以上', 100],
)

export const TeamLookCountOptions = options(
  ['', '全部'], ['0-10', '10以下'], ['10-50', '10-50次'], ['50-100', '50-100次'], ['100-200', '100-200次'],
  ['200-300', '200-300次'], ['300-500', '300-500次'], ['500-', '500以上'],
)

export const TeamSellerLevelOptions = options(['', '全部'], ['1', '信任'], ['0', '不信任'])

export const TeamKeyOptions = options(['', '全部'], ['1', '免申请'], ['0', '需要申请'])

export const TeamIsRecommendOptions = options(['', '全部'], ['true', '已加入'], ['false', '未加入'])

/** Here "0" has joined. */
export const TeamIsSellerOptions = options(['', '全部'], ['0', '已加入'], ['1', '未加入'])

export const TeamTypeOptions = options(['', '全部'], ['1', '经纪人'], ['0', '非经纪人'])

export const TeamStatusOptions = options(['', '全部'], ['0', '未屏蔽'], ['1', '已屏蔽'])

export const teamKey = panel(
  chooseOne('开锁权限筛选', 'teamKey', TeamKeyOptions),
  chooseOne('是否信任', 'sellerLevel', TeamSellerLevelOptions),
)

export const teamStatus = panel(
  range('带看次数', 'followUp', TeamFollowUpRangeOptions, ['最低次数', '最高次数'], '次', {
    minProp: 'minFollowUpNumber',
    maxProp: 'maxFollowUpNumber',
  }),
  range('曝光次数', 'shareClick', TeamShareClickRangeOptions, ['最低次数', '最高次数'], '次', {
    minProp: 'minShareClickNumber',
    maxProp: 'maxShareClickNumber',
  }),
  range('邀请次数', 'invite', TeamInviteRangeOptions, ['最低人数', '最高人数'], '人', { minProp: 'minInviteNum', maxProp: 'maxInviteNum' }),
)

export const teamKey2 = panel(chooseOne('类型', 'teamType', TeamTypeOptions))

export const teamStatus2 = panel(chooseOne('绑定状态', 'teamStatus', TeamStatusOptions))

/** The platform counts under the codes of other lists: "AGREEMENT_END_TIME" is the viewings, "UPDATE_TIME" the exposures. */
export const teamSort = optionsWithDefault(
  ['CREATE_TIME_DESC', '默认'],
  ['CREATE_TIME_DESC', '绑定时间正序'], ['CREATE_TIME_ASC', '绑定时间倒序'],
  ['AGREEMENT_END_TIME_DESC', '带看次数正序'], ['AGREEMENT_END_TIME_ASC', '带看次数倒序'],
  ['UPDATE_TIME_DESC', '曝光次数正序'], ['UPDATE_TIME_ASC', '曝光次数倒序'],
)

export const teamSort2 = optionsWithDefault(
  ['CREATE_TIME_DESC', '默认'],
  ['CREATE_TIME_DESC', '绑定时间正序'], ['CREATE_TIME_ASC', '绑定时间倒序'],
  ['AGREEMENT_END_TIME_DESC', '收录套数正序'], ['AGREEMENT_END_TIME_ASC', '收录套数倒序'],
  ['UPDATE_TIME_DESC', '推荐套数正序'], ['UPDATE_TIME_ASC', '推荐套数倒序'],
)
