import { billed, exact } from '@/app/money'
import { feeNames } from '@/app/orders/fees'
import type { InfoRow } from '@/components/page/InfoDialog.vue'
import { localized, sentence, t, type MessageKey } from '@/locale'
import type { Order } from '../profile'
import { rowOf, type PriceRow } from './price'
import type { Quote } from './quote'
import type { PaymentServiceRate } from './services'

/** A row of the price as the user reads it. */
export interface FeeRow {
  name: string
  amount: number
  /** The amount before a reduction. */
  full?: number
  /** Stands before the amount: "About", for instance. */
  before?: string
  explained?: { title: string; rows: InfoRow[] }
  /** The total of the rows above. */
  isSum?: true
}

const names: Record<Exclude<PriceRow['kind'], 'shopDiscount'>, MessageKey> = {
  ...feeNames,
  dishes: 'odetail.subTotal3',
  pickupDiscount: 'checkout.pickupDiscount',
  codeDiscount: 'cart.Redenvelopepromocode',
  redPacket: 'cart.Redenvelopepromocode',
  paid: 'seckill.label',
  memberDiscount: 'odetail.memberFee',
}

/** An amount in words, with the minus before the currency. */
export const signed = (amount: number, currency: string) => (amount < 0 ? '−' : '') + billed(Math.abs(amount), currency)

function deliveryFee({ deliveryFeeItems }: Quote, currency: string): FeeRow['explained'] {
  const rows = deliveryFeeItems
    .filter(({ showToCustomer }) => showToCustomer === 'Y')
    .map((item) => ({
      name: localized(item, 'itemName'),
      value: signed(item.isPromotion === 'Y' ? -item.fee : item.fee, currency),
    }))
  return rows.length ? { title: t('odetail.deliveryFee'), rows } : undefined
}

/**
 * The discounts of the shops. Where there are several shops, each row names one. Together they take off the amount in the
 * price, which can be less than the shops give.
 */
function shopDiscounts({ shopPromotions }: Quote, total: number, hasSeveral: boolean): FeeRow[] {
  let left = total
  return shopPromotions.flatMap((promotion, i) => {
    const isLast = i === shopPromotions.length - 1
    const amount = isLast ? left : Math.max(left, -promotion.dishPromotionAmount)
    left = exact(left - amount)
    const name = promotion.promotionName || t('checkout.shopDiscount')
    const ofShop = hasSeveral ? ` (${localized(promotion, 'restaurantName')})` : ''
    return amount ? [{ name: name + ofShop, amount }] : []
  })
}

/** The platform's fee and that of the pay type, as one row. */
export function serviceFeeRows(platform: number, payment: number, currency: string, aboutPayment?: string): FeeRow[] {
  if (!platform && !payment) return []
  return [
    {
      name: t('odetail.serviceFee'),
      amount: exact(platform + payment),
      explained: {
        title: t('cart.ServiceFeeExplanation'),
        rows: [
          { name: t('cart.PlatformServiceFee'), value: billed(platform, currency), text: t('cart.Thisfeeisusedto') },
          { name: t('cart.PaymentServiceFee'), value: billed(payment, currency), text: aboutPayment },
        ],
      },
    },
  ]
}

/** A fee that is part of the prices, and isn't charged once more. */
export const includedFee = (name: MessageKey, amount = 0): FeeRow => ({
  name: t('checkout.included', { fee: t(name) }),
  amount,
})

/** The price of an order as the user reads it. */
export function feeRows({ price, quote, shops, currency }: Order, rate?: PaymentServiceRate): FeeRow[] {
  const rows = price.rows.flatMap(({ kind, amount, full }): FeeRow[] => {
    if (kind === 'serviceFee') return []
    if (kind === 'shopDiscount') return shopDiscounts(quote!, amount, shops.length > 1)
    if (kind === 'deliveryFee') {
      const { deliveryFeeExtarRemark: remark } = quote!.answer
      const name = t('odetail.deliveryFee') + (remark ? ` (${remark})` : '')
      return [{ name, amount, full, explained: deliveryFee(quote!, currency) }]
    }
    const isGoods = kind === 'dishes' && shops.some((shop) => 'shopId' in shop)
    const name =
      (kind === 'pickupDiscount' && quote?.pickupPromotion?.promotionName)
      || t(isGoods ? 'odetail.subTotal1' : names[kind])
    return [{ name, amount, full }]
  })
  const aboutPayment = rate?.service && sentence(t('cart.thisis'), rate.service, t('cart.processingfee'))
  rows.push(...serviceFeeRows(rowOf(price, 'serviceFee'), price.paymentFee, currency, aboutPayment))
  const tax = quote?.answer.consumeTax
  if (tax && !rowOf(price, 'consumeTax')) rows.push(includedFee('odetail.taxFee', tax))
  if (price.wallet) rows.push({ name: t('cart.balance'), amount: -price.wallet })
  return rows
}
