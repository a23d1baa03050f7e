import type account from './messages/account.json'
import type booking from './messages/booking.json'
import type campaigns from './messages/campaigns.json'
import type checkout from './messages/checkout.json'
import type firstApp from './messages/first/app.json'
import type firstHome from './messages/first/home.json'
import type firstShared from './messages/first/shared.json'
import type group from './messages/group.json'
import type home from './messages/home.json'
import type mall from './messages/mall.json'
import type me from './messages/me.json'
import type membership from './messages/membership.json'
import type orders from './messages/orders.json'
import type restaurant from './messages/restaurant.json'
import type shared from './messages/shared.json'
import type wallet from './messages/wallet.json'

type Groups = typeof account
  & typeof booking
  & typeof campaigns
  & typeof checkout
  & typeof firstApp
  & typeof firstHome
  & typeof firstShared
  & typeof group
  & typeof home
  & typeof mall
  & typeof me
  & typeof membership
  & typeof orders
  & typeof restaurant
  & typeof shared
  & typeof wallet

type Keys<Form> = {
  [Group in keyof Groups & string]: {
    [Key in keyof Groups[Group] & string]: Groups[Group][Key] extends Form
      ? Group extends ''
        ? Key
        : `${Group}.${Key}`
      : never
  }[keyof Groups[Group] & string]
}[keyof Groups & string]

/** Keys of single texts. A key that is in no message file is a type error. */
export type MessageKey = Keys<string | (string | null)[]>
/** Keys of lists of texts. */
export type ListKey = Keys<string[][]>
