/** The examples that stand on the page of a recommended customer. */

export const demands = [
  ['价格', '300-400万'], ['面积', '90-120m²'], ['户型', '3室2厅'], ['楼层', '6-18楼'], ['装修', '精装修'], ['朝向', '南'], ['房屋性质', '住宅'],
] as const

export const wishes = [['意向区域', '工业园区、姑苏区'], ['意向小区', '湖西星湖花园、湖东锦绣江南']] as const

export const followList = [
  { id: 1, name: '经纪人甲', content: '电话沟通了购房需求，客户周末有空看房。', time: '2024-05-21 10:00:00' },
  { id: 2, name: '经纪人甲', content: '带看两套三房，客户对采光满意。', time: '2024-05-25 15:30:00' },
  { id: 3, name: '经纪人乙', content: '客户在比较贷款方案，已发送利率表。', time: '2024-05-27 09:20:00' },
  { id: 4, name: '经纪人乙', content: '约好下周带家人复看。', time: '2024-05-29 18:10:00' },
]

const BLUE = '#4C6DFE'
const GREEN = '#27B148'
const part = (text: string, color = BLUE) => `<span style="color: ${color}">${text}</span>`

export const getRecordList = () => [
  { id: 1, name: '经纪人甲', type: '维护人', typeColor: BLUE, content: `承接了推荐人的${part('购房客户')}`, time: '2024-05-20 16:00:00' },
  { id: 2, name: '经纪人甲', type: '维护人', typeColor: BLUE, content: `修改了客户的${part('价格')}和${part('面积')}`, time: '2024-05-21 10:05:00' },
  { id: 3, name: '经纪人乙', type: '协作人', typeColor: GREEN, content: `录入带看${part('2套')}房源`, time: '2024-05-25 16:00:00' },
  { id: 4, name: '经纪人乙', type: '协作人', typeColor: GREEN, content: `客户意向度调整为${part('4星', GREEN)}`, time: '2024-05-27 09:30:00' },
  { id: 5, name: '推荐人', type: '推荐人', typeColor: '#FE9B2B', content: `补充了客户的${part('备注')}`, time: '2024-05-28 20:00:00' },
]
