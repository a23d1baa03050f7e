import type { Context, MiddlewareHandler } from 'hono'
import type { World } from '../world/world.ts'
import { userIdOf } from './request.ts'

/** The answers to accepted requests, by user, path and `requestId`. A request that is refused leaves none. */
export type FirstAnswers = Map<string, Promise<Response | undefined>>

async function requestIdOf(c: Context) {
  if (c.req.method === 'GET') return c.req.query('requestId')
  const isJson = /json|form-urlencoded|plain/.test(c.req.header('content-type') ?? '')
  const body: { requestId?: string } | undefined = isJson ? await c.req.json().catch(() => undefined) : undefined
  return body?.requestId
}

/** Acts once on a request that comes several times, and answers each of them the same. A refused one can be tried again. */
export const answerRepeated =
  (world: World, answers: FirstAnswers): MiddlewareHandler =>
  async (c, next) => {
    const requestId = await requestIdOf(c)
    if (!requestId) return next()
    const key = [userIdOf(c, world), c.req.path, requestId].join(' ')
    while (answers.has(key)) {
      const first = await answers.get(key)
      if (first) return first.clone()
    }
    const answer = next().then(() => {
      if (!c.error) return c.res.clone()
      answers.delete(key)
    })
    answers.set(key, answer)
    await answer
  }
