import type { CartItem, CartRecord } from '@/app/carts'
import type { PaidKind } from '@/app/orders/handOver'
import type { AddressInfo } from '@/app/place'
import type { Refusal } from '@/app/refusal'
import type { Reply } from '@/app/services/http'
import type { PacketChoice } from '@/app/wallet'
import type { ChinaContact } from './address/chinaContact'
import type { OrderSubmitPayload, OrderSubmitReply } from './order/services'
import type { PayType, PayTypeRules } from './pay/choose/payTypes'
import type { Price } from './price/price'
import type { Quote } from './price/quote'
import type { PriceRules } from './price/rules'
import type { QuoteQuestion } from './price/services'
import type { PromotionCode } from './routes'
import type { TimeChoice } from './time/chooseTime'
import type { DeliveryTimeReply, DeliveryType, TimeQuestion } from './time/services'
import type { Need, Way } from './ways'

/** Whom the shop can ask about an order that goes to no address. */
export interface Contact {
  userName: string
  mobile: string
}

/** What the user chose, and nothing that can be worked out. A profile's `choices` are in it, too. */
export interface Draft {
  way: Way
  address?: AddressInfo
  contact?: Contact
  /** Where a ticket is sent. */
  email: string
  remarks: { order: string; rider: string }
  /** An index of `tablewareTexts`. */
  tableware: number
  tip: number
  /** Can't be combined with a red packet. */
  code?: PromotionCode
  redPackets: PacketChoice
  usesWallet: boolean
  payType: string
  /** The user doesn't want to pay with a saved card. */
  usesNewCard: boolean
}

/** An order before it is sent: the draft, and what follows from it. */
export interface Order<Choices = object> {
  draft: Draft & Choices
  lines: CartItem[]
  /** The records of the shops that the lines are from, where there are any. */
  shops: CartRecord[]
  /** The country whose money and clocks count. */
  countryCode: string
  currency: string
  /** The one of the address or of the user's profile, unless the user has entered another. */
  contact: Contact
  /** Who gets it, where it goes to China. */
  chinaContact?: ChinaContact
  time?: TimeChoice
  /** The address is too far away for the shop. Then the order has no quote. */
  isTooFar?: boolean
  quote?: Quote
  price: Price
  /** How the rest is paid; nothing where the chosen pay type isn't offered. */
  payType?: PayType
  /** The saved card to pay with. */
  card?: { id: string }
  /** The saved or new card in words, if there is a choice. */
  cardInWords?: string
  isCardMissing?: boolean
}

/** The parts of a checkout where something can be missing. */
export type Spot = Need | 'dishes' | 'age' | 'payType' | 'card'

/** Why an order can't go yet. */
export type Obstacle = Refusal<Spot>

/** Where the lines of an order come from. */
export interface LineSource {
  readonly lines: CartItem[]
  readonly shops: CartRecord[]
  add?: (line: CartItem, shop: CartRecord) => unknown
  /** Without these two the counts can't be changed. */
  raise?: (line: CartItem) => unknown
  lower?: (line: CartItem) => unknown
  /** Takes a whole line out. */
  remove?: (line: CartItem) => unknown
  /** Gives the lines today's stock and prices, and answers those that have changed. */
  check?: () => Promise<ChangedLine[]>
  /** Takes out what was ordered, as many of each. What was added since then stays. */
  takeOut: (ordered: CartItem[]) => void
}

/** A line that can't be ordered as it was: it was reduced or removed, or has another price. */
export interface ChangedLine extends CartItem {
  /** How many can still be ordered. */
  left: number
  removeReason?: string
  /** Its price until now, if that is what has changed. */
  formerPrice?: number
}

/** What a quote depends on beside the question to the services. */
export interface QuotedOrder {
  isNextDay: boolean
  /** Where it is paid. */
  countryCode: string
}

/** What a checkout offers, when, and at what price. */
export interface CheckoutOffer {
  source: LineSource
  /** What is paid for, unless it is one cart of meals or goods. */
  kind?: PaidKind
  /** The key under which the device remembers the chosen time and an unanswered order. */
  memoryKey: string
  /** For a New Year dinner. */
  isNewYear?: 'Y'
  /** The first one is preselected. They may depend on the lines, and change with them. */
  readonly ways: Way[]
  /** The screen also names a single way, since other shops of this kind have others. */
  namesOnlyWay?: true
  /** The user says how many people need tableware. */
  hasTableware: boolean
  /** The wallet pays unless the user switches it off. */
  startsWithWallet?: true
  /** The one name for all ways in questions about times and prices. Unless given, each way has its own. */
  askedAs?: DeliveryType
  /** Times and price are the same for all addresses, so they are also shown before there is one. */
  isSameEverywhere?: true
  times: (question: TimeQuestion) => Promise<Reply<DeliveryTimeReply | undefined>>
  /** The services suggest the chosen time again for the next order of this type. */
  savesTimeFor?: 'takeout_food' | 'shop'
  /** What this checkout adds to questions about its price, and about the discounts of its pay types. */
  asksWith?: Partial<QuoteQuestion>
  /** Answers nothing if the price couldn't be loaded. `quotedBy` makes this function from a service. */
  quote: (question: QuoteQuestion, about: QuotedOrder) => Promise<Quote | undefined>
  /**
   * Right before an order is sent, this takes off what friends have cut off its delivery fee. `renew` asks for a new quote.
   */
  withCuts?: (quote: Quote, renew: () => Promise<Quote | undefined>) => Promise<Quote>
  price: PriceRules
  pay: PayTypeRules
}

/**
 * All that is special about one of the checkouts. `useCheckout` does what they share. `Choices` and `Fields` are what only
 * this checkout lets the user choose, and what only its orders send.
 */
export interface CheckoutProfile<
  Choices extends object = object,
  Fields extends object = Partial<OrderSubmitPayload>,
> extends CheckoutOffer {
  /** As they are when the checkout opens. From then on they are part of the draft. */
  choices: Choices
  /** The user reads the first one that applies. */
  obstacles: ((order: Order<Choices>) => Obstacle | undefined)[]
  /**
   * Fields that are sent beside the usual ones, or in place of them. They are worked out once for each order, even if it is
   * sent again. Write the function's return type: without it, TypeScript accepts misspelt fields.
   */
  fields: (order: Order<Choices>) => Fields
  submit: (body: OrderSubmitPayload & Fields) => Promise<Reply<OrderSubmitReply>>
}
