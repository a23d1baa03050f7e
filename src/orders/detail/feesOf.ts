import { isFlashLine } from '@/app/carts'
import { exact } from '@/app/money'
import type { OrderPromotion, OrderRecord } from '@/app/orders'
import { feeNames, fees } from '@/app/orders/fees'
import { nameInDetails } from '@/checkout/pay/choose/payNames'
import { includedFee, serviceFeeRows, type FeeRow } from '@/checkout/price/feeRows'
import { t, type MessageKey } from '@/locale'

const fee = (name: MessageKey, amount = 0): FeeRow[] => (amount ? [{ name: t(name), amount }] : [])

/** The price of the dishes that were paid earlier, in a flash sale. */
const paidInFlashSale = ({ orderDishLists }: OrderRecord) =>
  exact(orderDishLists.filter(isFlashLine).reduce((sum, { dishCount, dishPrice }) => sum + dishCount * dishPrice, 0))

/**
 * The bill of an order. The rows above the total add up to it, and those below say how it was paid. A discount stands below
 * the row that it reduces.
 */
export function feesOf(order: OrderRecord, total = t('odetail.total')): FeeRow[] {
  const { consumeTax, currencySign, groupOrder, payAmountOrig, payType, walletPayAmount } = order
  // Some discounts say nothing about what they are on.
  const discountsOn = (part: OrderPromotion['category']): FeeRow[] =>
    order.orderPromotionList
      .filter(({ category }) => (category === 'deliveryfee' ? category : 'dish') === part)
      .map(({ promotionName, promotionAmount }) => ({ name: promotionName, amount: -promotionAmount }))

  // Groups pay no tax beside their dishes.
  const isTaxIncluded = groupOrder === 'Y'

  const dishes = { name: t('odetail.subTotal'), amount: order.dishAmountBeforePromotion }
  const others = [
    ...discountsOn('dish'),
    ...fee('promotionCode.promotionCode', -(order.promotionCodeAmount ?? 0)),
    ...fees.flatMap((name) => {
      if (name === 'serviceFee') return serviceFeeRows(order.serviceFee, order.payServiceFee, currencySign)
      if (name === 'consumeTax' && isTaxIncluded) return []
      return [...fee(feeNames[name], order[name]), ...(name === 'deliveryFee' ? discountsOn('deliveryfee') : [])]
    }),
  ]
  const ordered = exact([dishes, ...others].reduce((sum, { amount }) => sum + amount, 0))

  return [
    dishes,
    // With a discount, the order can cost less than what was paid earlier.
    ...fee('seckill.label', -Math.min(paidInFlashSale(order), ordered)),
    ...others,
    { name: total, amount: exact(walletPayAmount + payAmountOrig), isSum: true },
    ...(isTaxIncluded && consumeTax ? [includedFee('odetail.taxFee', consumeTax)] : []),
    ...fee('odetail.balance', -walletPayAmount),
    ...(walletPayAmount && payAmountOrig
      ? [{ name: nameInDetails(payType) ?? t('odetail.pay'), amount: payAmountOrig }]
      : []),
  ]
}
