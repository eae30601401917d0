import { Refusal } from '../api'
import { nextId, timeText } from '../records'
import type { House } from './house'
import type { Houses } from './houses'
import type { Member, Organisation } from './organisation'

const DAY = 86_400_000

/** By it an owner entrusts a company with a house. */
export interface Contract {
  id: string
  houseId: string
  /** In force, kept by a deal, ended before its time. */
  status: 'INIT' | 'FILLED' | 'LIFTED'
  startTime: string
  endTime: string
  liftedTime: string
}

export function createContracts(organisation: Organisation, houses: Houses) {
  /** Newest first. */
  const contracts: Contract[] = []

  const of = (house: House) => contracts.filter((each) => each.houseId === house.id)
  const current = (house: House) => of(house).find((each) => each.status !== 'LIFTED')

  /** Begun days count: on its last day a contract has one left. */
  function days({ startTime, endTime }: Contract) {
    const until = (time: string) => Math.ceil((Date.parse(time) - Date.now()) / DAY)
    if (until(startTime) > 0) return { startDay: until(startTime) }
    return until(endTime) > 0 ? { endDay: until(endTime) } : { overdueDay: 1 - until(endTime) }
  }

  return {
    all: contracts, of, current,
    add(house: House, fields: Partial<Contract> & Pick<Contract, 'startTime' | 'endTime'>): Contract {
      const contract: Contract = { id: nextId(), houseId: house.id, status: 'INIT', liftedTime: '', ...fields }
      contracts.unshift(contract)
      return contract
    },
    /** What the house's own page reads of its contracts. */
    houseFields(house: House) {
      const contract = current(house)
      return {
        agreementId: contract?.id, ...(contract?.status === 'INIT' && days(contract)),
        existLiftedAgreementFlag: of(house).some((each) => each.status === 'LIFTED') ? 1 : 0,
      }
    },
    /** The house leaves the shelf and is one of the included ones again. */
    lift(id: unknown, member: Member) {
      const contract = contracts.find((each) => each.id === String(id))
      if (!contract) throw new Refusal('合同不存在')
      const house = houses.editable(contract.houseId, member)
      organisation.assertManager(member)
      if (contract.status !== 'INIT') throw new Refusal('该合同已结束')
      Object.assign(contract, { status: 'LIFTED', liftedTime: timeText() })
      houses.change(house, member, { projectStatus: 'INIT', agentPublicFlag: 0, agreementTime: '' }, 'STATUS', '解约了合同')
    },
  }
}
