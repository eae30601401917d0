import { daysAgo, timeText } from '../../records'
import type { World } from '..'
import { createRandom } from '../random'
import { idCardNo } from './identity'

const DAY = 86_400_000
const after = (time: string, days: number): string => timeText(Date.parse(time) + days * DAY)

/** Every received house has a contract; some of the included ones had one that was ended. */
export function seedContracts({ houses, contracts }: World): void {
  const random = createRandom(7)
  const { complete, bare } = houses.samples
  for (const house of houses.all.filter((each) => each !== bare)) {
    const { projectStatus, agreementTime, createTime } = house
    if (house === complete || (projectStatus === 'INIT' && random.chance(0.08))) {
      contracts.add(house, { status: 'LIFTED', startTime: createTime, endTime: after(createTime, 180), liftedTime: after(createTime, 2) })
    }
    if (projectStatus === 'INIT') continue
    const startTime = random.chance(0.1) ? daysAgo(-random.between(2, 15)) : agreementTime
    contracts.add(house, {
      status: projectStatus === 'SIGNED' ? 'INIT' : 'FILLED', startTime, endTime: after(startTime, random.of([120, 365, 365, 730])),
      ownerIdCard: idCardNo(Number(house.id)), imgStrList: house.houseLayoutList, remark: random.of(['', '业主同意先装修后出售', '佣金按成交价 2% 结算']),
    })
  }
}
