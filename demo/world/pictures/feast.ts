import { type FoodKind, foods } from './foods/index.ts'
import { chopsticks, dishAt } from './props.ts'
import { randomFrom } from './random.ts'
import { gradient } from './svg.ts'

/** Three dishes of a restaurant on their cloth, wide and low. The first one is in the middle, and is never cut off. */
export function feastPicture(name: string, [first, second, third]: [FoodKind, FoodKind, FoodKind]) {
  const isTurned = randomFrom(name).next() < 0.5
  const side = (x: number) => (isTurned ? 343 - x : x)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="343" height="150" viewBox="0 0 343 150"
    preserveAspectRatio="xMidYMid slice">
    <defs>${gradient('cloth', foods[first].cloth.light, 1)}</defs><rect width="343" height="150" fill="url(#cloth)"/>
    ${dishAt(side(36), 22, 128, second)}${dishAt(side(314), 128, 134, third)}
    ${chopsticks(side(262), -8, 74, isTurned ? -24 : 24)}${dishAt(side(166), 78, 178, first)}
  </svg>`
}
