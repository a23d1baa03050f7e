import type { Context } from 'hono'
import type { Place } from '@/app/place'
import { countedAt } from '../world/places.ts'
import type { World } from '../world/world.ts'
import type { Language, Text } from './language.ts'

type Endpoint = (data: never) => unknown

/** The body that the app posts to one of its endpoints. */
export type Sent<To extends Endpoint> = Parameters<To>[0]

/** What the app sends in the address. All of it is text, and records are JSON. */
type Query<Data> = { [Name in keyof Data]?: Data[Name] extends string | undefined ? Data[Name] : string }

/** The query that the app sends to one of its endpoints: `queryOf<typeof getMenu>(c)`. */
export const queryOf = <To extends Endpoint = never>(c: Context) => c.req.query() as Query<NonNullable<Sent<To>>>

type Markers = Pick<Place, 'latitude' | 'longitude' | 'city' | 'countryCode'>

/** Where the phone is, from the `markers` header: JSON whose texts are percent-encoded. */
export function markersOf(c: Context): Markers {
  const {
    latitude = 0,
    longitude = 0,
    city: encodedCity = '',
    countryCode = '',
  } = JSON.parse(c.req.header('markers') || '{}') as Partial<Markers>
  const city = decodeURIComponent(encodedCity)
  const phone = { latitude: Number(latitude), longitude: Number(longitude) }
  return { ...countedAt(phone, { countryCode, city }), city, countryCode }
}

const tokenOf = (c: Context) => c.req.header('accessToken') ?? c.req.query('accessToken')

/** The user of the call. The token decides, never an id that was sent. */
export const userOf = (c: Context, world: World) => world.users.byId(world.sessions.userOf(tokenOf(c)))

/** The user's id, or 0 for visitors. */
export const userIdOf = (c: Context, world: World) => userOf(c, world)?.info.userId ?? 0

/** Whether the call belongs to a session that isn't valid any more. */
export function isSessionOver(c: Context, world: World) {
  const token = tokenOf(c)
  return Boolean(token) && world.sessions.userOf(token) === undefined
}

/** The language of the answer. */
export const languageOf = (c: Context): Language =>
  (c.req.query('locale') ?? c.req.header('locale')) === 'zh-CN' ? 'zh' : 'en'

export const textFor = (c: Context, text: Text) => text[languageOf(c)]

/** The full address of a path on this server. */
export const fullAddress = (c: Context, path: string) => new URL(path, c.req.url).href
