import { shallowRef } from 'vue'
import { hostConfig } from '@/app/hostConfig'
import type { Position } from '@/kit/device/position'
import { readStored, store } from '@/kit/device/storage'
import { t } from '@/locale'
import type { Ride } from './trackingMap'

const LAST_ASKED = 'distance_min'
/** The map service is asked at most this often. */
const PAUSE = 5 * 60_000

/** How far it is, and how long it takes: in words, and in metres or seconds. */
export interface DistanceMatrix {
  status: string
  rows?: { elements: { distance?: Measured; duration?: Measured }[] }[]
}
interface Measured { text: string; value: number }

/** In metres, as a bird flies. */
function metresBetween(from: Position, to: Position) {
  const east = (to.longitude - from.longitude) * Math.cos((from.latitude * Math.PI) / 180)
  return Math.hypot(to.latitude - from.latitude, east) * 111_195
}

const written = ({ latitude, longitude }: Position) => `${latitude},${longitude}`

async function askDistance(rider: Position, destination: Position) {
  const query = new URLSearchParams({
    language: 'EN',
    units: 'metric',
    origins: written(rider),
    destinations: written(destination),
    key: import.meta.env.VITE_MAP_KEY ?? '',
  })
  const response = await fetch(`${hostConfig.mapAddress}maps/api/distancematrix/json?${query}`)
  const { rows } = await response.json() as DistanceMatrix
  return rows?.[0]?.elements[0]
}

/** The way that the map service has told about last. */
const known = shallowRef<{ to: string; straight: number; metres: number; seconds: number }>()

/** Asks how long the way is. */
export async function measureRide({ from, to }: Ride) {
  const now = Date.now()
  if (!to || now - (readStored<number>(LAST_ASKED, Number.isFinite) ?? 0) <= PAUSE) return
  store(LAST_ASKED, now)
  const { distance, duration } = await askDistance(from, to).catch(() => undefined) ?? {}
  const straight = metresBetween(from, to)
  if (!straight || !distance || !duration) return
  known.value = { to: written(to), straight, metres: distance.value, seconds: duration.value }
}

/** What there is to say of the rider. As he comes closer, less and less is left of the way that was measured. */
export function riderNews({ from, to, isToRestaurant }: Ride) {
  const way = known.value
  if (!to || way?.to !== written(to)) return t(isToRestaurant ? 'riderNews.toRestaurant' : 'riderNews.toYou')
  const rest = metresBetween(from, to) / way.straight
  return t(isToRestaurant ? 'riderNews.fromRestaurant' : 'riderNews.fromYou', {
    distance: Math.max(way.metres * rest / 1000, 0.1).toFixed(1), minutes: Math.ceil(way.seconds * rest / 60) || 1,
  })
}
