import { exact } from '@/app/money'
import { includedFee, type FeeRow } from '@/checkout/price/feeRows'
import { t, type MessageKey } from '@/locale'
import type { GroupMember } from '../records'
import type { Share } from './shares'

/** The parts of what a member pays. Boxes and tax are included in the prices of the dishes. */
export function feesOfShare(
  { delivery, discounts, dishes, packing, payment, service, smallOrder, tax, tip }: Share,
  { packageFee }: GroupMember,
  isEstimate: boolean,
): FeeRow[] {
  const before = isEstimate ? t('group.about') : undefined
  const charged = (name: MessageKey, amount: number) => ({ name: t(name), amount, before })
  return [
    { name: t('orderDetail.dishes'), amount: dishes },
    charged('cart.Redenvelopepromocode', discounts),
    charged('odetail.packFee', packing),
    charged('odetail.miniFee', smallOrder),
    charged('cart.TipFee', tip),
    charged('odetail.serviceFee', exact(service + payment)),
    charged('odetail.deliveryFee', delivery),
    includedFee('odetail.boxFee', packageFee),
    includedFee('odetail.taxFee', tax),
  ].filter(({ amount }) => amount)
}
