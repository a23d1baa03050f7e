/*
 * Builds the pictures of advertisements as strings of SVG markup, put together from small props. A
 * scene pairs two ground colours with a draw function, so no scene is drawn until a caller runs
 * that function. The pieces are joined in order and SVG paints later ones on top, so the order of
 * the terms in a sum decides what covers what. The final satisfies checks the entries against
 * Scene but keeps their names, so a scene's key can still be typed as one of them.
 */
import type { FoodKind } from '../dish.ts'
import { candyBox } from './candyBox.ts'
import { at, branch, chopsticks, dishAt, glow, lantern, mandarin, memberCard, packet } from './props.ts'
import { rider } from './rider.ts'
import { reunionTable } from './table.ts'

export interface Scene {
  /** Dark enough for white text. */
  ground: [from: string, to: string]
  /** 200 by 200. What lies beyond may be cut off. */
  draw: () => string
}

/**
 * Makes a scene of a single dish, placed at 100, 100 with size 200. The rest parameter has the
 * type of ground, so the compiler accepts exactly two colours after the kind.
 */
const dish = (kind: FoodKind, ...ground: Scene['ground']): Scene =>
  ({ ground, draw: () => dishAt(100, 100, 200, kind) })

/** What advertisements show. */
export const scenes = {
  hotpot: {
    ground: ['#b8321b', '#8f2112'],
    // The prawns are placed at x 204, past the edge at 200, which a scene may do because its
    // overhang can be cut off.
    draw: () => dishAt(112, 100, 176, 'hotpot') + dishAt(14, 52, 74, 'slices') + dishAt(18, 140, 66, 'greens')
      + dishAt(204, 26, 66, 'prawns'),
  },
  goods: {
    ground: ['#e08a12', '#c96f0c'],
    draw: () => candyBox() + mandarin(14, 66, 50) + mandarin(8, 116, 42) + mandarin(196, 150, 54),
  },
  packets: {
    ground: ['#a81f2b', '#86141f'],
    draw: () => packet(62, 108, -24, 1.15) + packet(150, 104, 22, 1.15) + packet(106, 92, -2, 1.3)
      + mandarin(52, 156, 44) + mandarin(168, 50, 34),
  },
  reunion: { ground: ['#8a3412', '#6d2509'], draw: () => at(-20, -30, 270, reunionTable()) },
  friends: {
    ground: ['#37704a', '#285637'],
    draw: () => dishAt(104, 100, 176, 'jiaozi') + chopsticks(18, 30, 92, -38) + chopsticks(184, 28, 92, 38),
  },
  rider: { ground: ['#2f6d86', '#235468'], draw: rider },
  membership: {
    ground: ['#4a3f2c', '#231f17'],
    // The card is joined last so that it lies over the dishes where they meet.
    draw: () => dishAt(46, 52, 104, 'dumplings') + dishAt(154, 50, 98, 'greens') + memberCard(),
  },
  newYear: {
    ground: ['#b3220f', '#8a150c'],
    // glow is a ready string, not a function, and stands first so that the rest is painted over
    // it.
    draw: () => glow + branch(-78, 182, 0.95, -34) + dishAt(124, 108, 180, 'salad') + lantern(4, 66, 44),
  },
  dumplings: dish('jiaozi', '#c2542f', '#a84222'),
  duck: dish('duck', '#d08a1f', '#b87312'),
  riceBalls: dish('sweet', '#b0485a', '#963848'),
  prawns: dish('prawns', '#2f7f86', '#236a70'),
  tarts: dish('tarts', '#d08a1f', '#b87312'),
  steamboat: dish('hotpot', '#b0485a', '#963848'),
  broth: dish('broth', '#9a6a2c', '#7f5420'),
  claypot: dish('claypot', '#7a4a24', '#5f3616'),
  congee: dish('congee', '#3f7fae', '#2f6a96'),
  noodles: dish('noodles', '#8a4413', '#6f3409'),
  wok: dish('wok', '#3c7a52', '#2c6040'),
  crab: dish('crab', '#2f6d86', '#235468'),
  dimsum: dish('hargow', '#3f7f6a', '#2f6553'),
} satisfies Record<string, Scene>
