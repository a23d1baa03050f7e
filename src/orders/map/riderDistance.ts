import { hostConfig } from '@/app/hostConfig'
import type { Position } from '@/kit/device/position'
import { readStored, store } from '@/kit/device/storage'
import { t } from '@/locale'

const LAST_ASKED = 'distance_min'
/** The map service is asked at most this often. */
const PAUSE = 5 * 60_000

/** How far it is, and how long it takes: in words, and in metres or seconds. */
export interface DistanceMatrix {
  status: string
  rows?: { elements: { distance?: Measured; duration?: Measured }[] }[]
}
interface Measured { text: string; value: number }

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

/** What the map says over the rider, on the way to the restaurant or to the user. Nothing new when the service fails. */
export async function riderNews(rider: Position, destination: Position, toRestaurant: boolean) {
  const onTheWay = t(toRestaurant ? 'riderNews.toRestaurant' : 'riderNews.toYou')
  const now = Date.now()
  if (now - (readStored<number>(LAST_ASKED, Number.isFinite) ?? 0) <= PAUSE) return onTheWay
  store(LAST_ASKED, now)
  try {
    const { distance, duration } = await askDistance(rider, destination) ?? {}
    if (!distance || !duration) return onTheWay
    return t(toRestaurant ? 'riderNews.fromRestaurant' : 'riderNews.fromYou', { distance: distance.text, duration: duration.text })
  } catch {
    return undefined
  }
}
