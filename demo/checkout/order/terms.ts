import type { User } from '../../account/users.ts'
import { insist } from '../../server/refusal.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import type { World } from '../../world/world.ts'
import type { Journey } from '../journey.ts'
import { isBought, isSoldOut, type Line, readLine, type SentLine, sumOf, whyNotRedeemed } from '../lines.ts'
import { hasTime, offeredDays, timesOn } from '../time/timetable.ts'
import { ways } from '../ways.ts'

export const texts = {
  mixed: { en: "These restaurants don't deliver together", zh: '所选餐厅不支持混点' },
  time: {
    en: 'This time slot is no longer available, please choose another one',
    zh: '该时间已约满或已过，请重新选择',
  },
  distance: { en: 'This address is too far away', zh: '收货地址超出配送范围' },
  minimum: { en: 'This is below the minimum order', zh: '未达到起送金额' },
  mandatory: { en: 'A dish that every order needs is missing', zh: '缺少必点菜品' },
}

/** What a dish is called. One that was never there keeps the name that was sent. */
const nameOf = ({ catalogue }: World, { dishId, dishName, restaurantId }: SentLine) =>
  catalogue.dish(Number(restaurantId), Number(dishId))?.dishName
  ?? (typeof dishName === 'string' ? { en: dishName, zh: dishName } : dishName)

/** The lines of an order: all there to have, at the prices that the user saw. */
export function insistOnLines(world: World, { info }: User, sent: SentLine[]): Line[] {
  const lines = sent.map((one) => {
    const line = readLine(world, one, info.userId)
    const { en, zh } = nameOf(world, one)
    insist(line, whyNotRedeemed(world, one, info.userId) ?? { en: `${en} is no longer on the menu`, zh: `${zh}已下架` })
    return line
  })
  for (const line of lines) {
    const { en, zh } = line.dish.dishName
    insist(!isSoldOut(line, lines), { en: `${en} is sold out`, zh: `${zh}已售罄` })
    insist(line.price === line.sent.dishPrice, { en: `${en} now costs ${line.price}`, zh: `${zh}现价为${line.price}` })
  }
  return lines
}

/** With something from a flash sale, some restaurants have a minimum order of its own. In the mall, 0 is one, too. */
function minimumAt({ mall, record }: CatalogueRestaurant, lines: Line[]) {
  const { minOrderAmount, restaurantId, seckillMinOrderAmount: ofSale } = record
  const hasBought = lines.some((line) => isBought(line) && line.dish.restaurantId === restaurantId)
  const counts = hasBought && ofSale !== undefined && (mall ? ofSale >= 0 : ofSale > 0)
  return Number(counts ? ofSale : minOrderAmount)
}

/** An order can reach its address. Its time has to be there at a moment that the user still had in mind. */
export function insistOnDelivery({ closures }: World, journey: Journey, deliveryTime: string, moment: number) {
  insist(!journey.isTooFar, texts.distance)
  const [date, time = ''] = deliveryTime.split(' ')
  const day = offeredDays(journey, closures, moment).find(({ value }) => value === date)
  insist(journey.way === 'ticket' || (day && hasTime(timesOn(day, journey), time)), texts.time)
}

/** What restaurants ask of an order: enough of it, and their mandatory dishes. Groups have rules of their own. */
export function insistOnTerms({ isNewYear, restaurants, way }: Journey, lines: Line[]) {
  const [{ areaId }, ...others] = restaurants as [CatalogueRestaurant, ...CatalogueRestaurant[]]
  insist(
    others.every((other) => areaId && other.areaId === areaId),
    texts.mixed,
  )
  const minimum = Math.min(...restaurants.map((restaurant) => minimumAt(restaurant, lines)))
  const hasMinimum = ways[way].hasRider || restaurants[0]!.mall
  insist(!hasMinimum || sumOf(lines) >= minimum, texts.minimum)
  const mandatory = isNewYear ? [] : restaurants.flatMap(({ record }) => record.mandatoryDishs ?? [])
  insist(
    mandatory.every((id) => lines.some(({ dish }) => dish.dishId === id)),
    texts.mandatory,
  )
}
