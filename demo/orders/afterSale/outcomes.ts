/*
 * Settles after-sales requests with a refund, a red packet or a refusal. An outcome does whatever
 * it has to do to dishes and wallets, then hands back just the record fields that it decides,
 * which closeRequest merges into the request through afterSale.change. closeLater puts this on the
 * world's clock, so a request stays open for a while and can be withdrawn before the answer comes.
 */
import { anyRestaurant, over } from '../../wallet/redPackets.ts'
import { MINUTE } from '../../world/clock.ts'
import { currencyIn, feeIn, rounded } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { MONEY_BACK } from './problems.ts'
import { type AfterSaleRecord, isUnderWay, type Request } from './requests.ts'

/** How long staff takes to answer. */
const TIME_TO_ANSWER = 3 * MINUTE

/** Refunds the dishes of the request, or where it names none, the rest of the order. */
function refund({ afterSale, wallets }: World, { items, order }: Request): Partial<AfterSaleRecord> {
  const { countryCode, record, userId } = order
  // Adds up what requests about this order have paid back so far. The present request is among
  // them but still counts 0, as its refundAmount is set only after this function returns.
  const refunded = afterSale.all
    .filter((other) => other.order === order)
    .reduce((sum, { record }) => sum + record.refundAmount, 0)
  const left = record.totalAmount - refunded
  let dishes = 0
  for (const { orderItemId, quantity } of items) {
    // The dish is found because insistOnDishes refused unknown ids when the request was submitted.
    const dish = record.orderDishLists.find(({ orderDishId }) => String(orderDishId) === orderItemId)!
    const { dishRefundAmount = 0, dishRefundCount = 0 } = dish.orderDishRefundInfo ?? {}
    const amount = dish.dishPrice * quantity
    dishes += amount
    // insistOnDishes subtracts dishRefundCount from the ordered number, so a portion refunded here
    // can't be claimed again.
    dish.orderDishRefundInfo = {
      dishRefundAmount: rounded(dishRefundAmount + amount, countryCode),
      dishRefundCount: dishRefundCount + quantity,
      dishRefundMethod: 1,
    }
  }
  // Dishes never bring back more than is left of the order: with a total of 50, 20 refunded before
  // and dishes worth 36, the user gets 30.
  const refundAmount = rounded(items.length ? Math.min(dishes, left) : left, countryCode)
  const wallet = wallets.in(countryCode, userId)
  wallet?.receive(refundAmount, 'refund', {
    outTradeNo: record.orderTransactionId,
    remark: { en: 'Reported problem', zh: '售后申请' },
  })
  return {
    refundAmount,
    refundMethod: wallet ? 1 : 2,
    refundStatus: 2,
    auditorResponse: { en: 'We are sorry about that. Here is your money back', zh: '非常抱歉，已为您退款' },
  }
}

function giveRedPacket({ countries, users, wallets }: World, { order: { userId } }: Request): Partial<AfterSaleRecord> {
  const { countryCode } = users.byId(userId)!.info
  const [couponName, nominalValue] = [{ en: 'Sorry', zh: '售后补偿红包' }, feeIn(countryCode, 3)]
  wallets.of(userId).give({
    name: couponName,
    useWay: '2',
    balance: nominalValue,
    days: 30,
    promotionDesc: anyRestaurant,
    useConditions: over(feeIn(countryCode, 15), currencyIn(countryCode, countries)),
  })
  return {
    couponVOList: [{ couponName, nominalValue, quantity: 1, issueStatus: 1 }],
    auditorResponse: { en: 'We are sorry about that. Your next meal costs less', zh: '非常抱歉，已为您发放补偿红包' },
  }
}

const refuse = (): Partial<AfterSaleRecord> => ({
  aftersaleStatus: 4,
  refundMethod: 0,
  refundStatus: 0,
  auditorResponse: { en: 'The restaurant has shown us that all was as you ordered it', zh: '经核实，商家已按订单出餐' },
})

export const outcomes = { refund, 'red packet': giveRedPacket, refusal: refuse }

/** Staff answers a request, in the app and by e-mail. */
export function closeRequest(world: World, request: Request, outcome: keyof typeof outcomes) {
  // Has to come before the outcome, which moves money at once: a settled request would otherwise
  // be paid again.
  world.afterSale.insistUnderWay(request)
  // The outcome's fields are spread last, so the 4 of a refusal replaces the 3 that the other
  // outcomes keep.
  world.afterSale.change(request, { aftersaleStatus: 3, ...outcomes[outcome](world, request) })
  const subject = `Your request about order ${request.order.record.orderSn}`
  world.outbox.unshift({ to: request.email, subject, at: world.clock.now() })
}

/** After a while staff gives what the user asked for: a refund or a red packet. */
export const closeLater = (world: World, request: Request) =>
  world.clock.later(TIME_TO_ANSWER, () => {
    // Checked when the time is up, not when the request is sent: one withdrawn meanwhile has
    // status 5 and gets nothing.
    if (isUnderWay(request)) closeRequest(world, request, request.appealId === MONEY_BACK ? 'refund' : 'red packet')
  })
