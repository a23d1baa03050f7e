import { sentLines, type CartRecord } from '@/app/carts'
import { exact } from '@/app/money'
import { findCountry, splitAddress, type AddressInfo } from '@/app/place'
import type { Restaurant } from '@/app/shops'
import { dialled } from '../address/orderAddress'
import { tablewareTexts } from '../extras/tableware'
import { rowOf } from '../price/price'
import type { Order } from '../profile'
import type { OrderSubmitPayload } from './services'

/** Who orders, and how. */
export type Sender = Pick<
  OrderSubmitPayload, 'userId' | 'openId' | 'userHeadImg' | 'orderFrom' | 'platform' | 'region' | 'currencySign' | 'isAnnualDinner'
>

const receiverOf = (address: AddressInfo): Partial<OrderSubmitPayload> => ({
  consignee: address.userName,
  mobile: dialled(address.mobile, address),
  standbyMobile: dialled(address.standbyMobile, address),
  deliveryAddress: splitAddress(address),
  userLat: address.latitude,
  userLng: address.longitude,
})

const pickupAt = (shop: CartRecord, { userName, mobile }: Order['draft']['contact']): Partial<OrderSubmitPayload> => ({
  consignee: userName,
  mobile: dialled(mobile, { countryArea: findCountry(shop.countryCode)?.dialCode }),
  standbyMobile: '',
  deliveryAddress: '',
  pickupContacts: userName,
  pickupMobile: (shop as Restaurant).contactNoNew,
  pickupAddress: shop.address,
})

/** The services' words for an order. Every amount is the one that was shown. */
export function orderBody({ draft, lines, shops, times, time, quote, price, payType, card }: Order, sender: Sender): OrderSubmitPayload {
  const shop = shops[0] as Restaurant
  const { answer } = quote!
  const { point, dishPickUpTime, value } = time!.slot!
  const isDelivered = draft.way === 'delivery'
  return {
    ...sender,
    orderDishLists: sentLines(lines),
    orderType: lines.some(({ isKelmoGoods }) => isKelmoGoods === 'Y') ? 'Kelmo' : times!.orderType ?? '',

    deliveryType: isDelivered ? 'DELIVERY_TO_HOME' : 'SELF_PICKUP',
    deliveryTime: `${time!.day!.value} ${value}`,
    deliveryTimePoint: point,
    dishPickUpTime,
    timeline: times!.deliveryTime ?? 0,
    driveToCustomerTime: times!.driveToCustomerTime ?? 0,
    restaurantPrepareTime: times!.restaurantPrepareTime ?? 0,

    mobile: '',
    standbyMobile: '',
    deliveryAddress: '',
    ...isDelivered ? receiverOf(draft.address!) : pickupAt(shop, draft.contact),

    orderRemark: draft.remarks.order,
    driverRemark: isDelivered ? draft.remarks.rider : '',
    dishwareNumber: shop.provideTableware === 'N' ? null : tablewareTexts()[draft.tableware],

    transactionId: answer!.transactionId,
    deliveryFee: rowOf(price, 'delivery'),
    deliveryFeeOrig: isDelivered ? answer!.deliveryFeeOrig : undefined,
    deliveryFeeItemList: answer!.deliveryFeeItemList,
    deliveryPlatform: answer!.deliveryPlatform,
    lalamoveDrivingType: answer!.lalamoveDrivingType ?? '',
    distance: answer!.distance,
    haveConsumeTax: shop.haveConsumeTax,
    consumeTax: rowOf(price, 'tax'),
    packageFee: rowOf(price, 'box'),
    platformPackageFee: rowOf(price, 'packing'),
    smallOrderAmountExtraCharge: rowOf(price, 'smallOrder'),
    serviceFee: rowOf(price, 'service'),
    tipping: rowOf(price, 'tip') || null,
    usedCouponCardList: [price.redPacket ?? null],
    promotionCodeInfo: draft.code && {
      promotionCode: draft.code.code, promotionAmount: draft.code.promotionAmount,
    },
    cutTransactionId: answer!.cutTransactionId,

    payType: price.toPay ? payType!.payTypeCode : 'WALLET_PAY',
    userToStripeId: payType?.payTypeCode === 'CREDITCARD_PAY' ? card?.id : undefined,
    payServiceFee: price.paymentFee,
    walletPayAmount: exact(price.wallet),
    payAmount: price.toPay,
  }
}
