/*
 * Shapes stored orders for whoever asks, so that the same order can look different to its owner, a
 * guest of the group and somebody else. The function meal adds what depends on the present moment,
 * forOthers then cuts a record down to the open fields, and ownPart narrows a group's order to one
 * guest's share. The returned methods choose among these by comparing the order's userId with the
 * viewer, and pass the result through sent last. Stored records aren't changed on the way: each
 * step builds a new object.
 */
import type { Context } from 'hono'
import type {
  GroupOrderRecord,
  OrderEntry,
  OrderGuest,
  OrderRecord,
  OrderRestaurant,
  PastEntry,
  Purchase,
} from '@/app/orders'
import { fees } from '../../src/app/orders/fees.ts'
import { CANCELLED } from '../../src/app/orders/records.ts'
import { only } from '../server/only.ts'
import { fullAddress, textFor, userIdOf } from '../server/request.ts'
import { hasRedPacket } from '../wallet/claims.ts'
import { dayAhead, nameOfDay } from '../world/calendar.ts'
import { takesOrders } from '../world/catalogue/around.ts'
import { toCents } from '../world/money.ts'
import type { World } from '../world/world.ts'
import { statusOf } from './flashDishes.ts'
import { riderAt } from './life/rider.ts'
import { unpaid } from './life/stages.ts'
import { type Bought, isGroup, isMeal, type Meal, type Placed, type Recorded } from './orders.ts'
import { listed, sent } from './sent.ts'

/** The fields that everybody may see. Names, addresses and phone numbers aren't among them. */
const open = [
  'orderTransactionId',
  'userId',
  'orderType',
  'groupOrder',
  'mothersDayInd',
  'orderTime',
  'orderStatus',
  'orderStatusDesc',
  'orderTips',
  'payStatus',
  'deliveryType',
  'deliveryTime',
  'deliveryTimeRange',
  'restaurantPrepareTime',
  'reachTimeStr',
  'restaurantId',
  'orderRestaurantList',
  'orderDishLists',
  'orderPromotionList',
  'inBusiness',
  'isSaasOrder',
  'businessMode',
  'supportTakeout',
  'sixYuanWholeIsland',
  'currencySign',
  'totalAmount',
  'dishAmountBeforePromotion',
  ...fees,
  'payServiceFee',
] as const satisfies (keyof OrderRecord)[]

const waitsForPayment = { en: 'Waiting for payment', zh: '等待付款' }
const cancelled = { en: 'This order was cancelled', zh: '订单已取消' }

/**
 * The sum of both parts, whichever way it was split: 5 from the wallet and 12.3 otherwise make
 * 17.3.
 */
const payingOf = ({ payAmountOrig, walletPayAmount }: Meal['record']) => toCents(walletPayAmount + payAmountOrig)

