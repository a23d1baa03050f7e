import type { Position } from '@/kit/device/position'

/** Something on a map. */
export interface MapMarker extends Position {
  /** The same one keeps its id: it moves from one place to the next. */
  id: number | string
  icon: string
  /** The colours of the icon and of what it is on. */
  colours: [icon: string, ground: string]
  /** What it is called for those who don't see it. */
  name: string
  /** Stands over it, or below. */
  label?: string
  labelBelow?: true
}

/** What a map shows, and the place in its middle. */
export interface MapView {
  centre: Position
  markers: MapMarker[]
}

/** What a map is laid with. */
export interface MapTiles {
  /** Has `{z}`, `{x}` and `{y}` for the piece that is wanted. */
  address: string
  /** Whom to thank for them, as HTML. */
  attribution?: string
}
