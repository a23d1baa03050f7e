/*
 * Finds the scene for a name: first among the composed ones, then as a single dish that fills the
 * field. A scene pairs a ground with a function that draws, so only the scene that is used gets
 * drawn. The parts are joined as strings, and a later part covers an earlier one.
 */
import { type FoodKind, foodKind } from '../../world/pictures/dish.ts'
import { type Colours, foods } from '../../world/pictures/foods/index.ts'
import { branch, chopsticks, dishAt, glow, lantern, mandarin, memberCard, packet } from '../../world/pictures/props.ts'
import { at, drawingOf } from '../../world/pictures/svg.ts'
import { candyBox } from './candyBox.ts'
import { reunionTable } from './reunionTable.ts'
import { rider } from './rider.ts'

export interface Scene {
  /** Dark enough for white text. */
  ground: Colours
  /** 200 by 200. What lies beyond may be cut off. */
  draw: () => string
}

const scenes = {
  steamboat: {
    ground: ['#b8321b', '#8f2112'],
    // The pot comes first so that the side dishes overlap its rim. Places are centres: the slices,
    // 74 wide around 14, begin at -23 and may lose their left side.
    draw: () =>
      dishAt(112, 100, 176, 'hotpot')
      + dishAt(14, 52, 74, 'slices')
      + dishAt(18, 140, 66, 'greens')
      + dishAt(204, 26, 66, 'prawns'),
  },
  goods: {
    ground: ['#e08a12', '#c96f0c'],
    draw: () => candyBox() + mandarin(14, 66, 50) + mandarin(8, 116, 42) + mandarin(196, 150, 54),
  },
  packets: {
    ground: ['#a81f2b', '#86141f'],
    draw: () =>
      packet(62, 108, -24, 1.15)
      + packet(150, 104, 22, 1.15)
      + packet(106, 92, -2, 1.3)
      + mandarin(52, 156, 44)
      + mandarin(168, 50, 34),
  },
  reunion: { ground: ['#8a3412', '#6d2509'], draw: () => at(-20, -30, 270, reunionTable()) },
  friends: {
    ground: ['#37704a', '#285637'],
    draw: () => dishAt(104, 100, 176, 'jiaozi') + chopsticks(18, 30, 92, -38) + chopsticks(184, 28, 92, 38),
  },
  rider: { ground: ['#2f6d86', '#235468'], draw: rider },
  membership: {
    ground: ['#4a3f2c', '#231f17'],
    draw: () => dishAt(46, 52, 104, 'dumplings') + dishAt(154, 50, 98, 'greens') + memberCard(),
  },
  newYear: {
    ground: ['#b3220f', '#8a150c'],
    draw: () => glow + branch(-78, 182, 0.95, -34) + dishAt(124, 108, 180, 'salad') + lantern(4, 66, 44),
  },
} satisfies Record<string, Scene>

/** What adverts can show: a scene or a single dish. */
export type SceneName = keyof typeof scenes | FoodKind

/**
 * A composed scene wins over a dish of the same name. dishAlone is a constant defined below, so
 * this must not be called while the module is still loading.
 */
export const sceneOf = (name: string) => drawingOf<Scene>(scenes, name) ?? dishAlone(foodKind(name))

const dishAlone = (kind: FoodKind): Scene => ({
  ground: foods[kind].cloth.dark,
  // Centred at 100 and 200 wide, the dish just fills the field.
  draw: () => dishAt(100, 100, 200, kind),
})
