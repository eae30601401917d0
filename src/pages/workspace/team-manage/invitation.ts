import type { TeamInvitation } from '@/api/agent'

/** Pictures that the platform has for every company. */
const pictureNames = [
  'vod_static_20250730_1', 'vod_static_20250730_2', 'vod_static_20250730_3', 'vod_static_20250730_4', 'vod_static_20250730_5', 'vod_static_20250730_6',
  'vod_static_20250730_7',
]

/** What a company tells the agents it invites until it has words of its own. */
export const getDefaultInfo = (): Required<TeamInvitation> => ({
  teamIntroduction:
    '诚邀同城经纪人加入我们的联卖团队！加入后即可共享海量在售房源，直接查看楼栋号，每一套都能随时带看，无需预约；到了门口，手机蓝牙一键开门，不用借钥匙，也不用等房东。' +
    '房源支持一键分享，客户点开就能留下联系方式，获客更轻松。每套房源都有专属经纪人全程对接，跟进、谈价、签约都有人配合。' +
    '成交后佣金100%归您所有，另有成交奖励、带看奖励、分享奖励和邀请奖励。无论您在哪家门店、熟悉哪个板块，都欢迎与我们一起，把好房子带给更多客户！',
  houseIntroduction:
    '欢迎推荐以下房源：业主急需出售的，例如置换、搬家或资金周转；装修老旧、需要重新翻新的；空置或长期闲置、有改造空间的。' +
    '推荐时请写清小区、面积、楼层和业主的心理价位，并附上室内照片。价格请贴近当前市场行情，方便我们尽快评估并答复您。',
  reward:
    '您推荐的房源一经收录，即可获得推荐奖励，金额按房源质量分级发放，房源越优质，奖励越高。' +
    '收录后经我们装修并成功售出的，您还可以获得额外的佣金奖励或利润分成。具体标准请以公司公布的为准，欢迎随时向邀请人咨询。',
  imgStr: [...pictureNames],
  imgStrList: pictureNames.map((name) => `/profile/static/${name}.png`),
})

/** An invitation without an introduction was never finished: it gets the defaults for what it lacks. */
export function completeInvitation(content: TeamInvitation | null | undefined): TeamInvitation {
  if (content?.teamIntroduction) return content
  const own: TeamInvitation = Object.fromEntries(Object.entries(content ?? {}).filter(([, value]: [string, string | string[] | null]) => value?.length))
  const { imgStr, imgStrList, ...texts } = getDefaultInfo()
  return { ...texts, ...(!own.imgStrList && { imgStr, imgStrList }), ...own }
}
