import type { MapTiles } from '@/kit/map/view'

const { VITE_TILE_ADDRESS: address, VITE_TILE_ATTRIBUTION: attribution } = import.meta.env

/** The tiles of all maps. The demo services draw them, unless a build names another address. */
export const mapTiles: MapTiles = { address: address || `${location.origin}/images/map/{z}/{x}/{y}.svg`, attribution }
