/*
 * Answers the home tab's calls for posters, adverts, promotions, notices, red packets and new
 * versions from what the world holds. The country in the `markers` header picks much of the
 * content, and the phone's language picks the words. Pictures aren't made here: their addresses
 * carry the words in path and query. The only change that a handler here makes to the world is to
 * note the day of a user's red packets. Three routers, one for each path prefix, are joined at the
 * end.
 */
import { type Context, Hono } from 'hono'
import type { AdBanner } from '@/app/ads'
import type { AppUpdateInfo, PromotionBannerDetail } from '@/home/services'
import { ok, refused } from '../reply.ts'
import { forUsersOf, markersOf, textFor, userOf } from '../request.ts'
import type { Advert, Promotion } from '../world/advertising.ts'
import { inLocale } from '../world/catalogue/inLocale.ts'
import type { World } from '../world/world.ts'

const hadThemToday = { en: 'You already have today\'s red packets', zh: '今天的红包已经领过了' }
const whatIsNew = {
  en: 'A new version is here.\n· The home tab opens twice as fast\n· Dishes can be shared with friends',
  zh: '新版本来啦\n· 首页打开快一倍\n· 菜品可以分享给好友',
}
const nothingNow = { en: 'There is no promotion now', zh: '暂无活动' }

/** Where the card for free deliveries is on sale. */
const withFoodieCard = ['SG', 'MY']

/** Phones by the width that they have at least. */
const screens = {
  iphone5: '320/568', iphoneX: '375/812', iphonePro: '390/844', iphoneProMax: '430/932', ipad: '768/1024',
}

/**
 * What adverts, the poster and promotions have in common, so that `wordsFor` can serve all three.
 */
type Written = Pick<Advert, 'title' | 'text'>

/** The end of a picture's path: what it says, in the language that the phone reads. */
const wordsFor = (c: Context, { title, text }: Written) =>
  encodeURIComponent(textFor(c.req, title)) + (text ? `?text=${encodeURIComponent(textFor(c.req, text))}` : '')

/**
 * Resolves against the address of the call, so the phone comes back to the host and port it
 * already reached.
 */
const absolute = (c: Context, path: string) => new URL(path, c.req.url).href

/**
 * Takes the kind of picture first and gives a callback for `map`, whose index makes the ids: 1, 2
 * and so on, starting anew in each list. The fields taken out by name don't reach the phone as
 * they are; the rest is passed on.
 */
const advertFor = (c: Context, kind: string) =>
  ({ picture, title, text, adLink, video, ...more }: Advert, index: number): AdBanner => {
    const link = typeof adLink === 'string' ? adLink : textFor(c.req, adLink)
    return {
      ...more,
      adId: index + 1,
      adName: textFor(c.req, title),
      adImage: `advert/${kind}/${picture}/${wordsFor(c, { title, text })}`,
      adLink: link.endsWith('.html') ? absolute(c, link) : link,
      ...(video && { src: absolute(c, `/pictures/videos/${video}.mp4`) }),
    }
  }

