/*
 * Loads the sections of a hub side by side and brings flash sales, restaurants and vouchers into
 * one shape. Each kind has a loader in `contentOf`, and `useHub` runs those of the user's country,
 * then drops the sections that came back empty. A failure stays within its section, and content
 * from an earlier load stands in for it where there is some.
 */
import { usePlace } from '@/app/place'
import { mapReply, type Reply } from '@/app/services/http'
import { useLoaded } from '@/components/list/useLoaded'
import type { RankedRestaurant } from '@/home/services'
import type { FlashOffer, SaleTimes } from '@/restaurant/flashSale/offer'
import { getVoucherOffers, type VoucherOffer } from '@/wallet/vouchers/services'
import { sectionsIn, type SectionKind } from './hubSections'
import { getCurrentSale, getPromotionRestaurants, type PromotionRestaurant, type PromotionType } from './services'

/** A section shows one of these. */
interface Content {
  sale?: { times: SaleTimes; offers: FlashOffer[] }
  restaurants?: RankedRestaurant[]
  vouchers?: VoucherOffer[]
}

export interface HubSection extends Content {
  kind: SectionKind
  /** Its content failed to load. */
  hasFailed?: true
}

/**
 * Turns a restaurant of the promotion service into the shape of the ranked lists: the first two
 * promotion names become its reason, as in "A · B", and dishes are cut to `dishCount` and renamed
 * field by field.
 */
const asRanked = (
  { activityLabel = [], dishs = [], distance, ...restaurant }: PromotionRestaurant,
  dishCount: number,
): RankedRestaurant => ({
  ...restaurant,
  // Here, 0 stands for a distance that isn't known.
  distance: Number(distance) ? distance : undefined,
  reason: activityLabel.slice(0, 2).join(' · '),
  dishs: dishs.slice(0, dishCount).map(({ dishPriceWithTax, productId, ...dish }) => ({
    ...dish,
    dishId: productId,
    dishPrice: dishPriceWithTax,
  })),
})

/**
 * Returns a loader rather than a reply, so nothing is requested until `useHub` calls it. It asks
 * for the first ten restaurants and no further page.
 */
const withPromotion =
  (promotionType: PromotionType, dishCount = 3) =>
  async () =>
    mapReply(await getPromotionRestaurants({ pageNum: 0, pageSize: 10, promotionType }), (found): Content => ({
      restaurants: found.map((restaurant) => asRanked(restaurant, dishCount)),
    }))

/** Asks for the content of each section. It may have nothing in it. */
const contentOf: Record<SectionKind, () => Promise<Reply<Content>>> = {
  flashSale: async () =>
    mapReply(await getCurrentSale(), (sale) => ({
      sale: {
        times: sale?.activity ?? { startTime: '', endTime: '' },
        offers: sale?.productList ?? [],
      },
    })),
  firstOrderDeduct: withPromotion('firstOrderDeduct', 2),
  reachAmountDeduct: withPromotion('reachAmountDeduct'),
  reachAmountDiscount: withPromotion('reachAmountDiscount'),
  vouchers: async () => mapReply(await getVoucherOffers(), (vouchers) => ({ vouchers })),
}

/**
 * A sale counts by its offers alone; its times don't keep an empty section on the page.
 */
const hasContent = ({ restaurants, sale, vouchers }: Content) =>
  Boolean(sale?.offers.length || restaurants?.length || vouchers?.length)

/** The sections that have something to show, and those that failed to load, unless all fail. */
export function useHub() {
  const hub = useLoaded(
    async () => {
      const sections = await Promise.all(
        sectionsIn(usePlace().countryCode).map(async (kind): Promise<HubSection> => {
          // `hub` is read below only after this wait, when the constant has surely been assigned,
          // even if `useLoaded` runs the loader at once.
          const reply = await contentOf[kind]()
          if (reply.ok) return { kind, ...reply.data }
          // Keeps what the last load showed for this kind. A section that was left out as empty
          // isn't found there, so it now appears as failed.
          return hub.data.value?.find((shown) => shown.kind === kind) ?? { kind, hasFailed: true }
        }),
      )
      // Sections kept from an earlier load have no `hasFailed`, so a reload in which every request
      // fails still succeeds with the old content.
      if (sections.every(({ hasFailed }) => hasFailed)) return { ok: false }
      return { ok: true, data: sections.filter((section) => section.hasFailed || hasContent(section)) }
    },
    { after: 'place', onReturn: true },
  )
  return hub
}
