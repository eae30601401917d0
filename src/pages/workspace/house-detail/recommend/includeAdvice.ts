/** What to know before a company takes a recommended house among its own. */
export const INCLUDE_ADVICE =
  '收录房源前请与经纪人确认推荐奖励，确认房源价值后在决定是否需要收录此房源，收录后房源将自动转入到您的收录房源列表，被收录的房源即可查楼幢号和房东电话，收录后请及时确认房源真实性，若房源真实无误需主动联系房源推荐人结算合作奖励。'
