/*
 * Lists the cards saved under the user's id; a user without an entry gets an empty list instead of
 * an error.
 */
import { Hono } from 'hono'
import type { getSavedCards } from '@/checkout/pay/services'
import { answer, forUsersOf } from '../server/answer.ts'
import type { World } from '../world/world.ts'

export function services(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get('/divudodu/wxapi/stripePay/card/list', forUsers((c, { info }) =>
      answer<typeof getSavedCards>(c, world.savedCards.get(info.userId) ?? [])))
}
