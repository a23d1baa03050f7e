import type { MapTiles } from '@/kit/map/view'

const { VITE_TILE_ADDRESS: address, VITE_TILE_ATTRIBUTION: attribution } = import.meta.env

/** What maps are laid with: the demo services draw it, unless a build names others. */
export const mapTiles: MapTiles = { address: address || `${location.origin}/images/map/{z}/{x}/{y}.svg`, attribution }
