import { hasDeals, sentLines, type CartRecord } from '@/app/carts'
import { exact } from '@/app/money'
import { fees } from '@/app/orders/fees'
import { findCountry, addressAsText, type AddressInfo } from '@/app/place'
import type { ChinaContact } from '../address/chinaContact'
import { dialled } from '../address/orderAddress'
import { givesTableware, tablewareTexts } from '../extras/tableware'
import { rowOf } from '../price/price'
import type { Contact, Order } from '../profile'
import { ways } from '../ways'
import type { OrderSubmitPayload } from './services'

/** The user who orders, and their device. */
type Sender = Pick<
  OrderSubmitPayload,
  'userId' | 'openId' | 'userHeadImg' | 'orderFrom' | 'platform' | 'region' | 'isAnnualDinner'
>

type Receiver = Pick<
  OrderSubmitPayload,
  | 'consignee'
  | 'mobile'
  | 'standbyMobile'
  | 'deliveryAddress'
  | 'userLat'
  | 'userLng'
  | 'pickupContacts'
  | 'pickupMobile'
  | 'pickupAddress'
>

const receiverOf = (address: AddressInfo): Receiver => ({
  consignee: address.userName,
  mobile: dialled(address.mobile, address),
  standbyMobile: dialled(address.standbyMobile, address),
  deliveryAddress: addressAsText(address),
  userLat: address.latitude,
  userLng: address.longitude,
})

const asReceiver = ({ userName, mobile }: Contact, countryCode: string): Receiver => ({
  consignee: userName,
  mobile: dialled(mobile, { countryArea: findCountry(countryCode)?.dialCode }),
  standbyMobile: '',
  deliveryAddress: '',
})

/** Numbers in China are sent without their country code. */
const inChina = ({ consignee, mobile, delivery_address: deliveryAddress }: ChinaContact): Receiver => ({
  consignee,
  mobile,
  standbyMobile: '',
  deliveryAddress,
})

function whoGets({ draft: { address, way }, chinaContact, contact, countryCode }: Order): Receiver {
  const { needs } = ways[way]
  if (needs.includes('chinaContact')) return inChina(chinaContact!)
  return needs.includes('address') ? receiverOf(address!) : asReceiver(contact, countryCode)
}

const fetchedAt = (shop: CartRecord | undefined, { userName }: Contact) => ({
  pickupContacts: userName,
  pickupMobile: shop?.contactNoNew,
  pickupAddress: shop?.address,
})

/** An order without obstacles, as the services take it. The amounts are those that the user saw. */
export function orderBody(order: Order, sender: Sender): OrderSubmitPayload {
  const { draft, lines, price, payType, card } = order
  const [shop] = order.shops
  const { sentAs, needs, paysDelivery, hasRider, isFetched } = ways[draft.way]
  const { answer: quote } = order.quote!
  const { answer: times, day, slot } = order.time ?? {}
  return {
    ...sender,
    orderDishLists: sentLines(lines),
    orderType: hasDeals(lines) ? 'Kelmo' : (times?.orderType ?? ''),

    deliveryType: sentAs,
    deliveryTime: slot && `${day!.value} ${slot.value}`,
    deliveryTimePoint: slot?.point,
    dishPickUpTime: slot?.dishPickUpTime,
    timeline: times?.deliveryTime ?? 0,
    driveToCustomerTime: times?.driveToCustomerTime ?? 0,
    restaurantPrepareTime: times?.restaurantPrepareTime ?? 0,

    ...whoGets(order),
    ...(isFetched && fetchedAt(shop, order.contact)),
    receiveEmail: needs.includes('email') ? draft.email.trim() : undefined,

    orderRemark: draft.remarks.order,
    driverRemark: hasRider ? draft.remarks.rider : '',
    dishwareNumber: givesTableware(order.shops) ? tablewareTexts()[draft.tableware] : null,

    transactionId: quote.transactionId,
    currencySign: order.currency,
    deliveryFeeOrig: paysDelivery ? quote.deliveryFeeOrig : undefined,
    deliveryFeeItemList: quote.deliveryFeeItemList,
    deliveryPlatform: quote.deliveryPlatform,
    lalamoveDrivingType: quote.lalamoveDrivingType ?? '',
    distance: quote.distance,
    haveConsumeTax: shop?.haveConsumeTax,
    ...Object.fromEntries(fees.map((fee) => [fee, rowOf(price, fee)])),
    tipping: rowOf(price, 'tipping') || null,
    usedCouponCardList: [price.redPacket ?? null],
    promotionCodeInfo: draft.code && {
      promotionCode: draft.code.code,
      promotionAmount: draft.code.promotionAmount,
    },
    cutTransactionId: quote.cutTransactionId,

    payType: price.toPay ? payType!.payTypeCode : 'WALLET_PAY',
    userToStripeId: payType?.payTypeCode === 'CREDITCARD_PAY' ? (card?.id ?? '') : undefined,
    payServiceFee: price.paymentFee,
    walletPayAmount: exact(price.wallet),
    payAmount: price.toPay,
  }
}
