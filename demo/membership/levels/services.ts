/*
 * Answers the requests about member levels: the list of levels, SVIP, the monthly vouchers, and
 * promotions for members. The handlers keep no state themselves. They read the country from the
 * request, take the user from `forUsers`, and leave the rules to `world.svip` and
 * `world.monthlyVouchers`, which throw when they refuse. Where the app expects a result with a
 * message, `attempt` catches that refusal; elsewhere it ends the request.
 */
import { Hono } from 'hono'
import type {
  buySvip,
  cancelSvipRenewal,
  claimVoucher,
  getCampaignStatus,
  getMemberBanners,
  getMemberLevels,
  getMemberPromotions,
  getMonthlyVouchers,
  getSvipOffer,
} from '@/membership/levels/services'
import { levelOf, levels } from '../../account/levels.ts'
import type { User } from '../../account/users.ts'
import { advertFor } from '../../home/advertising/advertFor.ts'
import { shopCardOf } from '../../mall/home/cards.ts'
import { answer, forUsersOf } from '../../server/answer.ts'
import { attempt, insist } from '../../server/refusal.ts'
import { markersOf, queryOf } from '../../server/request.ts'
import { restaurantsAround } from '../../world/catalogue/around.ts'
import { listedOf, restricted, sorted } from '../../world/catalogue/listing.ts'
import type { World } from '../../world/world.ts'
import { descriptions } from './descriptions.ts'
import { svipPriceIn } from './svip.ts'

const notRenewed = { en: "Your SVIP doesn't renew itself", zh: '您没有预定SVIP' }

const forFriends = {
  picture: 'friends',
  title: { en: 'Bring a friend to dinner', zh: '带上朋友来吃饭' },
  text: { en: 'A voucher for each friend who joins', zh: '每邀一位好友，送你一张券' },
  adLink: '/child/pages/vip/share2',
} as const

/** Members' levels, and what they get. */
export function services(world: World) {
  const forUsers = forUsersOf(world)
  // Worked out for each request instead of being kept, so a level that has just been bought or has
  // ended counts at once.
  const numberOf = (user: User) => levelOf(user, world).memberLevel

  // Names and descriptions are paired by index, so `descriptions` needs an entry for each of
  // `levels`, in the same order; the `!` would hide a gap from the type checker. The SVIP offer
  // takes the last description, so the highest level has to stay at the end.
  const ofMembers = new Hono()
    .get('/memberlevel/list', (c) =>
      answer<typeof getMemberLevels>(
        c,
        levels.map(({ name }, i) => ({ memberLevelName: name, memberDesc: descriptions[i]! })),
      ),
    )
    .get('/svip/info', (c) =>
      answer<typeof getSvipOffer>(c, {
        pointValue: svipPriceIn(markersOf(c).countryCode),
        memberDesc: descriptions.at(-1)!,
      }),
    )
    .get(
      '/svip/buy',
      forUsers((c, { info }) => {
        // The country is where the request comes from. If the user has no wallet there, the
        // refusal is the same as for too little money. The month bought here doesn't renew itself,
        // as `renews` is left out.
        const { why } = attempt(() => world.svip.buy(info.userId, markersOf(c).countryCode))
        // `success` is the text `'true'` or `'false'` here, whereas claiming a voucher answers a
        // real boolean.
        return answer<typeof buySvip>(c, { success: String(!why), message: why })
      }),
    )
    .get(
      '/cancel/continuous/booking',
      forUsers((c, { info }) => {
        // Without `attempt`, a refusal leaves the handler, and the user gets an answer with code
        // `'0'` instead of `null` data.
        insist(world.svip.cancelRenewal(info.userId), notRenewed)
        return answer<typeof cancelSvipRenewal>(c, null)
      }),
    )

  const vouchers = new Hono()
    .get(
      '/activity/member/voucher',
      forUsers((c, user) => {
        // They are money for the user's wallet, which can't be used abroad.
        const isAtHome = world.wallets.in(markersOf(c).countryCode, user.info.userId)
        // Abroad the list is empty, but `activity` is sent all the same.
        return answer<typeof getMonthlyVouchers>(c, {
          redPackages: isAtHome ? world.monthlyVouchers.for(user, numberOf(user)) : [],
          activity: { activityType: 'memberMonthly' },
        })
      }),
    )
    .get(
      '/onlinevoucher/claim',
      forUsers((c, user) => {
        const { voucherId } = queryOf<typeof claimVoucher>(c)
        // The id is text in the query, and offers are compared with `===`, so it must become a
        // number. A missing one becomes `NaN`, which matches no offer and is refused.
        const { why } = attempt(() => world.monthlyVouchers.claim(user, numberOf(user), Number(voucherId)))
        return answer<typeof claimVoucher>(c, { success: !why, message: why })
      }),
    )

  const promotions = new Hono()
    .get('/restaurant/shop/with/memberpromotion/1111', (c) => {
      const here = markersOf(c)
      const around = restaurantsAround(world.catalogue.all, here, world.clock.now())
      // Shops are chosen by country alone, while restaurants also depend on the place of the
      // request and the time.
      const shops = world.catalogue.mall.filter(
        ({ record }) => record.memberPromotion && record.countryCode === here.countryCode,
      )
      return answer<typeof getMemberPromotions>(c, {
        restaurantList: sorted(restricted(around, { promotionType: 'memberDiscount' })).map(listedOf),
        shopList: shops.map(shopCardOf),
      })
    })
    .get('/common/ad/member', (c) => answer<typeof getMemberBanners>(c, [advertFor(c, 'banner')(forFriends, 0)]))
    .get('/activity/getActivityStatus', (c) =>
      answer<typeof getCampaignStatus>(c, { activityStatus: markersOf(c).countryCode === 'SG' ? 'Y' : 'N' }),
    )

  return new Hono()
    .route('/divudodu/wxapi/member', ofMembers)
    .route('/zazoverevezur/wxapi', vouchers)
    .route('/vavavuredirer/wxapi', promotions)
}
