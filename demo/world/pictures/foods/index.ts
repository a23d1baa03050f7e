/*
 * Lists the dishes that can be drawn, and pairs each with the colour beneath the food, a cloth,
 * the function that draws it and, for some, a vessel. Nothing is drawn here: whoever needs a
 * picture looks up a row and calls its draw with a Random. The cloths are shared objects, and the
 * type of the dish names is taken from the table itself.
 */
import type { Random } from '../random.ts'
import {
  boiledEggs,
  broth,
  claypot,
  congee,
  eggs,
  hotpot,
  mango,
  noodles,
  rice,
  soup,
  steamedRice,
  sweet,
  tofu,
} from './bowls.ts'
import { bao, buns, cake, dough, dumplings, hargow, jiaozi, pancake, rolls, siumai, tarts } from './doughs.ts'
import { cup, iced, milk, plum, tea } from './drinks.ts'
import { chicken, crab, cucumber, duck, fish, greens, pork, prawns, salad, skewers, slices, wok } from './plates.ts'

export type Colours = readonly [from: string, to: string]

/** What a dish stands on. Adverts have it dark, for their white text. */
interface Cloth {
  light: Colours
  /**
   * Needed in each cloth just as the light pair is, so that a dish can stand on either.
   */
  dark: Colours
}

/**
 * One row of the table below. It keeps the surroundings apart from the drawing, so one drawing can
 * serve several dishes.
 */
export interface Food {
  /** What lies under the food: broth, sauce or a tray. */
  ground: string
  cloth: Cloth
  /**
   * A function and not a finished string, so that a dish can be laid out anew for each Random it
   * is given.
   */
  draw: (random: Random) => string
  /** What it is served in, where that isn't a plate. */
  ware?: 'plate' | 'steamer' | 'pot' | 'board' | 'glass'
}

/**
 * Rows refer to these cloths by reference, so a new colour here reaches each dish that uses the
 * cloth: changing gold, for example, changes both duck and pork.
 */
const warm: Cloth = { light: ['#f3dcc0', '#e8c49c'], dark: ['#8a4413', '#6f3409'] }
const rose: Cloth = { light: ['#ead7cf', '#d9b8aa'], dark: ['#b0485a', '#963848'] }
const sand: Cloth = { light: ['#f0e6d2', '#dfcfae'], dark: ['#7f5f2a', '#66491c'] }
const stone: Cloth = { light: ['#e4ded4', '#cfc5b5'], dark: ['#57483a', '#3f3328'] }
const sage: Cloth = { light: ['#dfe7dd', '#c4d3c4'], dark: ['#3c7a52', '#2c6040'] }
const gold: Cloth = { light: ['#f5e1b8', '#ecca83'], dark: ['#a86a12', '#8c540a'] }
const lilac: Cloth = { light: ['#dcd9ea', '#c2bddb'], dark: ['#584a7c', '#453a64'] }
const sky: Cloth = { light: ['#dbe6ea', '#bacfd8'], dark: ['#2f6d86', '#235468'] }

/**
 * The three noodle rows share one draw and differ just in ground and cloth. The check with
 * satisfies rejects a row with a missing colour or a misspelt ware, yet keeps the exact keys. It
 * also means that a row without ware has no such property in its own type, so code that reads ware
 * across dishes has to see the row as a Food.
 */
export const foods = {
  noodles: { ground: '#c8752f', cloth: warm, draw: noodles },
  redNoodles: { ground: '#b8371b', cloth: rose, draw: noodles },
  clearNoodles: { ground: '#ecd096', cloth: sky, draw: noodles },
  rice: { ground: '#f4ead6', cloth: sage, draw: rice },
  steamedRice: { ground: '#f4ead6', cloth: stone, draw: steamedRice },
  soup: { ground: '#c43a1d', cloth: rose, draw: soup },
  broth: { ground: '#e2b057', cloth: sage, draw: broth },
  congee: { ground: '#f5ecd9', cloth: sky, draw: congee },
  claypot: { ground: '#f0e0bd', cloth: warm, draw: claypot, ware: 'pot' },
  hotpot: { ground: '#f0dfc0', cloth: stone, draw: hotpot, ware: 'pot' },
  greens: { ground: '#5f9a4a', cloth: sand, draw: greens },
  salad: { ground: '#f6ecd9', cloth: rose, draw: salad },
  cucumber: { ground: '#e3cf9f', cloth: sage, draw: cucumber },
  tofu: { ground: '#bf3d1b', cloth: stone, draw: tofu },
  eggs: { ground: '#e0552a', cloth: sand, draw: eggs },
  boiledEggs: { ground: '#8a5a2b', cloth: sand, draw: boiledEggs },
  wok: { ground: '#7c3c1a', cloth: warm, draw: wok },
  slices: { ground: '#f4efe6', cloth: stone, draw: slices },
  duck: { ground: '#a34b1c', cloth: gold, draw: duck },
  pork: { ground: '#8f2a22', cloth: gold, draw: pork },
  chicken: { ground: '#ecd6ab', cloth: sage, draw: chicken },
  fish: { ground: '#c08a48', cloth: sky, draw: fish },
  crab: { ground: '#8f2a12', cloth: sky, draw: crab },
  prawns: { ground: '#f1dfbb', cloth: sky, draw: prawns },
  skewers: { ground: '#c99a63', cloth: stone, draw: skewers, ware: 'board' },
  dumplings: { ground: '#7a4a24', cloth: stone, draw: dumplings },
  jiaozi: { ground: '#efe3cc', cloth: rose, draw: jiaozi },
  siumai: { ground: '#f5e3bf', cloth: rose, draw: siumai, ware: 'steamer' },
  hargow: { ground: '#f5e3bf', cloth: sage, draw: hargow, ware: 'steamer' },
  bao: { ground: '#f5e3bf', cloth: warm, draw: bao, ware: 'steamer' },
  rolls: { ground: '#5e3016', cloth: sand, draw: rolls },
  pancake: { ground: '#f4ead6', cloth: warm, draw: pancake },
  dough: { ground: '#f4ead6', cloth: sand, draw: dough },
  buns: { ground: '#f6ecd9', cloth: sky, draw: buns },
  tarts: { ground: '#f6ecd9', cloth: rose, draw: tarts },
  cake: { ground: '#f6ecd9', cloth: lilac, draw: cake },
  sweet: { ground: '#7d2f26', cloth: rose, draw: sweet },
  mango: { ground: '#fbcf5b', cloth: sage, draw: mango },
  tea: { ground: '#b98352', cloth: lilac, draw: tea, ware: 'glass' },
  iced: { ground: '#c9762a', cloth: sky, draw: iced, ware: 'glass' },
  plum: { ground: '#6f1f33', cloth: rose, draw: plum, ware: 'glass' },
  milk: { ground: '#efe0c4', cloth: warm, draw: milk, ware: 'glass' },
  cup: { ground: '#dca149', cloth: sand, draw: cup },
} satisfies Record<string, Food>

/**
 * Follows the table, so a new row becomes a valid kind by itself. Had foods been annotated as a
 * Record with string keys, this would be plain string.
 */
export type FoodKind = keyof typeof foods
