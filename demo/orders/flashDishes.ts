import type { CartItem } from '@/app/carts'
import type { BoughtItem, ListedBoughtItem } from '@/restaurant/flashSale/services'
import type { Text } from '../server/language.ts'
import { writtenTime } from '../world/calendar.ts'
import { DAY } from '../world/clock.ts'
import type { World } from '../world/world.ts'
import { type Bought, type FlashDish, isPurchase, type Placed } from './orders.ts'

type FlashPurchase = Bought & { flashDish: FlashDish }

/** How long something from a flash sale can be used. */
const TIME_TO_USE = 30 * DAY

const texts = {
  unknown: { en: "You don't have this flash sale item here", zh: '您在此商家没有该秒杀商品' },
  used: { en: 'This flash sale item has been used', zh: '该秒杀商品已使用' },
  expired: { en: 'This flash sale item has expired', zh: '该秒杀商品已过期' },
}

export const hasFlashDish = (order?: Placed): order is FlashPurchase =>
  order !== undefined && isPurchase(order) && order.flashDish !== undefined && order.record.seckillProductStatus === 1

const isExpired = ({ clock }: World, { placedAt }: Bought) => clock.now() > placedAt + TIME_TO_USE

/** 1: it can be used, 2: all of it was used, 4: it has expired. */
export function statusOf(world: World, order: Bought) {
  if (!hasFlashDish(order)) return order.record.seckillProductStatus
  if (!order.flashDish.goodsStock) return 2
  return isExpired(world, order) ? 4 : 1
}

/** The dish that a line of an order redeems, or why it can't. */
export function redeem(
  world: World,
  { dishId, restaurantId, seckillOrderId }: Omit<CartItem, 'lineId'>,
  userId?: number,
): { flashDish?: FlashDish; whyNot?: Text } {
  const order = world.orders.find(String(seckillOrderId))
  const isThis =
    hasFlashDish(order)
    && order.userId === userId
    && order.record.shopId === Number(restaurantId)
    && order.flashDish.dishId === Number(dishId)
  if (!isThis) return { whyNot: texts.unknown }
  const whyNot = { 1: undefined, 2: texts.used, 4: texts.expired }[statusOf(world, order)!]
  return whyNot ? { whyNot } : { flashDish: order.flashDish }
}

/** The purchases that a user can redeem at a restaurant, the newest first. */
export const usableAt = (world: World, userId: number, shopId: number) =>
  world.orders.all
    .filter(hasFlashDish)
    .filter(
      (order) =>
        order.userId === userId
        && order.record.shopId === shopId
        && order.record.useType !== 'offline'
        && statusOf(world, order) === 1,
    )

export function itemOf({ catalogue }: World, { countryCode, flashDish, placedAt, record }: FlashPurchase): BoughtItem {
  const { dishId, price } = flashDish
  const { dishImgs, dishName, dishPrice, dishThumbs } = catalogue.dish(record.shopId!, dishId)!
  return {
    id: Number(record.orderTransactionId),
    productId: dishId,
    productName: dishName,
    shopId: record.shopId!,
    shopName: record.shopName!,
    seckillPrice: price,
    origPrice: dishPrice,
    imgUrl: dishThumbs ?? dishImgs,
    itemValue: record.itemValue,
    validEndTime: writtenTime(countryCode, placedAt + TIME_TO_USE),
  }
}

/** All flash sale items that a user bought, the newest first. */
export const itemsOf = (world: World, userId: number): ListedBoughtItem[] =>
  world.orders.all
    .filter(hasFlashDish)
    .filter((order) => order.userId === userId)
    .map((order) => {
      const dishCount = order.record.orderItemList[0]!.itemCount
      return {
        ...itemOf(world, order),
        status: statusOf(world, order) as ListedBoughtItem['status'],
        dishCount,
        usedCount: dishCount - order.flashDish.goodsStock,
      }
    })
