import { billed } from '@/app/money'
import {
  classify,
  type MembershipOrder,
  type OrderEntry,
  type OrderRecord,
  type Purchase,
  type Reservation,
} from '@/app/orders'
import { isMallShop } from '@/app/shops'
import { legacyReservationDetailPage } from '@/booking/routes'
import { foodStreetPage } from '@/checkout/routes'
import { pageAddress, type Page } from '@/kit/pages'
import { language, t, type MessageKey } from '@/locale'
import { mallShopPage } from '@/mall/routes'
import { membershipOrderDetailPage } from '@/membership/routes'
import { storefrontPage } from '@/restaurant/routes'
import {
  arrivalTimeOf,
  isDeliveredByRestaurant,
  isPayable,
  isPickedUp,
  isSelfCollected,
  isUnderWay,
} from '../orderModel'
import { detailPageOf, summaryQueryOf } from '../orderPages'
import { orderSummaryPage } from '../routes'

/** What stands on the card of an order, whatever its kind is. */
export interface Card {
  /** Pictures of who sells it. Those of cards are wide. */
  logos: string[]
  hasWideLogo?: boolean
  title: string
  /** Where a tap on the title leads. */
  shop?: string
  tags: string[]
  /** The restaurant sees to the order by itself. */
  isPartner?: boolean
  status: string
  /** `waits`: the user has to do something. `over`: nothing comes any more. */
  tone: 'waits' | 'goesOn' | 'over'
  /** A day, and the hours. */
  when?: { name: string; time: string }
  where?: { name: string; address: string }
  /** When it is cancelled, where nobody pays. */
  endsAt?: string
  /** What was ordered, for who looks for it later. */
  what?: string
  count?: number
  price?: string
  orderSn?: string
  orderTime?: string
  /** Where a tap on the card leads. */
  page?: string
}

const addressOf = <Takes extends object>({ path }: Page<Takes, unknown, unknown>, query: Takes) =>
  pageAddress(path, query)

const shopAddress = (id: number) =>
  isMallShop(id) ? addressOf(mallShopPage, { id }) : addressOf(storefrontPage, { id })

function toneOf(order: OrderRecord | Purchase | MembershipOrder): Card['tone'] {
  if (isPayable(order)) return 'waits'
  return 'orderStatus' in order && isUnderWay(order) ? 'goesOn' : 'over'
}

/** The first dish brings back the others. */
function whatWas({ orderDishLists: [dish, ...others] }: OrderRecord) {
  if (!dish || !others.length) return dish?.dishName
  return t('orders.several', { dish: dish.dishName, others: others.length, count: others.length + 1 })
}

function cardOfMeal(order: OrderRecord, isPast: boolean): Card {
  const { orderRestaurantList: restaurants, orderTransactionId } = order
  const [first] = restaurants
  const isMixed = restaurants.length > 1 && !isPickedUp(order)
  const tone = toneOf(order)
  const when = tone === 'goesOn' ? arrivalTimeOf(order) : undefined
  const names = restaurants.map(({ restaurantName }) => restaurantName)
  const fetched = isSelfCollected(order)
  const address = !isPast && (fetched ? order.pickupAddress : order.deliveryAddress)

  const tags: string[] = []
  if (fetched) tags.push(t('odetail.orderlyOrder'))
  if (order.inBusiness && order.inBusiness !== 'Y') tags.push(t('rest.noBusy1'))

  return {
    logos: restaurants.map(({ imgBrand }) => imgBrand),
    title: isMixed && !isPast ? t('odetail.mixPointOrder') : names.join(', '),
    shop: isMixed ? addressOf(foodStreetPage, {}) : first && shopAddress(first.restaurantId),
    tags,
    isPartner: isDeliveredByRestaurant(order),
    status: order.orderStatusDesc,
    tone,
    when: when && { name: t(when.name), time: when.time },
    where: address ? { name: t(fetched ? 'cart.pickUpAddress33' : 'cart.deliveryTo'), address } : undefined,
    what: isPast ? whatWas(order) : undefined,
    count: order.orderDishLists.length,
    price: billed(order.totalAmount, order.currencySign),
    orderSn: order.orderSn,
    orderTime: order.orderTime,
    page: isPast
      ? addressOf(detailPageOf(order), { orderTransactionId })
      : addressOf(orderSummaryPage, summaryQueryOf(order)),
  }
}

