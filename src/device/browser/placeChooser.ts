import { DeviceError } from '../errors'
import { placeAt } from '../geocode'
import type { MapPoint } from '../map'
import type { ChosenPlace, PlaceChooser } from '../placeChooser'
import './placeChooser.css'
import { standIn } from './standIn'

const HOME: MapPoint = { latitude: 31.3215, longitude: 120.6789 }

/** Covers the screen with a map, a name below it and two buttons, as phones do. */
function sheet(leave: string, go: string) {
  const layer = document.createElement('div')
  layer.className = 'place-sheet'
  const part = (tag: string, name: string, text = '') => {
    const element = document.createElement(tag)
    element.className = name
    element.textContent = text
    return layer.appendChild(element)
  }
  const parts = { map: part('div', 'map'), cross: part('div', 'cross'), name: part('div', 'name'), address: part('div', 'address') }
  const buttons = { leave: part('button', 'leave', leave), go: part('button', 'go', go) }
  document.body.appendChild(layer)
  const goBack = () => buttons.leave.click()
  window.addEventListener('popstate', goBack)
  function close() {
    window.removeEventListener('popstate', goBack)
    layer.remove()
  }
  return { ...parts, ...buttons, close }
}

/** The district with what lies in it, without the city before them. */
const shortName = (address: string): string => address.replace(/^.*?市/, '') || address

async function nameOf({ latitude, longitude }: MapPoint): Promise<Pick<ChosenPlace, 'name' | 'address'>> {
  try {
    const { locationAddress } = await placeAt({ houseLat: latitude, houseLng: longitude })
    return { name: shortName(locationAddress), address: locationAddress }
  } catch {
    return { name: '地图选点', address: '' }
  }
}

export const placeChooserStandIn = standIn<PlaceChooser>('placeChooser', {
  async choose(near) {
    const { createStreetMap } = await import('./streetMap')
    const { map, name, address, leave, go, close } = sheet('取消', '确定')
    const start = near?.latitude && near.longitude ? { latitude: near.latitude, longitude: near.longitude } : HOME
    let place: ChosenPlace = { ...start, name: '', address: '' }

    async function point(center: MapPoint) {
      const pointed = { ...center, name: '', address: '' }
      place = pointed
      Object.assign(pointed, await nameOf(center))
      if (place !== pointed) return
      name.textContent = place.name
      address.textContent = place.address
    }

    let naming = point(start)
    const streets = createStreetMap(map, { regionChange: ({ center }) => (naming = point(center)) })
    streets.look(start, 16)
    return new Promise<ChosenPlace>((resolve, reject) => {
      go.onclick = () => void naming.then(() => resolve(place))
      leave.onclick = () => reject(new DeviceError('cancelled'))
    }).finally(() => {
      streets.remove()
      close()
    })
  },

  async open({ latitude, longitude, name = '', address = '', zoom = 16 }) {
    const { createStreetMap } = await import('./streetMap')
    const shown = sheet('返回', '')
    shown.go.remove()
    shown.cross.remove()
    shown.name.textContent = name
    shown.address.textContent = address
    const streets = createStreetMap(shown.map)
    streets.look({ latitude, longitude }, zoom)
    streets.draw({ markers: [{ id: 0, latitude, longitude }], circles: [] })
    shown.leave.onclick = () => {
      streets.remove()
      shown.close()
    }
  },
})
