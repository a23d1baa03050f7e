import type { Context, HonoRequest } from 'hono'
import type { Place } from '@/app/place'
import { refused } from './reply.ts'
import type { User } from './world/users.ts'
import type { World } from './world/world.ts'

/** What the app sends to one of its endpoints. */
export type Sent<Endpoint extends (data: never) => unknown> = Parameters<Endpoint>[0]

export type Markers = Pick<Place, 'latitude' | 'longitude' | 'city' | 'cityCode' | 'country' | 'countryCode'>
  & { locale: string; platform: string }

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
export const userOf = (request: HonoRequest, world: World) =>
  world.users.byId(world.sessions.userOf(request.header('accessToken') ?? request.query('accessToken')))

/** Of a text the language that the app reads. */
export const textFor = (request: HonoRequest, { en, zh }: Text) => (request.header('locale') === 'zh-CN' ? zh : en)

export interface Text { en: string; zh: string }

const signInFirst = { en: 'Please sign in', zh: '请先登录' }

/** Makes answers that only signed-in users get. */
export const forUsersOf = (world: World) =>
  (answer: (c: Context, user: User) => Response | Promise<Response>) =>
    (c: Context) => {
      const user = userOf(c.req, world)
      return user ? answer(c, user) : c.json(refused(textFor(c.req, signInFirst)))
    }
