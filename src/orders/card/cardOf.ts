/*
 * Builds the card that a list shows for an order, whatever kind it is. `cardOf` has the entry
 * classified and passes it to the builder for that kind; the builders share helpers for tone,
 * addresses and prices. All of them return the same form and leave out what their kind doesn't
 * have. For meals and reservations, `isPast` changes the texts and what is shown. Nothing is
 * stored, but texts and some pictures depend on the current language.
 */
import { billed } from '@/app/money'
import {
  classify,
  type MembershipOrder,
  type OrderEntry,
  type OrderRecord,
  type Purchase,
  type Reservation,
} from '@/app/orders'
import { isMallShop, takesOrders } from '@/app/shops'
import { legacyReservationDetailPage } from '@/booking/routes'
import { foodStreetPage } from '@/checkout/routes'
import { pageAddress, type Page } from '@/kit/pages'
import { language, t, type MessageKey } from '@/locale'
import { mallShopPage } from '@/mall/routes'
import { membershipOrderDetailPage } from '@/membership/routes'
import { storefrontPage } from '@/restaurant/routes'
import {
  arrivalTimeOf,
  isBuffet,
  isDeliveredByRestaurant,
  isPayable,
  isPickedUp,
  isSelfCollected,
  isUnderWay,
} from '../orderModel'
import { detailPageOf, summaryQueryOf } from '../orderPages'
import { orderSummaryPage } from '../routes'

/** The contents of an order's card. They have the same form for every kind of order. */
export interface Card {
  /**
   * Empty for a purchase without a picture, such as an addition to an order.
   */
  logos: string[]
  hasWideLogo?: boolean
  title: string
  /** The address that a tap on the title opens. */
  shopLink?: string
  tags: string[]
  isDeliveredByRestaurant?: boolean
  /**
   * Empty for a reservation whose status has no message.
   */
  status: string
  /** `waiting`: for the user to do something. */
  tone: 'waiting' | 'underWay' | 'over'
  /**
   * For a meal this is the arrival time, given only while the order is under way; for a
   * reservation it is the time of the dinner.
   */
  when?: { name: string; time: string }
  where?: { name: string; address: string }
  /** The time when the order is cancelled if nobody pays. */
  autoCancelTime?: string
  /** The dishes or the item in a few words, by which users recognise an old order. */
  what?: string
  /**
   * The number of dish entries for a meal and the use limit for a membership. Reservations have
   * none.
   */
  count?: number
  price?: string
  orderSn?: string
  orderTime?: string
  /** The address that a tap on the card opens. */
  link?: string
  /** What its page gets beyond the address. */
  handedOver?: object
}

/**
 * `Takes` ties the query to the page, so the compiler can reject a query that doesn't fit it.
 */
const addressOf = <Takes extends object>({ path }: Page<Takes, unknown, unknown>, query: Takes) =>
  pageAddress(path, query)

/**
 * Restaurants and mall shops are told apart by the id alone: 10 leads to the storefront, 100000 to
 * the mall.
 */
const shopAddress = (id: number) =>
  isMallShop(id) ? addressOf(mallShopPage, { id }) : addressOf(storefrontPage, { id })

/**
 * Payment comes first: an order that can still be paid is `waiting`, whatever its status says. The
 * `in` check is needed because a membership may have no `orderStatus`; it is then either `waiting`
 * or `over`.
 */
function toneOf(order: OrderRecord | Purchase | MembershipOrder): Card['tone'] {
  if (isPayable(order)) return 'waiting'
  return 'orderStatus' in order && isUnderWay(order) ? 'underWay' : 'over'
}

/**
 * The name of a set wins over the dishes. A single dish gives its own name, and an empty list
 * gives undefined. With three dishes the text gets the first name, `others` 2 and `count` 3.
 */
function dishesInShort({ orderDishLists: [dish, ...others] }: OrderRecord) {
  if (dish?.setName) return dish.setName
  if (!dish || !others.length) return dish?.dishName
  return t('orders.several', { dish: dish.dishName, others: others.length, count: others.length + 1 })
}

