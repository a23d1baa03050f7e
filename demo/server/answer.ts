import type { Context, ErrorHandler } from 'hono'
import type { User } from '../account/users.ts'
import type { World } from '../world/world.ts'
import { type Bilingual, inLanguage } from './language.ts'
import { insist, Refusal } from './refusal.ts'
import { isSessionOver, languageOf, textFor, userIdOf, userOf } from './request.ts'

type Endpoint = (data: never) => Promise<unknown>

type DataOf<From extends Endpoint> = Extract<Awaited<ReturnType<From>>, { ok: true; data: unknown }>['data']

/** The data that the app expects from one of its endpoints. */
export type Answer<From extends Endpoint> = DataOf<From> | (undefined extends DataOf<From> ? null : never)

/** The form of every answer. */
interface Envelope {
  code: string | number
  data: unknown
  message: string
  success?: boolean | string
}

/** Where a text or a list is empty, the operator's services may answer `null`. So this demo always does. */
function nullIfEmpty(value: unknown): unknown {
  if (Array.isArray(value)) return value.length ? value.map(nullIfEmpty) : null
  if (typeof value !== 'object') return value === '' ? null : value
  return value && Object.fromEntries(Object.entries(value).map(([name, field]) => [name, nullIfEmpty(field)]))
}

/**
 * Answers what one of the app's endpoints awaits: `answer<typeof getMenu>(c, menu)`. The data can have texts in both languages,
 * and the reader gets one of them. A record that a function makes needs its type there, as in
 * `dishes.map((dish): Bilingual<KnownDish> => ({ … }))`: otherwise a field that the app calls differently is no error.
 */
export const answer = <From extends Endpoint = never>(
  c: Context,
  data: Bilingual<Answer<From>>,
  more?: Partial<Envelope>,
) => c.json<Envelope>({ code: '1', data: nullIfEmpty(inLanguage(data, languageOf(c))), message: '', ...more })

/** The operator's newer services have another code for success. */
export const byNewService = { code: 2001 }

export const refusal = (message: string, code: string | number = '0'): Envelope => ({ code, data: null, message })

/** For services that refuse in a form of their own. */
export const refusing =
  (formOf: (message: string) => Envelope): ErrorHandler =>
  (error, c) => {
    if (error instanceof Refusal) return c.json(formOf(textFor(c, error.why)))
    throw error
  }

const signInFirst = { en: 'Please sign in', zh: '请先登录' }

/** The user of the call. Visitors are refused. */
export function insistUser(c: Context, world: World) {
  const user = userOf(c, world)
  insist(user, signInFirst)
  return user
}

/** The user's id, or 0 for visitors. A user whose session is over isn't taken for a visitor. */
export function insistSession(c: Context, world: World) {
  insist(!isSessionOver(c, world), signInFirst)
  return userIdOf(c, world)
}

/** Wraps a handler so that only signed-in users get its answer. */
export const forUsersOf =
  (world: World) => (handle: (c: Context, user: User) => Response | Promise<Response>) => (c: Context) =>
    handle(c, insistUser(c, world))
