/*
 * Checks the lines that a device has stored against the world as it is now. checkLines reads each
 * line again, asks whyNot for a reason to drop it, and otherwise returns it with today's price and
 * the stock left. Dropped lines stay in the result, in their old places, with the reason.
 */
import type { CheckedLine } from '@/checkout/order/services'
import type { Bilingual, Text } from '../../server/language.ts'
import { isNewYearSeason } from '../../world/calendar.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { type Line, readLine, type SentLine, whyNotRedeemed } from '../lines.ts'

const texts = {
  gone: { en: 'No longer on the menu', zh: '商品已下架' },
  choiceGone: { en: 'This choice is no longer offered', zh: '所选规格已下架' },
  afterNewYear: { en: 'New Year dinners are over for this year', zh: '今年的年夜饭已结束' },
  soldOut: { en: 'Sold out', zh: '已售罄' },
}

/** Why a line can't be ordered any more. Lines of a restaurant that is closed now stay. */
function whyNot(world: World, sent: SentLine, line: Line | undefined, userId: number): Text | undefined {
  const { catalogue, clock } = world
  const { restaurantId, dishId } = sent
  const restaurant = catalogue.byId(Number(restaurantId))
  const dish = catalogue.dish(Number(restaurantId), Number(dishId))
  // Comes first because the later checks need both the restaurant and the dish.
  if (!restaurant || !dish || restaurant.record.platformAllowService === 'N') return texts.gone
  const isForNewYear = restaurant.newYearMenu.some(({ dishList }) => dishList.includes(dish))
  if (isForNewYear && !isNewYearSeason(restaurant.record.countryCode, clock.now())) return texts.afterNewYear
  // Without a readable line, a reason from redeeming takes precedence over the general one about
  // the choice.
  if (!line) return whyNotRedeemed(world, sent, userId) ?? texts.choiceGone
}

/**
 * A cart's lines with the names, prices and stock that they have now. Lines that share a stock get what the earlier ones
 * leave.
 */
export function checkLines(world: World, userId: number, lines: SentLine[]) {
  // The key is the stock object itself, so lines share a count only when readLine gives them the
  // same object.
  const orderedSoFar = new Map<Line['stock'], number>()
  return lines.map((onDevice): Bilingual<CheckedLine> => {
    const dish = world.catalogue.dish(Number(onDevice.restaurantId), Number(onDevice.dishId))
    const sent = dish ? { ...onDevice, dishName: dish.dishName } : onDevice
    const line = readLine(world, sent, userId)
    const why = whyNot(world, sent, line, userId)
    // Returns before the count is touched, so a dropped line takes no stock from later ones.
    if (!line || why) return { ...sent, isOnSale: 'N', isAvailable: 'N', goodsStock: 0, removeReason: why }

    const { price, stock } = line
    const ordered = orderedSoFar.get(stock) ?? 0
    orderedSoFar.set(stock, ordered + sent.dishCount)
    // Undefined means no limit and has to stay so, since 0 would mark the line as sold out. A line
    // that asks for 3 with 1 left stays available and shows 1.
    const goodsStock = stock.goodsStock === undefined ? undefined : Math.max(0, stock.goodsStock - ordered)
    const payAmount = toCents(price * sent.dishCount)
    return {
      ...sent,
      dishPrice: price,
      payAmount,
      totalAmount: payAmount.toFixed(2),
      goodsStock,
      isOnSale: 'Y',
      isAvailable: goodsStock === 0 ? 'N' : 'Y',
      removeReason: goodsStock === 0 ? texts.soldOut : undefined,
    }
  })
}
