import { inject, type InjectionKey, type Ref, watch } from 'vue'

export type EntryName = string | number

/** A menu, as its entries and their panels know it. */
export interface Dropdown {
  openEntry: Readonly<Ref<EntryName | undefined>>
  /** Where panels begin, in pixels from the top of the page's window. */
  panelTop: Readonly<Ref<number>>
  /** Opens the entry, or closes it when it is open. */
  handleDropdown: (name: EntryName) => Promise<void>
  close: () => void
}

export const dropdownKey: InjectionKey<Dropdown> = Symbol('dropdown')
export const entryOpenKey: InjectionKey<Readonly<Ref<boolean>>> = Symbol('entry open')

/** For the content of a panel: it stays alive while closed, and hears here that it is opened again. */
export function onPanelOpen(opened: () => void): void {
  watch(inject(entryOpenKey)!, (isOpen) => isOpen && opened())
}
