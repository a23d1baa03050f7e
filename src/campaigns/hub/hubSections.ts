import { allRestaurantsPage } from '@/home/routes'
import { open } from '@/kit/pages'
import type { MessageKey } from '@/locale'
import { vouchersPage } from '@/wallet/routes'
import { flashSalePage } from '../routes'

interface Section {
  title: MessageKey
  /** What it promises, in a few words. */
  promise: MessageKey
  /** The name of its picture. */
  icon: string
  /** The text of the button that opens all of it. */
  more: MessageKey
  openAll: () => unknown
}

/** Everything that a hub can show. */
export const sectionKinds = {
  flashSale: {
    title: 'doubleEleven.flashSales',
    promise: 'doubleEleven.lowAs',
    icon: 'sales',
    more: 'doubleEleven.moreFlashSales',
    openAll: () => open(flashSalePage),
  },
  firstOrderDeduct: {
    title: 'doubleEleven.timeDeals',
    promise: 'doubleEleven.upAs20',
    icon: 'firstOrder',
    more: 'doubleEleven.MoreTimeDeals',
    openAll: () => open(allRestaurantsPage, { activityIndex: 0 }),
  },
  reachAmountDeduct: {
    title: 'doubleEleven.superDiscount',
    promise: 'doubleEleven.moreRebate',
    icon: 'reachAmountDeduct',
    more: 'doubleEleven.MoreDeals',
    openAll: () => open(allRestaurantsPage, { activityIndex: 1 }),
  },
  vouchers: {
    title: 'doubleEleven.voucherTitle',
    promise: 'doubleEleven.voucherDesc',
    icon: 'voucher',
    more: 'doubleEleven.MoreDeals',
    openAll: () => open(vouchersPage),
  },
  reachAmountDiscount: {
    title: 'doubleEleven.dis1',
    promise: 'doubleEleven.dis2',
    icon: 'reachAmountDiscount',
    more: 'doubleEleven.moreDiscount',
    openAll: () => open(allRestaurantsPage, { activityIndex: 2 }),
  },
} satisfies Record<string, Section>

export type SectionKind = keyof typeof sectionKinds

/** The sections of a country, in their order. */
export const sectionsIn = (countryCode: string): SectionKind[] =>
  countryCode === 'MY'
    ? ['flashSale', 'reachAmountDeduct', 'reachAmountDiscount']
    : ['flashSale', 'firstOrderDeduct', 'reachAmountDeduct', 'vouchers']

/** What a section promises. The lowest price in flash sales differs in Malaysia. */
export const promiseOf = (kind: SectionKind, countryCode: string): MessageKey =>
  kind === 'flashSale' && countryCode === 'MY' ? 'doubleEleven.lowAs_my' : sectionKinds[kind].promise
