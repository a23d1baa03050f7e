import type { MapTiles } from '@/kit/map/view'

/** The tiles of all maps. The demo services draw them, unless a build names another address. */
export const mapTiles: MapTiles = {
  address: import.meta.env.VITE_TILE_ADDRESS || `${location.origin}/images/map/{z}/{x}/{y}.svg`,
  attribution: import.meta.env.VITE_TILE_ATTRIBUTION,
}
