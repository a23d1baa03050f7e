/*
 * Serves the deals to the phone: lists, search, labels, the details of a voucher and its use. Most
 * lists start from the deals in the phone's country, sorted by sales, and are then filtered, cut
 * into pages and put into words for the user. The state lies in world.deals, and only the verify
 * route changes it. Two routers with different base paths are joined at the end.
 */
import { type Context, Hono } from 'hono'
import type {
  applyVoucher,
  getDealLabels,
  getDeals,
  getPartnerDeals,
  getPopularSearches,
  getMemberVoucher,
  PartnerDeal,
  searchDeals,
  VoucherDetail,
} from '@/membership/deals/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import { type Bilingual, bothOf, plain } from '../../server/language.ts'
import { pageOf } from '../../server/pageOf.ts'
import { markersOf, queryOf, type Sent, textFor, userIdOf } from '../../server/request.ts'
import { timeIn } from '../../world/calendar.ts'
import { metresBetween } from '../../world/places.ts'
import type { World } from '../../world/world.ts'
import { type Deal, labelsOf, type Voucher } from './deals.ts'
import { listedDeal } from './listedDeal.ts'
import { keywords, rules } from './menu.ts'

/** The deals for members, and the use of their vouchers. */
export function dealServices(world: World) {
  /** The deals where the phone is, the most popular restaurants first. */
  const around = (c: Context) =>
    world.deals
      .of(markersOf(c).countryCode)
      .toSorted((one, other) => other.restaurant.record.monthSaleNumber! - one.restaurant.record.monthSaleNumber!)

  // The phone counts pages from 1 and pageOf from 0. The user is needed to mark the vouchers that
  // are used up.
  const pageFor = (c: Context, found: Deal[], pageNo: number, pageSize: number) =>
    pageOf(found, pageNo - 1, pageSize).map((deal) => listedDeal(world, deal, userIdOf(c, world)))

  // The names of the restaurant and of its vouchers are joined into one text, so a hit in any of
  // them is enough. Both sides go through plain to be compared in the same form.
  const matches = ({ restaurant, vouchers }: Deal, name: string) =>
    plain([restaurant.record.restaurantName, ...vouchers.map(({ name }) => name)].map(bothOf).join(' ')).includes(
      plain(name.trim()),
    )
  // No labels let every deal pass. Otherwise one match is enough, in either language: "1-for-1"
  // and "买一送一" find the same deals.
  const hasLabel = (deal: Deal, labels: string[]) =>
    !labels.length || labelsOf(deal).some((label) => Object.values(label).some((text) => labels.includes(text)))

  /** All labels of the deals, the most frequent first. */
  function labelsFor(c: Context) {
    // labelsOf names each label once for a deal, so the counts below are of deals and not of
    // vouchers. Restaurant 125 has two 1-for-1 vouchers but adds only one to that label.
    const labels = around(c)
      .flatMap(labelsOf)
      .map((label) => textFor(c, label))
    const countOf = (label: string) => labels.filter((each) => each === label).length
    // The sort is stable, so labels with the same count stay in the order of the most popular
    // restaurants.
    return [...new Set(labels)].toSorted((one, other) => countOf(other) - countOf(one))
  }

  // Fills in what the offer leaves out, so the phone gets days, hours and times for any voucher.
  function detailFor(c: Context, voucher: Voucher): Bilingual<VoucherDetail> {
    const userId = userIdOf(c, world)
    const { address, businessTimeDesc, contactNo, countryCode, restaurantName } = voucher.deal.restaurant.record
    const {
      days = { en: 'Every day', zh: '每天' },
      hours: [from, until] = ['00:00', '23:59'],
      label,
      name,
      times = 1,
    } = voucher
    // The code is made from the voucher and the user, so it is left out when there is no user. The
    // end date is the last day of the current year by the restaurant's calendar, and validDays is
    // sent beside it without changing it.
    return {
      image: voucher.deal.picture,
      label: label.zh,
      labelEn: label.en,
      description: name.zh,
      descriptionEn: name.en,
      vouchersName: name.zh,
      vouchersNameEn: name.en,
      vouchersCodeId: userId ? Number(world.deals.codeOf(voucher, userId)) : undefined,
      validateEndTime: `${timeIn(countryCode!, world.clock.now()).getUTCFullYear()}-12-31`,
      restaurantName: restaurantName.zh,
      restaurantNameEn: bothOf(restaurantName),
      restaurantAddress: address,
      restaurantPhone: contactNo,
      businessTimeDesc: textFor(c, businessTimeDesc).split(', '),
      useDays: days,
      useStartTime: from,
      useEndTime: until,
      availableTimes: times,
      useExpireDays: voucher.validDays,
      useRules: rules.zh,
      useRulesEn: rules.en,
      redazavExchange: label.en === '1-for-1' ? 'TRUE' : 'FALSE',
    }
  }

  const forUsers = forUsersOf(world)
  // The verify route has the id in its path, and the details have it in the query.
  const voucherIdOf = (c: Context) => Number(c.req.param('voucherId') ?? c.req.query('voucherId'))

  const lists = new Hono()
    .basePath('/zazoverevezur/member/card')
    .get('/getDineInDiscountVoucherList', (c) => {
      const { pageNo, pageSize } = queryOf<typeof getDeals>(c)
      // Kept whole because the count is of all deals, not of those on the page.
      const deals = around(c)
      return answer<typeof getDeals>(
        c,
        {
          dineInDiscountVoucherList: pageFor(c, deals, Number(pageNo), Number(pageSize)),
          dineInDiscountCount: deals.length,
        },
        { success: true },
      )
    })
    .post('/search', async (c) => {
      const { labels, name, pageNo, pageSize, sortByActivity, sortByDistance } =
        await c.req.json<Sent<typeof searchDeals>>()
      const here = markersOf(c)
      // filter makes a new array, so sorting and reversing it in place below leaves the deals
      // themselves alone. They arrive sorted by sales, which is why sortByActivity needs no sort
      // of its own.
      const found = around(c).filter((deal) => matches(deal, name) && hasLabel(deal, labels))
      // "desc" puts the best first: the most popular, and the nearest.
      if (sortByDistance)
        found.sort((one, other) => metresBetween(here, one.restaurant) - metresBetween(here, other.restaurant))
      // By now the best are first in either order, so "asc" only turns the list around, and just
      // once if both ask for it.
      if (sortByDistance === 'asc' || sortByActivity === 'asc') found.reverse()
      return answer<typeof searchDeals>(
        c,
        { dineInDiscountVoucherList: pageFor(c, found, pageNo, pageSize) },
        { success: true },
      )
    })
    .get('/:cardType/getVoucherLabelList', (c) => {
      // Without a name, the search text is empty.
      const { name = '' } = queryOf<typeof getDealLabels>(c)
      return answer<typeof getDealLabels>(
        c,
        labelsFor(c).filter((label) => plain(label).includes(plain(name.trim()))),
        { success: true },
      )
    })
    .get('/getMemberCardSearchKeywords', (c) =>
      answer<typeof getPopularSearches>(
        c,
        queryOf<typeof getPopularSearches>(c).type === 'label' ? labelsFor(c).slice(0, 6) : keywords,
        { success: true },
      ),
    )
    .get('/getDineInDiscountCardDetail', (c) =>
      answer<typeof getMemberVoucher>(c, detailFor(c, world.deals.insistVoucher(voucherIdOf(c))), { success: true }),
    )

  const uses = new Hono()
    .basePath('/divudodu/api/memberCard')
    .get(
      '/dineInDiscountVoucher/:voucherId/verify',
      forUsers((c, { info }) => {
        // A request that names no card means the plain membership.
        const { memberCardType = 'memberCard' } = queryOf<typeof applyVoucher>(c)
        const orderTransactionId = world.deals.use(info.userId, voucherIdOf(c), memberCardType)
        // Comes after the use is recorded, so a refused voucher pushes nothing to the user's
        // phone.
        world.sockets.push(info.userId)
        return answer<typeof applyVoucher>(c, { orderTransactionId }, { success: true })
      }),
    )
    .get('/:resId/getRedazavVoucherList', (c) => {
      const userId = userIdOf(c, world)
      // A restaurant without a deal answers with an empty list of vouchers. This route doesn't
      // insist on a user, unlike the one that uses a voucher.
      const deal = world.deals.at(Number(c.req.param('resId')))
      return answer<typeof getPartnerDeals>(
        c,
        {
          expireDate: `${timeIn(markersOf(c).countryCode, world.clock.now()).getUTCFullYear()}-12-31`,
          vouchers: (deal?.vouchers ?? []).map((voucher): PartnerDeal => ({
            id: voucher.id,
            vouchersName: voucher.name.zh,
            vouchersNameEn: voucher.name.en,
            replaceAmount: voucher.saves,
            couponType: 'MEMBER_CARD_REDAZAV',
            used: world.deals.isUsed(voucher, userId),
          })),
        },
        { success: true },
      )
    })

  // Both are mounted at the root because their base paths are already complete.
  return new Hono().route('/', lists).route('/', uses)
}