/** Pictures of what has none of its own. */
export const cardLogos: Partial<Record<Purchase['orderType'], string>> = {
  deliveryFeeMonthlyCard: 'resource/order/logo.png',
  deliveryFeeMonthlyCardV2: 'resource/monthlycard/newCard-buy-icon.png',
}

/** What was added to an order has no page of its own. */
function cardOfPurchase(order: Purchase): Card {
  const {
    orderItemList: [item],
    orderType,
    shopId,
    shopImg,
    shopName,
  } = order
  const isFlashSale = orderType === 'seckillProduct'
  const logo = isFlashSale ? shopImg : cardLogos[orderType]
  return {
    logos: logo ? [logo] : [],
    hasWideLogo: orderType === 'deliveryFeeMonthlyCardV2',
    title: (isFlashSale ? shopName : item?.itemName) ?? '',
    shop: isFlashSale && shopId && shopName ? shopAddress(shopId) : undefined,
    tags: [],
    status: order.orderStatusDesc,
    tone: toneOf(order),
    what: isFlashSale ? item?.itemName : undefined,
    count: 1,
    price: billed(order.totalAmount, order.currencySign),
    orderSn: order.orderSn,
    orderTime: order.orderTime,
    page: orderType === 'addOnOrders' ? undefined : addressOf(orderSummaryPage, summaryQueryOf(order)),
  }
}

const membershipStatus: Partial<Record<string, MessageKey>> = {
  1: 'asale.d2',
  2: 'cardDetail.cancelled',
  3: 'cardDetail.automatically',
}

function cardOfMembership(order: MembershipOrder): Card {
  const { autoCancelTime, memberCardType, orderTransactionId, payStatus } = order
  const tone = toneOf(order)
  const picture = memberCardType === 'memberCard' ? 'new-order-name-icon' : 'order-zavozid'
  return {
    logos: [`resource/user-vip/${picture}${{ en: '-en', zh: '', vn: '-vn' }[language.value]}.png`],
    hasWideLogo: true,
    title: t('memberCard.memberCardName2'),
    tags: [],
    status: t(membershipStatus[payStatus] ?? 'cardDetail.Orderplacedsuccessfully'),
    tone,
    endsAt: (tone === 'waits' && autoCancelTime) || undefined,
    count: order.useLimit || 1,
    price: billed(order.payAmount, order.currencySign),
    orderSn: order.orderSn,
    orderTime: order.orderTime,
    page: addressOf(membershipOrderDetailPage, { orderTransactionId }),
  }
}

const reservationStatus: Partial<Record<string, MessageKey>> = {
  1: 'reserve.pendding',
  2: 'reserve.success',
  3: 'reserve.faild',
}

function cardOfReservation({ dinnerTime, id, status, ...reservation }: Reservation, isPast: boolean): Card {
  const { restaurantId, restaurantImgBrand, restaurantName } = reservation
  const known = isPast && Number(status) === 1 ? 'reserve.progress' : reservationStatus[status]
  return {
    logos: [restaurantImgBrand ?? 'resource/order/logo.png'],
    title: restaurantName ?? t('rest.discount3'),
    shop: restaurantId ? shopAddress(restaurantId) : undefined,
    tags: restaurantName ? [t('reserve.title')] : [],
    status: known ? t(known) : '',
    tone: isPast || Number(status) === 3 ? 'over' : 'goesOn',
    when: dinnerTime ? { name: t('reserve.times'), time: dinnerTime } : undefined,
    orderTime: reservation.reservationTime,
    page: id ? addressOf(legacyReservationDetailPage, { reservationId: id }) : undefined,
  }
}

/** The card of an entry of the user's lists, be it in the history. Some have none. */
export function cardOf(entry: OrderEntry, isPast = false): Card | undefined {
  const known = classify(entry)
  switch (known?.kind) {
    case 'meal':
      return cardOfMeal(known.order, isPast)
    case 'purchase':
      return cardOfPurchase(known.order)
    case 'membership':
      return cardOfMembership(known.order)
    case 'reservation':
      return cardOfReservation(known.order, isPast)
  }
}
