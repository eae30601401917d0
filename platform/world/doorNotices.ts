/*
 * Names the door and whoever opened it, and sends that as a service notice to the house's
 * publisher and agent.
 */
import type { World } from '.'

/** Tells the agents of a house that somebody else has opened its door. */
export function reportOpening({ houses, organisation, notices }: Pick<World, 'houses' | 'organisation' | 'notices'>, houseProjectId: string, companyUserId: string, time?: string) {
  const { publish, agent } = houses.find(houseProjectId).people
  const { villageName, buildingNo, unitNo, houseNo } = houses.address(houseProjectId)!
  const who = organisation.person(companyUserId)
  const door = `${villageName}${buildingNo && `${buildingNo}幢`}${unitNo && `${unitNo}单元`}${houseNo}`
  const content = { title: '开锁通知', unlockIdentity: 'agent', message: `${who?.realName || who?.nickname}打开了${door}的门锁`, houseProjectId }
  // The set keeps somebody who is both publisher and agent from being told twice; an empty role
  // and the opener are passed over.
  for (const each of new Set([publish, agent])) if (each && each !== companyUserId) notices.addService(each, content, time)
}
