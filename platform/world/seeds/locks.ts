import type { World } from '..'
import { createRandom } from '../random'

/** So many locks of each company wait in a cupboard, in the order of the companies. */
const free = [14, 3, 2, 4, 0]
const places = ['样板间', '备用', '仓库', '待安装']

/** The locks on the doors, and those that hang on no house yet. */
export function seedLocks({ organisation, houses, locks }: World): void {
  const random = createRandom(15)
  const mac = () => Array.from({ length: 6 }, () => random.between(16, 255).toString(16).toUpperCase()).join(':')
  for (const { companyId, lock } of houses.all) if (lock) locks.add(Object.assign(lock, { companyId }))
  organisation.companies.forEach(({ companyId }, index) => {
    for (let number = 1; number <= free[index]; number++) {
      locks.add({
        companyId, customName: `${places[number % places.length]}门锁${number}`, lockData: `demo-${random.between(100_000, 999_999)}`, lockMac: mac(),
        electricQuantity: random.between(5, 100), wifiFlag: random.chance(0.4) ? 1 : 0,
      })
    }
  })
  for (const lock of locks.all.filter((each) => each.wifiFlag)) {
    Object.assign(lock, { isOnline: random.chance(0.8) ? '1' : '0', networkName: 'Tessaro-Home', wifiMac: mac(), rssiGrade: String(random.between(1, 5)) })
  }
}
