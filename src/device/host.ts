// #ifdef H5
import { standIns as inBrowser } from './browser'
// #endif
import type { StandIns } from './browser'

let standIns: Partial<StandIns> = {}
// #ifdef H5
standIns = inBrowser
// #endif

/**
 * Every phone service is made here: its file holds the interface and what a phone does, and the file of the same name
 * in `browser/` stands in for the phone where there is none. The phone's bundle leaves those out.
 */
export function service<Name extends keyof StandIns>(name: Name, phone: StandIns[Name]): StandIns[Name] {
  return standIns[name] ?? phone
}
