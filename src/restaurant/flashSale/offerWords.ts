import { money } from '@/app/money'
import { now } from '@/app/time/now'
import { localized, t } from '@/locale'
import { discountInWords, type FlashOffer, type OfferState } from './offer'
import { timeLeft } from './saleTimes'

/** What the card of an offer is told. */
export interface ShownOffer {
  offer: FlashOffer
  state: OfferState
  currency: string
  /** The country whose clocks the offer's times are written for. */
  countryCode?: string
  /** The card stands in the offer's own shop, so it can't lead there. */
  inShop?: boolean
}

const buttons = {
  upcoming: 'doubleEleven.upcoming',
  onSale: 'doubleEleven.buyNow',
  ended: 'doubleEleven.soldOut',
  soldOut: 'doubleEleven.soldOut',
} as const

/** What every card of an offer says. What doesn't hold for it is empty. */
export function offerWords({ offer, state, currency, countryCode, inShop }: ShownOffer) {
  const { minOrderAmount, validEndTime } = offer
  const usableFor = validEndTime && timeLeft(validEndTime, now(), countryCode)
  return {
    name: localized(offer, 'productName'),
    label: discountInWords(offer),
    condition: minOrderAmount
      ? t(inShop ? 'flashSale.least' : 'flashSale.leastToDeliver', { least: money(minOrderAmount, currency) })
      : '',
    usable: usableFor ? t('flashSale.usable', { time: t(...usableFor) }) : '',
    atCounter: offer.useType === 'offline' ? t('doubleEleven.TermsofUse') : '',
    button: t(buttons[state]),
  }
}
