import type { HonoRequest } from 'hono'
import type { World } from './world/world.ts'

export interface Markers {
  latitude: number
  longitude: number
  city: string
  cityCode: string
  country: string
  countryCode: string
  locale: string
  platform: string
}

/** Where the phone is, from the `markers` header: JSON whose texts are percent-encoded. */
export function markersOf(request: HonoRequest): Markers {
  const sent = JSON.parse(request.header('markers') || '{}') as Partial<Record<keyof Markers, string | number>>
  const text = (key: keyof Markers) => decodeURIComponent(String(sent[key] ?? ''))
  return {
    latitude: Number(sent.latitude ?? 0),
    longitude: Number(sent.longitude ?? 0),
    city: text('city'),
    cityCode: text('cityCode'),
    country: text('country'),
    countryCode: text('countryCode'),
    locale: text('locale'),
    platform: text('platform'),
  }
}

/** Who asks: only the token tells, never an id that was sent along. */
export function userOf(request: HonoRequest, world: World) {
  return world.sessions.get(request.header('accessToken') ?? request.query('accessToken') ?? '')
}
