import { answered } from './errors'
import { service } from './host'

export interface PhoneContact {
  name: string
  numbers: string[]
}

export interface AddressBook {
  /** Asks for the phone's address book. */
  open(): Promise<void>
  /** Everybody in it, with name and numbers. */
  read(): Promise<PhoneContact[]>
}

const phoneBook = () =>
  answered<PlusContactsAddressBook>((done, failed) => plus.contacts.getAddressBook(plus.contacts.ADDRESSBOOK_PHONE, done, failed))

export const addressBook: AddressBook = service('addressBook', {
  open: async () => void (await phoneBook()),
  async read() {
    const book = await phoneBook()
    // The types promise one contact, the phone answers with a list.
    const contacts = await answered<PlusContactsContact | PlusContactsContact[]>((done, failed) =>
      book.find(['displayName', 'phoneNumbers'], done, failed))
    return [contacts].flat().map(({ displayName = '', phoneNumbers }) => ({
      name: displayName,
      numbers: ([phoneNumbers ?? []].flat() as { value?: string }[]).flatMap(({ value }) => value ?? []),
    }))
  },
})
