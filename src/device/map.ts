/** All coordinates are GCJ-02, as the app keeps them. */
export interface MapPoint {
  latitude: number
  longitude: number
}

export interface MapMarker extends MapPoint {
  id: string | number
  /** Always shown above the marker. */
  label?: string
  /** The label's ground; its text is white then. */
  labelColor?: string
  /** Stands out from the others. */
  isChosen?: boolean
}

export interface MapCircle extends MapPoint {
  /** In metres. */
  radius: number
  /** Marks a point, not a reach. */
  solid?: boolean
}

export interface MapRegion {
  center: MapPoint
  zoom: number
}