/** Where the order comes from or goes to. Tickets go to an e-mail address. */
function whereOf(order: OrderRecord): Card['where'] {
  // An e-mail address wins over both places, whatever the delivery type. Without an address for
  // the way chosen, the card has no place at all.
  const { deliveryAddress, pickupAddress, receiveEmail } = order
  if (receiveEmail) return { name: t('fixed.email'), address: receiveEmail }
  const isCollected = isSelfCollected(order)
  const address = isCollected ? pickupAddress : deliveryAddress
  return address ? { name: t(isCollected ? 'cart.pickUpAddress33' : 'cart.deliveryTo'), address } : undefined
}

/**
 * A past order shows no place, names its dishes and links to its detail page. A current one links
 * to the summary page, and names dishes only if it is a buffet.
 */
function cardOfMeal(order: OrderRecord, isPast: boolean): Card {
  const { groupOrder, orderRestaurantList: restaurants, orderTransactionId } = order
  const [first] = restaurants
  // An order from several restaurants that was picked up doesn't count as mixed: it shows their
  // names, and its title leads to the first one.
  const isMixed = restaurants.length > 1 && !isPickedUp(order)
  // A group order has no `shopLink`, so its title leads nowhere, while other mixed orders lead to
  // the food street.
  const mixed =
    groupOrder === 'Y'
      ? { title: t('app.groupOrder') }
      : { title: t('odetail.mixPointOrder'), shopLink: addressOf(foodStreetPage, {}) }
  const tone = toneOf(order)
  // An order that waits for payment or is over gets no arrival time.
  const when = tone === 'underWay' ? arrivalTimeOf(order) : undefined
  const names = restaurants.map(({ restaurantName }) => restaurantName)

  const tags: string[] = []
  if (isSelfCollected(order)) tags.push(t('odetail.orderlyOrder'))
  if (!takesOrders(order)) tags.push(t('rest.noBusy1'))

  // For a past mixed order the title is the joined names, as in 'Red Lake, Red Lake', but
  // `shopLink` stays that of the mixed order. With no restaurants at all, `first` is undefined and
  // so is the link.
  return {
    logos: restaurants.map(({ imgBrand }) => imgBrand),
    title: isMixed && !isPast ? mixed.title : names.join(', '),
    shopLink: isMixed ? mixed.shopLink : first && shopAddress(first.restaurantId),
    tags,
    isDeliveredByRestaurant: isDeliveredByRestaurant(order),
    status: order.orderStatusDesc,
    tone,
    when: when && { name: t(when.name), time: when.time },
    where: isPast ? undefined : whereOf(order),
    what: isPast || isBuffet(order) ? dishesInShort(order) : undefined,
    count: order.orderDishLists.length,
    price: billed(order.totalAmount, order.currencySign),
    orderSn: order.orderSn,
    orderTime: order.orderTime,
    link: isPast
      ? addressOf(detailPageOf(order), { orderTransactionId })
      : addressOf(orderSummaryPage, summaryQueryOf(order)),
  }
}

/** The logos of cards that no shop sells. */
export const cardLogos: Partial<Record<Purchase['orderType'], string>> = {
  deliveryFeeMonthlyCard: 'resource/order/logo.png',
  deliveryFeeMonthlyCardV2: 'resource/monthlycard/newCard-buy-icon.png',
}

function cardOfPurchase(order: Purchase): Card {
  // An empty item list is fine and leaves `item` undefined, but the list itself must exist.
  const {
    orderItemList: [item],
    orderType,
    shopId,
    shopImg,
    shopName,
  } = order
  // A flash sale is shown as an order from its shop, with the shop's picture, name and link, and
  // the item goes to `what`. Other purchases use the item's name as the title.
  const isFlashSale = orderType === 'seckillProduct'
  const logo = isFlashSale ? shopImg : cardLogos[orderType]
  // An addition to an order has no page of its own.
  const link = orderType === 'addOnOrders' ? undefined : addressOf(orderSummaryPage, summaryQueryOf(order))
  // The title falls back from the item to the shop and then to an empty text. `||` in the count
  // makes 1 of a missing dish list and of an empty one.
  return {
    logos: logo ? [logo] : [],
    hasWideLogo: orderType === 'deliveryFeeMonthlyCardV2',
    title: (!isFlashSale && item?.itemName) || shopName || '',
    shopLink: isFlashSale && shopId && shopName ? shopAddress(shopId) : undefined,
    tags: [],
    isDeliveredByRestaurant: orderType !== 'addOnOrders' && isDeliveredByRestaurant(order),
    status: order.orderStatusDesc,
    tone: toneOf(order),
    what: isFlashSale ? item?.itemName : undefined,
    count: order.orderDishLists?.length || 1,
    price: billed(order.totalAmount, order.currencySign),
    orderSn: order.orderSn,
    orderTime: order.orderTime,
    link,
  }
}