/** Orders as the reader may see them now. */
export function ordersFor(c: Context, world: World) {
  // Time and viewer are fixed once for each call of ordersFor, so all orders of one list are
  // judged by the same moment. The result belongs to one request and mustn't be kept for the next.
  const now = world.clock.now()
  const viewer = userIdOf(c, world)

  /** The delivery time in words, with "Today" and "Tomorrow". */
  function timeInWords({ countryCode, record: { deliveryTime = '' } }: Meal) {
    // The stored text is a day and hours with a space between them. Without a day there is nothing
    // to name, and the answer is an empty text.
    const [value = '', hours = ''] = deliveryTime.split(' ')
    if (!value) return ''
    // 0 is today and 1 tomorrow by the calendar of the order's country. Any other day, even a past
    // one, counts as 2.
    const ahead = [0, 1].find((days) => dayAhead(countryCode, now, days).value === value) ?? 2
    const [{ en, zh }, time] = [nameOfDay({ value, ahead }), hours.replace('-', '–')]
    return { en: `${en} ${time}`, zh: `${zh} ${time}` }
  }

  /** Every second order has a survey. */
  const surveyOf = ({
    orderStatus,
    orderTransactionId,
  }: (Meal | Bought)['record']): Pick<OrderRecord, 'userSurveyUrl'> =>
    orderStatus === 9 && Number(orderTransactionId) % 2 === 0
      ? { userSurveyUrl: fullAddress(c, '/policy/survey.html') }
      : {}

  /** Only the orders of groups and of others say who ordered. A group's members are in an answer of their own. */
  function meal(order: Meal): Recorded<OrderRecord> {
    // The list of guests is taken out here, so no answer built on meal carries it by accident;
    // group puts it back itself. For an order without a group it is undefined, which also decides
    // below whether userId is shown.
    const { orderUserList, ...record } = order.record as Recorded<GroupOrderRecord>
    const restaurant = world.catalogue.byId(record.restaurantId)
    const rider = riderAt(order, now)
    // The stored record comes first, so the fresh values replace its old ones. A restaurant that
    // the catalogue no longer finds keeps the recorded inBusiness, and without a rider the two
    // coordinates are left out altogether.
    return {
      ...record,
      userId: orderUserList || order.userId !== viewer ? order.userId : undefined,
      deliveryTimeRange: timeInWords(order),
      haveRedPackage: hasRedPacket(order, now) ? 'Y' : 'N',
      inBusiness: restaurant ? (takesOrders(restaurant, now) ? 'Y' : 'N') : record.inBusiness,
      ...(rider && { deliveryManLat: rider.latitude, deliveryManLng: rider.longitude }),
      ...surveyOf(record),
    }
  }

  // Works from a list of what may be shown, so a new field of a record stays hidden until it is
  // added to open. The fixed values come after the picked ones: walletPayAmount is 0 and
  // payAmountOrig the whole sum, which hides how much came from the wallet.
  const forOthers = (record: Recorded<OrderRecord>) =>
    ({
      ...only(record, open),
      orderSn: '',
      orderRemark: '',
      driverRemark: '',
      payType: '',
      walletPayAmount: 0,
      payAmountOrig: payingOf(record),
      // Somebody else pays.
      ...(record.orderStatus === unpaid.orderStatus && { orderStatusDesc: waitsForPayment }),
      // Only the user reads the reason, and where the money is.
      ...(record.orderStatus === CANCELLED && { orderStatusDesc: cancelled, orderTips: '' }),
    }) as Recorded<OrderRecord>

  /** What a guest gets of a group's order. There is nothing left for them to pay here. */
  function ownPart(order: Placed<GroupOrderRecord>): Recorded<OrderRecord> {
    const record = forOthers(meal(order))
    // The viewer must be one of the guests, or there is nothing to take apart and this throws.
    const { orderDishList, payAmountOrig } = order.record.orderUserList.find(({ userId }) => userId === viewer)!
    // Keeps a restaurant if the guest has at least one dish from it.
    const isOwn = ({ restaurantId }: Recorded<OrderRestaurant>) =>
      orderDishList.some((dish) => dish.restaurantId === restaurantId)
    return {
      ...record,
      payStatus: 1,
      orderDishLists: orderDishList,
      orderRestaurantList: record.orderRestaurantList.filter(isOwn),
      totalAmount: payAmountOrig,
    }
  }

  // Leaves out the call of sent, because past still has to rearrange the result. Somebody else's
  // order is cut down here only if it is a group's; detail does that for single ones.
  function entry(order: Placed): Recorded<OrderEntry> {
    if (!isMeal(order)) return listed(order.record)
    return listed(order.userId !== viewer && isGroup(order) ? ownPart(order) : meal(order))
  }

  return {
    purchase(order: Bought): Recorded<Purchase> {
      // The showType stays behind; statusOf still gets the whole order.
      const { showType, ...record } = order.record
      return sent({ ...record, seckillProductStatus: statusOf(world, order), ...surveyOf(record) })
    },
    entry: (order: Placed) => sent(entry(order)),

    /** In the history the dishes are listed by restaurant, and the total has another name. */
    past(order: Placed): Recorded<PastEntry> {
      const shown = entry(order)
      // The checks go from the plainest record to the fullest: without a total it leaves as it is,
      // without restaurants only the total is renamed, and a meal also has its dishes sorted.
      if (!('totalAmount' in shown)) return sent(shown)
      const { totalAmount: payAmount, ...record } = shown
      if (!('orderRestaurantList' in record)) return sent({ ...record, payAmount })
      const { orderDishLists, orderRestaurantList, ...meal } = record
      // Dishes of restaurants 1, 2 and 1 become two under the first and one under the second, in
      // their old order. A dish whose restaurant isn't listed appears nowhere.
      return sent({
        ...meal,
        payAmount,
        orderRestaurantList: orderRestaurantList.map((restaurant) => ({
          ...restaurant,
          orderDishLists: orderDishLists.filter(({ restaurantId }) => restaurantId === restaurant.restaurantId),
        })),
      })
    },

    detail: (order: Meal) => sent(order.userId === viewer ? meal(order) : forOthers(meal(order))),

    /** Members of the group see each other's names. This answer doesn't say again that a group ordered. */
    group(order: Placed<GroupOrderRecord>): Recorded<GroupOrderRecord> {
      const { userId } = order
      const record = userId === viewer ? meal(order) : forOthers(meal(order))
      // Read from the stored order, since meal has dropped the list from the record. Outsiders get
      // copies with numbers for names, counted from 1, so the stored guests keep theirs.
      const guests = order.record.orderUserList
      const isMember = userId === viewer || guests.some((guest) => guest.userId === viewer)
      return sent({
        ...record,
        groupOrder: undefined,
        deliveryTimeRange: undefined,
        userId,
        orderUserList: isMember
          ? guests
          : guests.map((guest, i): Recorded<OrderGuest> => ({
              ...guest,
              nickName: textFor(c, { en: `Guest ${i + 1}`, zh: `同伴${i + 1}` }),
              userHeadImg: undefined,
              orderRemark: undefined,
            })),
      })
    },
  }
}
