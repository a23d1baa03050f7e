import type { MembershipOrder, MembershipOrderDetail, MembershipPrice } from '@/app/orders'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'

/** Puts an order together from what the services say of it now, and from its entry in a list, if the user came from there. */
export const readMembershipOrder = (price: MembershipPrice, listed?: MembershipOrder): MembershipOrderDetail => ({
  orderType: 'MEMBER_CARD',
  memberCardType: 'memberCard',
  orderSn: '',
  orderTime: '',
  ...listed,
  currencySign: currencyOf(usePlace()),
  ...price,
})
