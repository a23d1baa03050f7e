import { Hono } from 'hono'
import { ok } from '../reply.ts'
import { markersOf } from '../request.ts'
import type { World } from '../world/world.ts'

export const memberCards = (world: World) =>
  new Hono().get('/getMemberCardConfig', (c) => c.json(ok(world.cardKinds[markersOf(c.req).countryCode] ?? [])))
