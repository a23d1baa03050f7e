import type { Position } from '../device/position'

/** Something on a map. */
export interface MapMarker extends Position {
  /** The same one keeps its id: it moves from one place to the next. */
  id: number | string
  /** The address of its picture. */
  picture: string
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
