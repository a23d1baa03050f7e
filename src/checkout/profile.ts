import type { CartItem, CartRecord } from '@/app/carts'
import type { AddressInfo } from '@/app/place'
import type { Reply } from '@/app/services/http'
import type { PacketChoice } from '@/app/wallet'
import type { Wording } from '@/locale'
import type { OrderSubmitPayload, OrderSubmitReply } from './order/services'
import type { PayType, PayTypeRules } from './pay/choose/payTypes'
import type { Price } from './price/price'
import type { Quote } from './price/quote'
import type { PriceRules } from './price/rules'
import type { DeliveryFeeQuote, QuoteQuestion } from './price/services'
import type { PromotionCode } from './routes'
import type { TimeChoice } from './time/chooseTime'
import type { DeliveryTimeReply, TimeQuestion } from './time/services'
import type { Way } from './ways'

/** What the user chose, and nothing that can be worked out. */
export interface Draft {
  way: Way
  /** Where it goes. */
  address?: AddressInfo
  /** Whom the shop can ask about it, where it goes to no address. */
  contact: { userName: string; mobile: string }
  /** Where a ticket goes. */
  email: string
  remarks: { order: string; rider: string }
  /** The place of the choice in `tablewareTexts`. */
  tableware: number
  tip: number
  /** Goes with no red packet. */
  code?: PromotionCode
  redPackets: PacketChoice
  usesWallet: boolean
  payType: string
}

/** An order as it stands: what was chosen, and what follows from it. */
export interface Order {
  draft: Draft
  lines: CartItem[]
  shops: CartRecord[]
  currency: string
  time?: TimeChoice
  quote?: Quote
  price: Price
  /** How the rest is paid, where the chosen way is offered. */
  payType?: PayType
  /** One of the user's, where he pays by card. */
  card?: { id: string }
  isCardMissing?: boolean
}

/** Where something is missing. The screen goes there. */
export type Spot = 'dishes' | 'address' | 'contact' | 'email' | 'time' | 'payType' | 'card'

/** Why an order can't go yet. */
export interface Obstacle {
  why: Wording
  at?: Spot
}

/** Where the lines of an order come from. */
export interface LineSource {
  readonly lines: CartItem[]
  readonly shops: CartRecord[]
  add?: (line: CartItem, shop: CartRecord) => unknown
  /** Without these two the lines are as they are. */
  raise?: (line: CartItem) => unknown
  lower?: (line: CartItem) => unknown
  /** Brings the lines up to date with what is left, and answers those of which there is less. */
  check?: () => Promise<RemovedLine[]>
  /** The order is out. */
  clear: () => void
}

/** What can't be ordered as it was. */
export interface RemovedLine extends CartItem {
  /** So many can still be ordered. */
  left: number
  removeReason?: string
}

/** What is special about one of the checkouts. All the rest is the same: see `useCheckout`. */
export interface CheckoutProfile {
  source: LineSource
  /** Names it in what is remembered for the next order. */
  memoryKey: string
  /** For a New Year dinner. */
  isNewYear?: 'Y'
  /** The first one is where it begins. */
  ways: Way[]
  /** Restaurants are told how many people eat. */
  hasTableware: boolean
  times: (question: TimeQuestion) => Promise<Reply<DeliveryTimeReply>>
  quote: (question: QuoteQuestion) => Promise<Reply<DeliveryFeeQuote>>
  price: PriceRules
  pay: PayTypeRules
  /** In the order in which the user is told. */
  obstacles: ((order: Order) => Obstacle | undefined)[]
  submit: (body: OrderSubmitPayload) => Promise<Reply<OrderSubmitReply>>
}
