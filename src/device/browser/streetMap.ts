/*
 * Shows a Leaflet map whose background is computed in the browser, tile by tile, beneath the
 * caller's markers and circles. The caller sets the view with `look` and the content with `draw`;
 * taps and finished moves come back through the events. `look`, the resize observer and the
 * `moveend` handler share the flag `moving`, which keeps moves made by code from being reported.
 * Nothing shows before the first `look`.
 */
import L from 'leaflet'
import type { MapCircle, MapMarker, MapPoint, MapRegion } from '../map'
import 'leaflet/dist/leaflet.css'
import './streetMap.css'

interface MapContent {
  markers: MapMarker[]
  circles: MapCircle[]
  /** Can't be moved or zoomed. */
  fixed?: boolean
}

interface MapEvents {
  markerTap?(id: MapMarker['id']): void
  regionChange?(region: MapRegion): unknown
}

/** Places that the map names; everything else on it is drawn from the coordinates alone. */
const districts: [name: string, longitude: number, latitude: number][] = [
  ['虎丘区', 120.5662, 31.2949], ['吴中区', 120.6319, 31.2626], ['相城区', 120.6427, 31.3689], ['姑苏区', 120.6172, 31.3362],
  ['吴江区', 120.6451, 31.1384], ['工业园区', 120.7236, 31.3238], ['玄武区', 118.7977, 32.0485], ['鼓楼区', 118.7697, 32.0663],
  ['西湖区', 120.1303, 30.2593], ['余杭区', 119.9785, 30.2734], ['滨江区', 120.2119, 30.2084],
]

/**
 * In degrees. The grid of streets starts at a fifth of this and widens by factors of five.
 */
const BLOCK = 0.01
const colours = { land: '#f4f2ec', park: '#d7ebcf', water: '#c3dff2', lane: '#ffffff', road: '#fbe3a6', edge: '#e6e1d5', name: '#7a7f89' }

/** Bends a street a little, the same way on every tile that it crosses. */
const bend = (index: number, along: number, step: number): number => index * step + step * 0.12 * Math.sin(along / step + index)

/**
 * A city that exists nowhere: streets, parks and water drawn on the spot. The browser build loads nothing from outside,
 * and what matters on its maps are the markers.
 */
const Streets = L.GridLayer.extend({
  createTile(this: L.GridLayer, coords: L.Coords): HTMLElement {
    const size = this.getTileSize()
    const tile = L.DomUtil.create('canvas') as HTMLCanvasElement
    // The canvas gets `ratio` times as many pixels and the pen is scaled to match, so all drawing
    // below counts in CSS pixels.
    const ratio = window.devicePixelRatio || 1
    tile.width = size.x * ratio
    tile.height = size.y * ratio
    const pen = tile.getContext('2d')
    if (!pen) return tile
    pen.scale(ratio, ratio)

    // Tile numbers times tile size give the tile's top left corner in world pixels: column 3 of
    // 256-pixel tiles starts at 768.
    const origin = coords.scaleBy(size)
    const map = (this as unknown as { _map: L.Map })._map
    const { lat: north, lng: west } = map.unproject(origin, coords.z)
    const { lat: south, lng: east } = map.unproject(origin.add(size), coords.z)
    const at = (lng: number, lat: number) => map.project([lat, lng], coords.z).subtract(origin)
    // The first `lineTo` after `beginPath` only sets the start. The path stays open, as streets
    // need it; `fill` closes it by itself.
    const shape = (points: [number, number][]) => {
      pen.beginPath()
      points.map(([lng, lat]) => at(lng, lat)).forEach(({ x, y }) => pen.lineTo(x, y))
    }
    /** The numbers of the streets that a stretch meets. */
    const between = (from: number, to: number, step: number) =>
      Array.from({ length: Math.ceil(to / step) - Math.floor(from / step) + 3 }, (_, index) => Math.floor(from / step) - 1 + index)

    pen.fillStyle = colours.land
    pen.fillRect(0, 0, size.x, size.y)

    const degreesPerPixel = (east - west) / size.x
    // Skipping blocks of 16 pixels or less keeps these loops short when a tile spans many degrees.
    // With 256-pixel tiles, blocks appear from zoom 12.
    if (BLOCK / degreesPerPixel > 16) {
      // `between` goes past both ends, since a bent street can reach in from outside: from 0.023
      // to 0.047 by 0.01 it gives 1 to 6.
      for (const column of between(west, east, BLOCK)) {
        for (const row of between(south, north, BLOCK)) {
          // Depends on column and row alone, so tiles that share a block agree on it. Column 1,
          // row 2 makes 35 % 17 = 1, a park; column 0, row 8 makes 104 % 17 = 2, water; from 3 up
          // it stays plain land.
          const kind = Math.abs(column * 7 + row * 13 + ((column * row) % 5)) % 17
          if (kind > 2) continue
          const corner = (right: number, up: number): [number, number] =>
            [bend(column + right, (row + up) * BLOCK, BLOCK), bend(row + up, (column + right) * BLOCK, BLOCK)]
          pen.fillStyle = kind === 2 ? colours.water : colours.park
          shape([corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)])
          pen.fill()
        }
      }
    }

    const street = (step: number, width: number, colour: string) => {
      // From -0.0625 to 1.0625 of the tile, so that lines run over its edges and meet those of the
      // next.
      const parts = Array.from({ length: 10 }, (_, index) => (index - 0.5) / 8)
      const draw = (points: [number, number][]) => {
        shape(points)
        pen.lineWidth = width + 1.5
        pen.strokeStyle = colours.edge
        pen.stroke()
        pen.lineWidth = width
        pen.strokeStyle = colour
        pen.stroke()
      }
      const heights = parts.map((part) => south + (north - south) * part)
      const widths = parts.map((part) => west + (east - west) * part)
      for (const index of between(west, east, step)) draw(heights.map((lat) => [bend(index, lat, step), lat]))
      for (const index of between(south, north, step)) draw(widths.map((lng) => [lng, bend(index, lng, step)]))
    }
    let step = BLOCK / 5
    // Widens the grid until lanes lie at least 40 pixels apart. At zoom 14, with 256-pixel tiles,
    // 0.002 degrees are 23 pixels, so the step becomes 0.01.
    while (step / degreesPerPixel < 40) step *= 5
    street(step, 4, colours.lane)
    street(step * 5, 7, colours.road)

    pen.font = '600 13px sans-serif'
    pen.textAlign = 'center'
    pen.fillStyle = colours.name
    pen.strokeStyle = colours.land
    pen.lineWidth = 3
    // Each tile draws every name and the canvas cuts off what lies outside, so neighbouring tiles
    // complete a name across their border.
    for (const [name, lng, lat] of coords.z >= 10 ? districts : []) {
      const { x, y } = at(lng, lat)
      pen.strokeText(name, x, y)
      pen.fillText(name, x, y)
    }
    return tile
  },
}) as unknown as new (options?: L.GridLayerOptions) => L.GridLayer

