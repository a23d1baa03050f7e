import { shallowRef } from 'vue'
import { hostConfig } from '@/app/services/hostConfig'
import { rememberUser } from '@/app/session'
import type { Position } from '@/kit/device/position'
import { readStored, store } from '@/kit/device/storage'
import { t } from '@/locale'
import type { Ride } from './trackingMap'

const LAST_ASKED = 'distance_min'
const LAST_ANSWER = 'distance_ways'
/** The map service is asked at most this often. */
const PAUSE = 5 * 60_000

/** How far it is, and how long it takes: in words, and in metres or seconds. */
export interface DistanceMatrix {
  status: string
  rows?: { elements: { distance?: Measured; duration?: Measured }[] }[]
}
interface Measured {
  text: string
  value: number
}

/** In metres, as a bird flies. */
function metresBetween(from: Position, to: Position) {
  const east = (to.longitude - from.longitude) * Math.cos((from.latitude * Math.PI) / 180)
  return Math.hypot(to.latitude - from.latitude, east) * 111_195
}

const written = ({ latitude, longitude }: Position) => `${latitude},${longitude}`

/** A row for each place that he leaves, with the ways to all those where he arrives. */
async function askDistances(stops: Position[]) {
  const query = new URLSearchParams({
    language: 'EN',
    units: 'metric',
    origins: stops.slice(0, -1).map(written).join('|'),
    destinations: stops.slice(1).map(written).join('|'),
    key: import.meta.env.VITE_MAP_KEY ?? '',
  })
  const response = await fetch(`${hostConfig.mapAddress}maps/api/distancematrix/json?${query}`)
  const { rows } = (await response.json()) as DistanceMatrix
  return rows
}

/** The ways that the map service has told about last, by where they lead. */
type Ways = Record<string, { straight: number; metres: number; seconds: number }>

/** The device keeps them, as whoever opens the app again may have to wait before he can ask. */
const known = shallowRef(readStored<Ways>(LAST_ANSWER, Boolean) ?? {})

/** Asks how long his whole way is: when he leaves the restaurant, it may be too soon to ask again. */
export async function measureRide({ stops }: Ride) {
  const now = Date.now()
  if (stops.length < 2 || Math.abs(now - (readStored<number>(LAST_ASKED, Number.isFinite) ?? 0)) <= PAUSE) return
  store(LAST_ASKED, now)
  const { isStillHere } = rememberUser()
  const rows = await askDistances(stops).catch(() => undefined)
  const ways = stops.slice(1).flatMap((to, i) => {
    const { distance, duration } = rows?.[i]?.elements[i] ?? {}
    const straight = metresBetween(stops[i]!, to)
    if (!straight || !distance || !duration) return []
    return [[written(to), { straight, metres: distance.value, seconds: duration.value }]]
  })
  if (!ways.length || !isStillHere()) return
  known.value = Object.fromEntries(ways)
  store(LAST_ANSWER, known.value)
}

/** What there is to say of the rider. As he comes closer, less and less is left of the way that was measured. */
export function riderNews({ stops: [rider, to], isToRestaurant }: Ride) {
  const way = to && known.value[written(to)]
  if (!way) return t(isToRestaurant ? 'riderNews.toRestaurant' : 'riderNews.toYou')
  const rest = metresBetween(rider!, to) / way.straight
  return t(isToRestaurant ? 'riderNews.fromRestaurant' : 'riderNews.fromYou', {
    distance: Math.max((way.metres * rest) / 1000, 0.1).toFixed(1),
    minutes: Math.ceil((way.seconds * rest) / 60) || 1,
  })
}
