import { timeText } from '../../records'
import type { World } from '..'
import { createRandom } from '../random'

const DAY = 86_400_000

/** A renovation project for every house that is being renovated or has been; some wait for their beginning. */
export function seedFitments({ houses, fitments }: World): void {
  const random = createRandom(9)
  for (const house of houses.all.filter((each) => each.constructionTime)) {
    const totalFitment = random.between(12, 30)
    if (house.buildingStatus === 'WAIT' && random.chance(0.3)) {
      house.buildingStatus = 'INIT'
      fitments.add(house, { totalFitment })
      continue
    }
    const isDone = house.buildingStatus === 'FINISH'
    const [firstDay, lastDay] = [0, isDone ? random.between(10, 40) : random.between(30, 90)].map((days) => timeText(Date.parse(house.constructionTime) + days * DAY).slice(0, 10))
    fitments.add(house, {
      status: isDone ? 'FINISH' : 'PENDING', startTime: `${firstDay} 00:00:00`, expectEndTime: `${lastDay} 23:59:59`,
      totalFitment, finishFitment: isDone ? totalFitment : random.between(1, totalFitment - 1),
    })
  }
}
