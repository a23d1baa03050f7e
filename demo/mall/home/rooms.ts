/*
 * Keeps the live rooms as a timetable relative to the start of the world, and works out which
 * session of a room counts at a given moment. `sessionOf` turns a room's offsets into a start and
 * an end, moves on to the round that is running or comes next, and answers with an id, a status
 * and written times. It stores nothing, so a session follows from the arguments alone.
 */
import type { Text } from '../../server/language.ts'
import { writtenTime } from '../../world/calendar.ts'
import { mallShops } from '../../world/catalogue/known.ts'
import type { ShelfBanner } from '../../world/catalogue/mall/banners.ts'
import { HOUR, MINUTE } from '../../world/clock.ts'

/** A live room of a shop. */
interface Room extends Pick<ShelfBanner, 'wares'> {
  shopId: number
  /** The name decides the host's face. */
  host: string
  title: Text
  /** When it begins after the start of the world. */
  from: number
  lasts: number
  /** How long after the last beginning it begins again. */
  every?: number
}

/**
 * `satisfies` checks the rooms yet keeps their exact keys, from which `RoomName` is made. A key's
 * position goes into its session ids, so a room inserted before others changes theirs.
 */
export const rooms = {
  tea: {
    shopId: mallShops.teaLadder,
    host: 'Yan',
    title: { en: 'Oolong for lunch', zh: '午间乌龙' },
    wares: [
      ['goods/tin', 'Osmanthus oolong'],
      ['goods/tin', 'White peony tea'],
      ['goods/mooncakes', 'Lotus mooncakes'],
      ['goods/tin', 'Jasmine tea'],
    ],
    from: -12 * MINUTE,
    lasts: 1.5 * HOUR,
    every: 3 * HOUR,
  },
  mooncakes: {
    shopId: mallShops.moonWorkshop,
    host: 'Uncle Moon',
    title: { en: 'Nine folds, one mooncake', zh: '一块月饼九道褶' },
    wares: [
      ['goods/mooncakes', 'Five-nut mooncakes'],
      ['goods/mooncakes', 'Yam mooncakes'],
      ['goods/snack', 'Walnut biscuits'],
      ['goods/tin', 'Chrysanthemum tea'],
    ],
    from: 25 * MINUTE,
    lasts: HOUR,
    every: 3 * HOUR,
  },
  wine: {
    shopId: mallShops.slowCellar,
    host: 'Old Tan',
    title: { en: 'A spoon of wine in every pot', zh: '每口锅里一勺酒' },
    wares: [
      ['goods/bottle', 'Rice wine'],
      ['goods/bottle', 'Osmanthus wine'],
      ['goods/bottle', 'Lychee wine'],
      ['goods/snack', 'Spiced broad beans'],
    ],
    from: 30 * HOUR,
    lasts: HOUR,
    every: 24 * HOUR,
  },
  breakfast: {
    shopId: mallShops.morningCrate,
    host: 'Bee Lian',
    title: { en: 'Up before the greens', zh: '比青菜起得早' },
    wares: [
      ['goods/greens', 'Choy sum'],
      ['goods/eggs', 'Eggs from the hill'],
      ['goods/mandarins', 'Mandarins'],
      ['goods/lychees', 'Lychees'],
    ],
    from: -5 * HOUR,
    lasts: HOUR,
  },
  coconuts: {
    shopId: mallShops.inJohorBahru,
    host: 'Farah',
    title: { en: 'Nine layers, no hurry', zh: '九层，不着急' },
    wares: [
      ['goods/jar', 'Kaya'],
      ['goods/snack', 'Coconut candy'],
      ['goods/mooncakes', 'Layer cake'],
      ['goods/milk', 'Coconut milk'],
    ],
    from: 40 * MINUTE,
    lasts: HOUR,
    every: 3 * HOUR,
  },
} satisfies Record<string, Room>

export type RoomName = keyof typeof rooms

/** When a room is open: now, next, or for the last time. Each time the room has another id. */
export function sessionOf(name: RoomName, countryCode: string, begun: number, now: number) {
  // The annotation lets `every` be read although `breakfast` has none. Dividing by Infinity then
  // gives 0, which keeps such a room in round 0 even after its end.
  const { from, lasts, every = Infinity }: Room = rooms[name]
  // Rooms begin on a full five minutes.
  const first = Math.floor((begun + from) / (5 * MINUTE)) * 5 * MINUTE
  // Tea in a world begun at 12:00 first runs from 11:45 to 13:15. At 14:00 this is (135 - 90) /
  // 180 = 0.25, rounded up to 1: the session at 14:45. Before the first end the quotient is
  // negative, and `max` holds it at 0.
  const round = Math.max(0, Math.ceil((now - first - lasts) / every))
  // Round 0 is left alone because 0 * Infinity would be NaN.
  const start = first + (round && round * every)
  const end = start + lasts
  // The second session of `tea` is 1001, the first of `mooncakes` 2000. The status is 102 before
  // the start, 101 until the end and 103 after it; a repeating room doesn't reach 103, since its
  // round has moved on by then.
  return {
    roomId: (Object.keys(rooms).indexOf(name) + 1) * 1000 + round,
    roomStatus: now < start ? 102 : now > end ? 103 : 101,
    liveStartTime: writtenTime(countryCode, start),
    liveEndTime: writtenTime(countryCode, end),
  }
}
