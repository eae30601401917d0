import { defineStore } from 'pinia'
import { ref } from 'vue'
import { readStored } from '@/utils/storage'

/** The chosen city. */
export interface City {
  label: string
  /** Six-digit city code. */
  value: string
}

/** Where the phone last was: GCJ-02 degrees and the names of the place. */
export interface Address {
  locationAddress: string
  houseLng: number
  houseLat: number
  cityName: string
  cityId: string
  areaId: string
  areaName: string
}

/** Where a phone counts as being that was never located. */
export const FIRST_POSITION = { houseLng: 120.518127, houseLat: 31.274979 }

export const usePlaceStore = defineStore('place', () => {
  const location = ref<City>(readStored('city', { label: '天津市', value: '120000' }))
  const address = ref<Partial<Address>>(readStored('address', {}))

  function SET_LOCATION(city: City) {
    location.value = city
  }

  function SET_ADDRESS(place: Partial<Address>) {
    address.value = place
  }

  return { location, address, SET_LOCATION, SET_ADDRESS }
})
