import type { Position } from '@/kit/device/position'

export interface MapMarker extends Position {
  /** A marker whose id is on the map already moves to its new place. */
  id: number | string
  icon: string
  colours: [icon: string, ground: string]
  /** For users who can't see the map. */
  name: string
  /** Stands above the marker, unless `labelBelow`. */
  label?: string
  labelBelow?: true
}

export interface MapView {
  centre: Position
  markers: MapMarker[]
}

export interface MapTiles {
  /** Contains `{z}`, `{x}` and `{y}`. */
  address: string
  /** Credits, as HTML. */
  attribution?: string
}
