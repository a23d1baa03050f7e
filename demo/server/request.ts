import type { Context, HonoRequest } from 'hono'
import type { Place } from '@/app/place'
import type { Language, Text } from './language.ts'
import { refused } from './reply.ts'
import type { User } from '../account/users.ts'
import type { World } from '../world/world.ts'

/** What the app sends to one of its endpoints. */
export type Sent<Endpoint extends (data: never) => unknown> = Parameters<Endpoint>[0]

type Markers = Pick<Place, 'latitude' | 'longitude' | 'city' | 'countryCode'>

/** Where the phone is, from the `markers` header: JSON whose texts are percent-encoded. */
export function markersOf(request: HonoRequest): Markers {
  const { latitude = 0, longitude = 0, city = '', countryCode = '' } =
    JSON.parse(request.header('markers') || '{}') as Partial<Markers>
  return { latitude: Number(latitude), longitude: Number(longitude), city: decodeURIComponent(city), countryCode }
}

/** Who asks: only the token tells, never an id that was sent along. */
export const userOf = (request: HonoRequest, world: World) =>
  world.users.byId(world.sessions.userOf(request.header('accessToken') ?? request.query('accessToken')))

/** The same as a number. Visitors are 0. */
export const userIdOf = (request: HonoRequest, world: World) => userOf(request, world)?.info.userId ?? 0

/** What the phone's user reads, of the languages that there are. */
export const languageOf = (request: HonoRequest): Language =>
  ((request.query('locale') ?? request.header('locale')) === 'zh-CN' ? 'zh' : 'en')

export const textFor = (request: HonoRequest, text: Text) => text[languageOf(request)]

/** The full address of something that these services have. */
export const fullAddress = (request: HonoRequest, path: string) => new URL(path, request.url).href

export const refuse = (c: Context, reason: Text) => c.json(refused(textFor(c.req, reason)))

const signInFirst = { en: 'Please sign in', zh: '请先登录' }

/** Makes answers that only signed-in users get. */
export const forUsersOf = (world: World) =>
  (answer: (c: Context, user: User) => Response | Promise<Response>) =>
    (c: Context) => {
      const user = userOf(c.req, world)
      return user ? answer(c, user) : refuse(c, signInFirst)
    }
