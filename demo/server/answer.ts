import type { Context } from 'hono'
import type { User } from '../account/users.ts'
import type { World } from '../world/world.ts'
import { inLanguage, type Text } from './language.ts'
import { languageOf, textFor, userOf } from './request.ts'

type Endpoint = (data: never) => Promise<unknown>

/** What the app awaits from one of its endpoints. */
export type Answer<From extends Endpoint> = Extract<Awaited<ReturnType<From>>, { ok: true; data: unknown }>['data']

/** The form of every answer. */
interface Envelope {
  code: string | number
  data: unknown
  message: string
  success?: boolean | string
}

/**
 * Answers what one of the app's endpoints awaits: `answer<typeof getMenu>(c, menu)`. Write a record's fields out one by
 * one: beside a `...` in it, a field that the app calls otherwise is no error.
 */
export const answer = <From extends Endpoint = never>(c: Context, data: Answer<From>, more?: Partial<Envelope>) =>
  c.json<Envelope>({ code: '1', data, message: '', ...more })

/** The same for records of the catalogue, which hold both languages. */
export const answerInLanguage = <From extends Endpoint = never>(
  c: Context, data: Answer<From>, more?: Partial<Envelope>,
) => answer<From>(c, inLanguage(data, languageOf(c)), more)

export const refusal = (message: string, code: string | number = '0'): Envelope => ({ code, data: null, message })

export const refuse = (c: Context, reason: Text) => c.json(refusal(textFor(c, reason)))

const signInFirst = { en: 'Please sign in', zh: '请先登录' }

/** Makes answers that only signed-in users get. */
export const forUsersOf = (world: World) =>
  (handle: (c: Context, user: User) => Response | Promise<Response>) =>
    (c: Context) => {
      const user = userOf(c, world)
      return user ? handle(c, user) : refuse(c, signInFirst)
    }
