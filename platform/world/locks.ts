import { type Input, Refusal } from '../api'
import { isSet, matches, nextId } from '../records'
import type { createHouseFacts } from './houseFacts'
import type { Houses } from './houses'
import type { Member } from './organisation'

/** A smart door lock of a company. Which house it hangs on, the house says. */
export class Lock {
  id = nextId()
  companyId = ''
  /** The number that the lock itself reports. */
  lockName = ''
  /** The name that the users gave it. */
  customName = ''
  /** What the lock plug-in needs to reach it. */
  lockData = ''
  lockMac = ''
  /** Percent. */
  electricQuantity = 100
  /** 1: its Wi-Fi was set up. */
  wifiFlag: 0 | 1 = 0
  isOnline: '0' | '1' = '0'
  networkName = ''
  wifiMac = ''
  /** "1" to "5". */
  rssiGrade = ''
  /** 1: its Wi-Fi sleeps. */
  powerSavingMode: 0 | 1 = 0
  /** Milliseconds. */
  date = Date.now()
  /** 1: the door opens to the left, 2: to the right. */
  openDirection: 1 | 2 = 1
  /** Somebody else has set it up anew: it no longer answers to the company. */
  isTakenOver = false
}

export function createLocks(houses: Houses, facts: ReturnType<typeof createHouseFacts>) {
  /** Newest first. */
  const locks: Lock[] = []
  const houseOf = (lock: Lock) => houses.all.find((house) => house.lock === lock)

  const find = (id: unknown, { companyId }: Member): Lock => {
    const lock = locks.find((each) => each.id === String(id) && each.companyId === companyId)
    if (!lock) throw new Refusal('门锁不存在')
    return lock
  }

  return {
    all: locks, houseOf, find,
    /** Online once its Wi-Fi was set up, unless that sleeps. */
    isOnline: ({ wifiFlag, powerSavingMode }: Lock): boolean => wifiFlag === 1 && powerSavingMode !== 1,
    /** A lock that a phone has set up, or new facts of one. Its data names the lock itself. */
    save(member: Member, input: Input): Lock {
      const customName = String(input.customName ?? '').trim()
      const lockData = String(input.lockData ?? '')
      if (isSet(input.id)) {
        const lock = find(input.id, member)
        return Object.assign(lock, { ...(customName && { customName }), ...(lockData && { lockData }) })
      }
      if (!lockData || !customName) throw new Refusal('门锁数据不完整')
      const [lockMac = ''] = /(?:[0-9A-F]{2}:){5}[0-9A-F]{2}/i.exec(lockData) ?? []
      const known = locks.find((each) => each.lockMac === lockMac && each.companyId === member.companyId)
      if (known) return Object.assign(known, { lockData, customName })
      locks.filter((each) => each.lockMac === lockMac).forEach((each) => (each.isTakenOver = true))
      return this.add({ companyId: member.companyId, lockData, lockMac, lockName: customName, customName })
    },
    remove(member: Member, id: unknown): Lock {
      const lock = find(id, member)
      const house = houseOf(lock)
      if (house) houses.change(house, member, { lock: null }, 'UPDATE', `解绑了门锁${lock.customName}`)
      locks.splice(locks.indexOf(lock), 1)
      return lock
    },
    add(lock: Partial<Lock>): Lock {
      const added = lock instanceof Lock ? lock : Object.assign(new Lock(), lock)
      added.lockName ||= `LK${added.lockMac.replaceAll(':', '').slice(-6)}`
      locks.unshift(added)
      return added
    },
    /** The locks of a member's company: all, or those with or without a house. */
    list: (member: Member, { installFlag }: Input): Lock[] => locks.filter((lock) =>
      lock.companyId === member.companyId && (!isSet(installFlag) || matches(installFlag, houseOf(lock) ? 1 : 0))),
    /** A lock with the house it hangs on. */
    record({ isTakenOver: _, ...lock }: Lock) {
      const house = houses.all.find((each) => each.lock?.id === lock.id)
      if (!house) return { ...lock, lockAlias: lock.customName, installFlag: 0, projectId: '' }
      const { buildingNo, unitNo, houseNo, houseArea, floorOn, floorTotal } = house
      return {
        ...facts.record(house), buildingNo, unitNo, houseNo, houseArea, floorOn, floorTotal,
        ...lock, lockAlias: lock.customName, installFlag: 1, projectId: house.id,
      }
    },
    bind(member: Member, lockId: unknown, houseId: unknown): void {
      const house = houses.editable(houseId, member)
      const lock = locks.find((each) => each.id === String(lockId) && each.companyId === member.companyId)
      if (!lock) throw new Refusal('门锁不存在')
      if (houseOf(lock)) throw new Refusal('该门锁已绑定其他房源')
      if (house.lock) throw new Refusal('该房源已绑定门锁')
      houses.change(house, member, { lock }, 'UPDATE', `绑定了门锁${lock.customName}`)
    },
    unbind(member: Member, houseId: unknown): void {
      const house = houses.editable(houseId, member)
      if (!house.lock) throw new Refusal('该房源没有绑定门锁')
      houses.change(house, member, { lock: null }, 'UPDATE', `解绑了门锁${house.lock.customName}`)
    },
  }
}

export type Locks = ReturnType<typeof createLocks>
