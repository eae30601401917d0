import writeSheet from 'write-excel-file/node'
import type { Api } from '../api'
import { page } from '../records'
import type { World } from '../world'

/** The lotteries by which a company has agents promote its houses. */
export function activitiesArea(api: Api, { activities, files }: World): void {
  const path = '/api/vorar/activity/sellerSell'
  api.post(`${path}/listActivityByPage`, ({ input, member }) => page(activities.list(member, input), input, (each) => activities.record(each, member)))
  api.get(`${path}/getActivity`, ({ input, member }) => activities.record(activities.find(input.id, member), member))
  api.post(`${path}/saveActivity`, ({ input, member }) => activities.save(member, input))
  api.get(`${path}/publishActivity`, ({ input, member }) => activities.publish(activities.find(input.id, member)))
  api.get(`${path}/cancelActivity`, ({ input, member }) => activities.cancel(activities.find(input.id, member)))
  api.post(`${path}/submitWinList`, ({ input, member }) => activities.draw(activities.find(input.id, member), input.prizeWinList))
  api.post(`${path}/listActivityUserByPage`, ({ input, member }) => {
    const activity = activities.find(input.instanceId, member)
    return page(activities.participants(activity, input), input, activities.participantRecord(activity))
  })
  api.get(`${path}/downloadActivityData`, async ({ input, member }) => {
    const rows = activities.sheet(activities.find(input.id, member))
    const workbook = await writeSheet(rows, { sheet: '参与经纪人', columns: rows[0].map(() => ({ width: 14 })) }).toBuffer()
    return files.record(files.add('application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', workbook).fileId)
  })
}