/** What the operator offers and tells on the home tab. */
export function advertising(world: World) {
  const forUsers = forUsersOf(world)
  /** Phones that don't know yet where they are get what Singapore gets. */
  const here = (c: Context) => world.advertising.byCountry[markersOf(c.req).countryCode || 'SG']

  function posters(c: Context) {
    const poster = here(c)?.poster
    if (!poster) return []
    const pictures = Object.entries(screens).map(([screen, size]) =>
      [screen, absolute(c, `/pictures/poster/${size}/${wordsFor(c, poster)}`)])
    // `adImage` holds one string, so the addresses for the screens are JSON within the JSON of the
    // answer.
    const adImage = JSON.stringify(Object.fromEntries(pictures))
    return [{ adId: 1, adName: textFor(c.req, poster.title), adImage, adLink: poster.adLink }]
  }

  /** A membership is offered to those who never had one. */
  function promotionOf(c: Context): Promotion | undefined {
    const user = userOf(c.req, world)
    const { membershipPromotion, promotion } = here(c) ?? {}
    // `&&` binds closer than `||`: visitors, users with a card sale and countries without a
    // membership promotion get the usual one, which may be missing too.
    return user && !world.cardSales.has(user.info.userId) && membershipPromotion || promotion
  }

  function promotionFor(c: Context, promotion: Promotion): PromotionBannerDetail {
    const { picture, adLink, bannerStyle = '', restaurants, ...written } = promotion
    const locale = c.req.header('locale') ?? ''
    const restaurantList = restaurants?.map((id) => {
      // Used without a check, so a promotion may only name restaurants that the catalogue has.
      const { record } = world.catalogue.byId(id)!
      const { restaurantId, restaurantName, imgBrand, promotion, promotions = [] } = inLocale(record, locale)
      // A single promotion goes before the list; without it, the deals of the whole list are
      // joined.
      const deals = promotion?.content ?? promotions.flatMap(({ content }) => content)
      const promotionDesc = deals.map(({ name, nameEn }) => textFor(c.req, { en: nameEn, zh: name }))
      return { restaurantId, restaurantName, imgBrand, promotionDesc }
    })
    return {
      type: restaurants ? 'listRestaurant_popup' : 'imgBanner_popup',
      adLink,
      bannerStyle,
      bannerUrl: `advert/${restaurants ? 'heading' : 'popup'}/${picture}/${wordsFor(c, written)}`,
      restaurantList,
    }
  }

  const orders = new Hono()
    .get('/common/ad/listStartupAd', (c) => c.json(ok(posters(c))))
    .get('/common/adinfo', (c) => c.json(ok(here(c)?.banners.map(advertFor(c, 'banner')) ?? [])))
    .get('/seckill/common/adinfo', (c) => {
      // The index is passed on by hand, because the kind of picture depends on the advert:
      // `campaign` for code '1', `small` for others.
      const list = here(c)?.campaign.map((advert, index) =>
        advertFor(c, advert.adCode === '1' ? 'campaign' : 'small')(advert, index)) ?? []
      return c.json(ok({ openFlag: list.length ? 'Y' : 'N', list }))
    })
    .get('/common/ad/activityMothersDayAd', (c) => c.json(ok(here(c)?.festivalCards.map(advertFor(c, 'card')) ?? [])))
    .get('/common/notification', (c) => {
      const { notice } = world.advertising
      return c.json(ok({
        notification: notice ? textFor(c.req, notice) : '',
        notificationImage: notice ? 'resource/local/notice.png' : '',
      }))
    })
    .get('/order/user/is/in/group/order', forUsers((c, { info }) => {
      // The first user of a group order is answered as the one who invited. Without an order the
      // data is an empty object, not a refusal.
      const order = world.groupOrders.find(({ userIds }) => userIds.includes(info.userId))
      return c.json(ok(order ? { inviteUserId: order.userIds[0], orderTransactionId: order.orderTransactionId } : {}))
    }))
    .get('/api/app/getLastVersion', (c) => {
      // `parseInt` stops at the first dot, so 16.8.7 leads to 17.0.0. A missing or unreadable
      // version counts as 0 and leads to 1.0.0.
      const { version } = world.advertising
      return c.json(ok<AppUpdateInfo>(version
        ? {
          updateType: version.updateType,
          isForce: version.isForced ? 1 : 0,
          versionName: `${(Number.parseInt(c.req.query('version') ?? '', 10) || 0) + 1}.0.0`,
          path: absolute(c, '/customer/'),
          updateLog: textFor(c.req, whatIsNew),
        }
        : { updateType: '' }))
    })

  const market = new Hono()
    .get('/activity/deliveryfee/monthly/card/check', (c) =>
      c.json(ok({ haveMonthlyCardV1: withFoodieCard.includes(markersOf(c.req).countryCode) })))
    .get('/promotion/redpackage/obtain/v2', forUsers((c, { info }) => {
      // Days change at midnight in Singapore for users in other countries too. The world's clock
      // is read, so that moving it brings the next day.
      const today = new Date(world.clock.now()).toLocaleDateString('en', { timeZone: 'Asia/Singapore' })
      const { redPacketDays } = world.advertising
      if (redPacketDays.get(info.userId) === today) return c.json(refused(textFor(c.req, hadThemToday)))
      redPacketDays.set(info.userId, today)
      return c.json(ok({ obtainVouchers: [], restaurantPromotionList: [], redPackages: [] }))
    }))

  const shops = new Hono()
    .get('/promotionActivity/getPromotionActivityBannerDetail', (c) => {
      const promotion = promotionOf(c)
      return c.json(promotion ? ok(promotionFor(c, promotion)) : refused(textFor(c.req, nothingNow)))
    })
    .get('/restaurantKOL/socialContact', (c) => {
      const { fanGroups } = here(c) ?? {}
      return c.json(ok({
        activityDesc: fanGroups ? textFor(c.req, fanGroups.text) : '',
        social: fanGroups?.names.map((name) => ({ channelUrl: absolute(c, `/pictures/group/${name}`) })) ?? [],
      }))
    })

  return new Hono()
    .route('/divudodu/wxapi/', orders)
    .route('/zazoverevezur/wxapi/', market)
    .route('/vavavuredirer/wxapi/', shops)
    .get('/divudodu/getGroupOrCombineConfig', (c) => {
      const { city } = markersOf(c.req)
      // The check for an empty city is needed, as `includes('')` is true for any text.
      const group = city !== '' && (world.countries.activeGroupWidget ?? '').includes(city)
      const combine = world.catalogue.all.some(({ areaId, record }) => areaId && record.city === city)
      return c.json({ ...ok({ group, combine }), success: 'success' })
    })
}