/**
 * The first key is also the title of a completed after-sale request, so a new wording of that
 * message changes both places.
 */
const membershipStatus: Partial<Record<string, MessageKey>> = {
  1: 'asale.d2',
  2: 'cardDetail.cancelled',
  3: 'cardDetail.automatically',
}
/**
 * A pay status outside the table, such as 0, gets the text for an order that was placed.
 */
export const statusOfMembership = ({ payStatus }: MembershipOrder) =>
  t(membershipStatus[payStatus] ?? 'cardDetail.Orderplacedsuccessfully')

function cardOfMembership(order: MembershipOrder): Card {
  const { autoCancelTime, memberCardType, orderTransactionId } = order
  // The cancel time is passed on only while the tone is `waiting`; in other cases, or when the
  // time is empty, the card gets undefined.
  const tone = toneOf(order)
  const picture = memberCardType === 'memberCard' ? 'new-order-name-icon' : 'order-zavozid'
  // The language is part of the file name: 'en' gives `new-order-name-icon-en.png`, while 'zh'
  // adds nothing. A new language needs an entry here, or 'undefined' ends up in the path.
  return {
    logos: [`resource/user-vip/${picture}${{ en: '-en', zh: '', vn: '-vn' }[language.value]}.png`],
    hasWideLogo: true,
    title: t('memberCard.memberCardName2'),
    tags: [],
    status: statusOfMembership(order),
    tone,
    autoCancelTime: (tone === 'waiting' && autoCancelTime) || undefined,
    count: order.useLimit || 1,
    price: billed(order.payAmount, order.currencySign),
    orderSn: order.orderSn,
    orderTime: order.orderTime,
    link: addressOf(membershipOrderDetailPage, { orderTransactionId }),
    handedOver: order,
  }
}

const reservationStatus: Partial<Record<string, MessageKey>> = {
  1: 'reserve.pendding',
  2: 'reserve.success',
  3: 'reserve.faild',
}

/**
 * The remaining fields stay together in `reservation`, because `isDeliveredByRestaurant` takes
 * them as an object.
 */
function cardOfReservation({ dinnerTime, id, status, ...reservation }: Reservation, isPast: boolean): Card {
  const { restaurantId, restaurantImgBrand, restaurantName } = reservation
  // A past reservation that still has status 1 gets a text of its own instead of the pending one.
  // `Number` lets '1' and 1 both match, and the table lookup accepts both forms as well.
  const statusText = isPast && Number(status) === 1 ? 'reserve.progress' : reservationStatus[status]
  // Status 3 is `over` even in the current list. An unknown status such as 4 stays `underWay`
  // there, with an empty status text. Without an id there is no page to link to.
  return {
    logos: [restaurantImgBrand ?? 'resource/order/logo.png'],
    title: restaurantName ?? t('rest.discount3'),
    shopLink: restaurantId ? shopAddress(restaurantId) : undefined,
    tags: restaurantName ? [t('reserve.title')] : [],
    isDeliveredByRestaurant: isDeliveredByRestaurant(reservation),
    status: statusText ? t(statusText) : '',
    tone: isPast || Number(status) === 3 ? 'over' : 'underWay',
    when: dinnerTime ? { name: t('reserve.times'), time: dinnerTime } : undefined,
    orderTime: reservation.reservationTime,
    link: id ? addressOf(legacyReservationDetailPage, { reservationId: id }) : undefined,
  }
}

/** The card of an entry of the user's lists. There is none for entries that the lists leave out. */
export function cardOf(entry: OrderEntry, isPast = false): Card | undefined {
  // Entries that `classify` gives no result for match no case, so the function ends with
  // undefined. Callers have to skip those.
  const classified = classify(entry)
  switch (classified?.kind) {
    case 'meal':
      return cardOfMeal(classified.order, isPast)
    case 'purchase':
      return cardOfPurchase(classified.order)
    case 'membership':
      return cardOfMembership(classified.order)
    case 'reservation':
      return cardOfReservation(classified.order, isPast)
  }
}
