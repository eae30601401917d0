/*
 * Answers with two fixed contacts, the second with two numbers, without asking for any permission.
 */
import type { AddressBook } from '../addressBook'
import { standIn } from './standIn'

export const addressBookStandIn = standIn<AddressBook>('addressBook', {
  open: async () => undefined,
  read: async () => [
    { name: '陈晓', numbers: ['13900000011'] },
    { name: '周敏', numbers: ['13900000012', '051265550012'] },
  ],
})