function pin({ label, labelColor, isChosen }: MapMarker): L.DivIcon {
  const element = L.DomUtil.create('div', `street-map-marker${isChosen ? ' chosen' : ''}`)
  L.DomUtil.create('div', 'pin', element)
  // Text that users typed: never as HTML.
  if (label) {
    const text = L.DomUtil.create('div', 'label', element)
    text.textContent = label
    if (labelColor) Object.assign(text.style, { color: '#fff', background: labelColor })
  }
  // The empty class name drops Leaflet's default white box; with no size, the element's corner
  // sits right on the position.
  return L.divIcon({ html: element, className: '', iconSize: [0, 0] })
}

export function createStreetMap(element: HTMLElement, events: MapEvents = {}) {
  const map = L.map(element, { zoomControl: false, attributionControl: false, minZoom: 4, maxZoom: 19 })
  new Streets().addTo(map)
  const drawn = L.layerGroup().addTo(map)
  const hands = [map.dragging, map.touchZoom, map.doubleClickZoom, map.scrollWheelZoom, map.keyboard]
  // Enough as a plain flag because moves without animation fire `moveend` before the call returns;
  // an animated one would end after the flag is down.
  let moving = false

  map.on('moveend', () => {
    if (moving) return
    const { lat, lng } = map.getCenter()
    events.regionChange?.({ center: { latitude: lat, longitude: lng }, zoom: map.getZoom() })
  })

  // Its place on the page may shrink or grow: what was in the middle stays there.
  const resizing = new ResizeObserver(() => {
    moving = true
    map.invalidateSize({ animate: false })
    moving = false
  })
  resizing.observe(element)

  return {
    /** Moves the map without reporting it: who moved it knows. */
    look({ latitude, longitude }: MapPoint, zoom: number) {
      moving = true
      map.setView([latitude, longitude], zoom, { animate: false })
      moving = false
    },
    draw({ markers, circles, fixed }: MapContent) {
      hands.forEach((hand) => (fixed ? hand.disable() : hand.enable()))
      drawn.clearLayers()
      for (const { latitude, longitude, radius, solid } of circles) {
        L.circle([latitude, longitude], { radius, color: '#4c6dfe', weight: 1, fillOpacity: solid ? 0.9 : 0.18 }).addTo(drawn)
      }
      for (const marker of markers) {
        L.marker([marker.latitude, marker.longitude], { icon: pin(marker), title: marker.label, zIndexOffset: marker.isChosen ? 1000 : 0 })
          .on('click', () => events.markerTap?.(marker.id))
          .addTo(drawn)
      }
    },
    remove() {
      // Comes first, so that no late resize reaches a map that is gone.
      resizing.disconnect()
      map.remove()
    },
  }
}

export type StreetMap = ReturnType<typeof createStreetMap>
