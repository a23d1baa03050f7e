import { areas } from '../checkout/foodStreet/services.ts'
import { type Line, sumOf } from '../checkout/lines.ts'
import { texts as terms } from '../checkout/order/terms.ts'
import { insist } from '../server/refusal.ts'
import { harbourArea } from '../world/catalogue/known.ts'
import type { World } from '../world/world.ts'
import type { Group } from './groups.ts'

const texts = {
  specials: { en: 'A group can order one special offer', zh: '拼单最多包含一款特价菜品' },
  atOne: { en: 'One of the restaurants has a higher minimum order', zh: '单店起送金额不足' },
}

/** The minimum order of a city that has none of its own. */
const USUAL_MINIMUM = 15

/** How much a group has to order. In one area each restaurant has a minimum, and all together have another one. */
export function insistOnGroupTerms({ countries }: World, { areaId, restaurants }: Group, lines: Line[]) {
  const { city, countryCode, minOrderAmount } = restaurants[0]!.record
  let minimum = Number(minOrderAmount)
  if (areaId === harbourArea) {
    const linesOf = restaurants.map(({ record }) =>
      lines.filter(({ dish }) => dish.restaurantId === record.restaurantId),
    )
    const isEnough = (ofOne: Line[], i: number) =>
      !ofOne.length || sumOf(ofOne) >= Number(restaurants[i]!.record.minOrderAmount)
    insist(lines.filter(({ dish }) => dish.maxOrderNumber === 1).length <= 1, texts.specials)
    insist(linesOf.every(isEnough), texts.atOne)
    const areTogether = linesOf.filter(({ length }) => length).length > 1
    minimum = areTogether ? areas.find((area) => area.areaId === areaId)!.minOrderAmount! : 0
  } else if (areaId) {
    minimum = countries[countryCode as keyof typeof countries & 'SG']?.minOrderAmount?.[city] || USUAL_MINIMUM
  }
  insist(lines.length && sumOf(lines) >= minimum, terms.minimum)
}
