import type { Api } from '../api'
import type { World } from '../world'

/** The cameras of a company, and the cloud that sends what they see. */
export function camerasArea(api: Api, { cameras }: World): void {
  const path = '/api/vorar/camera'
  api.post(`${path}/listCamera`, ({ input, member }) => cameras.list(member, input).map(cameras.record))
  api.post(`${path}/getCamera`, ({ input, member }) => cameras.record(cameras.find(input.id, member)))
  api.post(`${path}/saveCamera`, ({ input, member }) => cameras.save(member, input))
  api.post(`${path}/delCamera`, ({ input, member }) => cameras.remove(member, input.id))
  api.post(`${path}/getCameraAuth`, ({ member }) => ({ appKey: `app-${member.companyId}`, accessToken: `app-token-${member.id}` }))
  api.post(`${path}/getLivePlay`, ({ input, member }) => cameras.open(member, input.id))
  api.post(`${path}/ptzStart`, ({ input, member }) => cameras.move(member, input.id, input.direction))
  api.post(`${path}/ptzStop`, ({ input, member }) => cameras.stop(cameras.find(input.id, member)))
  api.get('/camera/stream', ({ input }) => {
    try {
      return cameras.stream(input.token, input.code)
    } catch (error) {
      return { msg: (error as Error).message }
    }
  }, { address: true, anyOrigin: true })
}
