import type account from './messages/account.json'
import type addresses from './messages/addresses.json'
import type aftersale from './messages/aftersale.json'
import type app from './messages/app.json'
import type booking from './messages/booking.json'
import type campaigns from './messages/campaigns.json'
import type cards from './messages/cards.json'
import type checkout from './messages/checkout.json'
import type discovery from './messages/discovery.json'
import type firstApp from './messages/first/app.json'
import type firstHome from './messages/first/home.json'
import type firstShared from './messages/first/shared.json'
import type fixed from './messages/fixed.json'
import type group from './messages/group.json'
import type mall from './messages/mall.json'
import type membership from './messages/membership.json'
import type orders from './messages/orders.json'
import type restaurant from './messages/restaurant.json'
import type shared from './messages/shared.json'
import type titles from './messages/titles.json'
import type wallet from './messages/wallet.json'

type Groups = typeof account
  & typeof addresses
  & typeof aftersale
  & typeof app
  & typeof booking
  & typeof campaigns
  & typeof cards
  & typeof checkout
  & typeof discovery
  & typeof fixed
  & typeof group
  & typeof mall
  & typeof membership
  & typeof orders
  & typeof restaurant
  & typeof shared
  & typeof titles
  & typeof wallet
  & typeof firstApp
  & typeof firstHome
  & typeof firstShared

type Keys<Form> = {
  [Group in keyof Groups & string]: {
    [Key in keyof Groups[Group] & string]: Groups[Group][Key] extends Form
      ? Group extends ''
        ? Key
        : `${Group}.${Key}`
      : never
  }[keyof Groups[Group] & string]
}[keyof Groups & string]

/** Keys of single texts. One that no message file has is a type error. */
export type MessageKey = Keys<string | string[]>
/** Keys of lists of texts. */
export type ListKey = Keys<string[][]>
