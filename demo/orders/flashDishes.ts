/*
 * Tracks dishes bought in flash sales, which users redeem later in an order or at a shop's
 * counter. The purchase holds a flashDish with the remaining stock and the end of its validity,
 * and nearly everything here is worked out from these two on demand. redeem checks a cart line
 * against a purchase, takeAtCounter hands out a portion, and itemOf describes a purchase for the
 * app.
 */
import type { CartItem } from '@/app/carts'
import type { BoughtItem } from '@/restaurant/flashSale/services'
import { isMallShop } from '../../src/app/shops/records.ts'
import type { Bilingual, Text } from '../server/language.ts'
import { writtenTime } from '../world/calendar.ts'
import type { World } from '../world/world.ts'
import { type Bought, type FlashDish, isPurchase, type Placed } from './orders.ts'

type FlashPurchase = Bought & { flashDish: FlashDish }

const texts = {
  unknown: { en: "You don't have this flash sale item here", zh: '您在此商家没有该秒杀商品' },
  used: { en: 'This flash sale item has been used', zh: '该秒杀商品已使用' },
  expired: { en: 'This flash sale item has expired', zh: '该秒杀商品已过期' },
  counterOnly: { en: 'This flash sale item can only be used in the shop', zh: '该秒杀商品仅限到店使用' },
}

/**
 * Purchases whose stored status isn't 1 are left out even if they have a flashDish. As a type
 * guard, it lets the functions below read flashDish without further checks.
 */
export const hasFlashDish = (order?: Placed): order is FlashPurchase =>
  order !== undefined && isPurchase(order) && order.flashDish !== undefined && order.record.seckillProductStatus === 1

/** 1: it can be used, 2: all of it was used, 4: it has expired. */
const statusOfItem = ({ clock }: World, { flashDish: { goodsStock, until } }: FlashPurchase) => {
  // Stock is checked first, so an item that was used up stays 2 after its time is over. At the
  // very moment of until it can still be used.
  if (!goodsStock) return 2
  return clock.now() > until ? 4 : 1
}
/**
 * Orders that don't pass hasFlashDish keep the status stored in their record.
 */
export const statusOf = (world: World, order: Bought) =>
  hasFlashDish(order) ? statusOfItem(world, order) : order.record.seckillProductStatus

/** The dish that a line of an order redeems, or why it can't. */
export function redeem(
  world: World,
  { dishId, restaurantId, seckillOrderId }: Pick<CartItem, 'dishId' | 'restaurantId' | 'seckillOrderId'>,
  userId?: number,
): { flashDish?: FlashDish; whyNot?: Text } {
  const order = world.orders.find(String(seckillOrderId))
  // The purchase must belong to this user, shop and dish. Any mismatch gives the same answer, and
  // without a userId nothing matches.
  const isThis =
    hasFlashDish(order)
    && order.userId === userId
    && order.record.shopId === Number(restaurantId)
    && order.flashDish.dishId === Number(dishId)
  if (!isThis) return { whyNot: texts.unknown }
  // The kind of use is checked before the status, so an item for the counter gets that message
  // even when it is used or expired.
  const whyNot =
    order.record.useType === 'offline'
      ? texts.counterOnly
      : { 1: undefined, 2: texts.used, 4: texts.expired }[statusOfItem(world, order)]
  // Hands out the purchase's own flashDish and leaves its stock as it is. Taking portions from it
  // is up to the caller.
  return whyNot ? { whyNot } : { flashDish: order.flashDish }
}

/** All items that can be used at a counter now. */
export const usableAtCounters = (world: World) =>
  world.orders.all
    .filter(hasFlashDish)
    .filter((order) => order.record.useType !== 'online' && statusOfItem(world, order) === 1)

/** A counter scans the code of an item, and hands out one. */
export function takeAtCounter(world: World, code: string) {
  const order = usableAtCounters(world).find(({ record }) => record.orderTransactionId === code)
  if (!order) throw new Error('No flash sale item that can be used in a shop has this code')
  // Takes one portion per scan: of 2, the first leaves 1 and the item usable, the second leaves 0,
  // which makes its status 2.
  order.flashDish.goodsStock--
  order.flashDish.wasAtCounter = true
  world.sockets.push(order.userId)
}

/** All flash sale items that a user bought, the newest first. */
const boughtBy = ({ orders }: World, userId: number) =>
  orders.all.filter(hasFlashDish).filter((order) => order.userId === userId)

/** Those that the user can order at a shop, the newest first. */
export const usableAt = (world: World, userId: number, shopId: number) =>
  boughtBy(world, userId)
    .filter(({ record }) => record.shopId === shopId && record.useType !== 'offline')
    .map((order) => itemOf(world, order))
    .filter(({ status }) => status === 1)

export function itemOf(world: World, order: FlashPurchase): Bilingual<BoughtItem> {
  const { countryCode, flashDish, record } = order
  const { dishId, goodsStock, price, until, wasAtCounter } = flashDish
  // The shop and dish have to be in the catalogue still, as their names and prices are read from
  // there and not from the purchase.
  const shopId = record.shopId!
  const dish = world.catalogue.dish(shopId, dishId)!
  const { categoryId, deliveryType, goodsSpec } = dish
  const { minOrderAmount, restaurantName, seckillMinOrderAmount } = world.catalogue.byId(shopId)!.record
  // The number bought stays in the order while goodsStock goes down, so usedCount is the
  // difference: 2 bought and 1 left give 1.
  const dishCount = record.orderItemList[0]!.itemCount
  return {
    id: Number(record.orderTransactionId),
    status: statusOfItem(world, order),
    productId: dishId,
    productName: dish.dishName.zh,
    productNameEn: dish.dishName.en,
    shopId,
    shopName: restaurantName.zh,
    shopNameEn: restaurantName.en,
    seckillPrice: price,
    origPrice: dish.dishPrice,
    imgUrl: dish.dishThumbs ?? dish.dishImgs,
    itemValue: record.itemValue,
    dishCount,
    usedCount: dishCount - goodsStock,
    useType: record.useType,
    referType: wasAtCounter ? 'enjoy_in_restaurant' : undefined,
    miniOrderAmount: seckillMinOrderAmount || Number(minOrderAmount),
    validEndTime: writtenTime(countryCode, until),
    seckillTransactionId: record.orderTransactionId,
    ...(isMallShop(shopId) && { specId: dishId, categoryId, deliveryType, dishExtra: goodsSpec }),
  }
}

export const itemsOf = (world: World, userId: number) => boughtBy(world, userId).map((order) => itemOf(world, order))
