import type { Position } from '../device/position'

/** Something on a map. */
export interface MapMarker extends Position {
  /** The same one keeps its id: it moves from one place to the next. */
  id: number | string
  icon: string
  /** The colours of the icon and of what it is on. */
  colours: [icon: string, ground: string]
  /** What it is called for those who don't see it. */
  name: string
  /** Stands over it. */
  label?: string
}

/** What a map shows, and the place in its middle. */
export interface MapView {
  centre: Position
  markers: MapMarker[]
}

/** Where the pieces come from that a map is laid with: an address with `{z}`, `{x}` and `{y}`, and whom to thank for them. */
export interface MapTiles {
  address: string
  attribution?: string
}
