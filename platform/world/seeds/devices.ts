import { daysAgo } from '../../records'
import type { World } from '..'
import { createRandom } from '../random'

/** Cameras in offices and on building sites, and agents who ask to open a door. */
export function seedDevices({ organisation, houses, fitments, cameras, unlockApplications }: World): void {
  const random = createRandom(17)
  const serial = () => `TS${random.between(1_000_000, 9_999_999)}`
  const code = () => Array.from({ length: 6 }, () => String.fromCharCode(random.between(65, 90))).join('')
  for (const { companyId } of organisation.companies) {
    const sites = fitments.all.filter((each) => each.companyId === companyId && each.status === 'PENDING').slice(0, 4)
    sites.forEach(({ id: fitmentId }, index) => cameras.add({
      companyId, fitmentId, customName: ['客厅', '厨房', '大门', ''][index], deviceSerial: serial(), validateCode: code(),
      onlineStatus: index === 2 ? 0 : 1, isEncrypted: index === 1,
    }))
    cameras.add({ companyId, customName: '门店前台', deviceSerial: serial(), validateCode: code(), channelNo: 2 })
  }
  const site = fitments.of(houses.samples.complete)
  if (site) cameras.add({ companyId: site.companyId, fitmentId: site.id, customName: '主卧', deviceSerial: serial(), validateCode: code() })

  const [company] = organisation.companies
  const applicants = organisation.members.filter((each) => each.companyId !== company.companyId).slice(0, 9)
  const doors = houses.all.filter((each) => each.companyId === company.companyId && each.projectStatus === 'SIGNED')
  const outcomes = ['INIT', 'PASS', 'INIT', 'REJECT', 'CANCEL', 'INIT'] as const
  for (let number = 30; number > 0; number--) {
    const application = unlockApplications.file(random.of(doors).id, random.of(applicants).id, daysAgo(number / 3))
    application.approvalStatus = outcomes[number % outcomes.length]
  }
}
