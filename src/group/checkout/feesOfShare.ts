import { exact } from '@/app/money'
import type { FeeRow } from '@/checkout/price/feeRows'
import { t, type MessageKey } from '@/locale'
import type { GroupMember } from '../services'
import type { Share } from './shares'

/** What a member pays beside the dishes. Boxes and tax are part of the dishes' prices. */
export function feesOfShare(
  { delivery, discounts, packing, payment, service, smallOrder, tip }: Share,
  { consumeTax, packageFee }: GroupMember,
  isAbout: boolean,
): FeeRow[] {
  const before = isAbout ? t('group.about') : undefined
  const included = (name: MessageKey, amount = 0) => ({ name: t('checkout.included', { fee: t(name) }), amount })
  const charged = (name: MessageKey, amount: number) => ({ name: t(name), amount, before })
  return [
    included('odetail.boxFee', packageFee),
    included('odetail.taxFee', consumeTax),
    charged('cart.Redenvelopepromocode', discounts),
    charged('odetail.packFee', packing),
    charged('odetail.miniFee', smallOrder),
    charged('cart.TipFee', tip),
    charged('odetail.serviceFee', exact(service + payment)),
    charged('odetail.deliveryFee', delivery),
  ].filter(({ amount }) => amount)
}
