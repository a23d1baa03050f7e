import { shallowRef } from 'vue'
import { hostConfig } from '@/app/services/hostConfig'
import { rememberUser } from '@/app/session'
import type { Position } from '@/kit/device/position'
import { readStored, store } from '@/kit/device/storage'
import { t } from '@/locale'
import type { Ride } from './trackingMap'

const LAST_REQUEST_KEY = 'distance_min'
const LAST_ANSWER_KEY = 'distance_ways'
/** The map service is asked at most this often. */
const MIN_INTERVAL = 5 * 60_000

/** The map service's answer: a row for each origin, with an element for each destination. */
export interface DistanceMatrix {
  status: string
  rows?: { elements: { distance?: Measured; duration?: Measured }[] }[]
}
interface Measured {
  text: string
  /** In metres or seconds. */
  value: number
}

/** The straight distance in metres. */
function metresBetween(from: Position, to: Position) {
  const east = (to.longitude - from.longitude) * Math.cos((from.latitude * Math.PI) / 180)
  return Math.hypot(to.latitude - from.latitude, east) * 111_195
}

const toText = ({ latitude, longitude }: Position) => `${latitude},${longitude}`

async function fetchDistances(stops: Position[]) {
  const query = new URLSearchParams({
    language: 'EN',
    units: 'metric',
    origins: stops.slice(0, -1).map(toText).join('|'),
    destinations: stops.slice(1).map(toText).join('|'),
    key: import.meta.env.VITE_MAP_KEY ?? '',
  })
  const response = await fetch(`${hostConfig.mapAddress}maps/api/distancematrix/json?${query}`)
  const { rows } = (await response.json()) as DistanceMatrix
  return rows
}

/** The measured legs of a ride, by their destination. */
type Legs = Record<string, { straight: number; metres: number; seconds: number }>

/** The last answer stays on the device: after a restart, the app may have to wait before it can ask again. */
const lastLegs = shallowRef(readStored<Legs>(LAST_ANSWER_KEY, Boolean) ?? {})

/** Measures all legs of a ride at once. When the rider leaves the restaurant, it may be too soon to ask again. */
export async function measureRide({ stops }: Ride) {
  const now = Date.now()
  const lastRequest = readStored<number>(LAST_REQUEST_KEY, Number.isFinite) ?? 0
  if (stops.length < 2 || Math.abs(now - lastRequest) <= MIN_INTERVAL) return
  store(LAST_REQUEST_KEY, now)
  const { isStillHere } = rememberUser()
  const rows = await fetchDistances(stops).catch(() => undefined)
  const legs = stops.slice(1).flatMap((to, i) => {
    const { distance, duration } = rows?.[i]?.elements[i] ?? {}
    const straight = metresBetween(stops[i]!, to)
    if (!straight || !distance || !duration) return []
    return [[toText(to), { straight, metres: distance.value, seconds: duration.value }]]
  })
  if (!legs.length || !isStillHere()) return
  lastLegs.value = Object.fromEntries(legs)
  store(LAST_ANSWER_KEY, lastLegs.value)
}

/** A rider who is much farther away than the measured way was long brings another order to the same place. */
const MAX_SHARE = 1.5

/** What is left of the way to the next stop. Between two measurements, it shrinks along with the straight distance. */
export function wayLeft({ stops: [rider, to] }: Ride) {
  const leg = to && lastLegs.value[toText(to)]
  if (!leg) return
  const share = metresBetween(rider!, to) / leg.straight
  if (share > MAX_SHARE) return
  return {
    distance: Math.max((leg.metres * share) / 1000, 0.1).toFixed(1),
    minutes: Math.ceil((leg.seconds * share) / 60) || 1,
  }
}

/** Says how far the rider is. */
export function describeRide(ride: Ride) {
  const left = wayLeft(ride)
  if (!left) return t(ride.isToRestaurant ? 'riderNews.toRestaurant' : 'riderNews.toYou')
  return t(ride.isToRestaurant ? 'riderNews.fromRestaurant' : 'riderNews.fromYou', left)
}
