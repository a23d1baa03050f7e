/*
 * Answers the app's requests for adverts, pop-ups, notices, new versions and daily red packets.
 * Most handlers ask here() for the advertising of the phone's country, then pass it through
 * advertFor or a builder of their own, which adds picture paths and links for that phone. The
 * world's advertising is read anew on each request, so a lever that changes the notice or the
 * version takes effect at once. Only the red packets change state: they note the day for each
 * user.
 */
import { type Context, Hono } from 'hono'
import type { AdBanner } from '@/app/ads'
import type { getFanGroups } from '@/home/fans/services'
import type {
  getLastVersion,
  getPromotion,
  getUrgentNotice,
  obtainRedPackets,
  PromotionBannerDetail,
} from '@/home/popups/services'
import type { getBanners, getCampaign, getFestivalCards, getStartupAds } from '@/home/services'
import type { getInvitations } from '@/membership/services'
import type { getBottomBanners, getSponsors } from '@/orders/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { insist } from '../../server/refusal.ts'
import { fullAddress, markersOf, queryOf, userIdOf } from '../../server/request.ts'
import { dayOf, isNewYearSeason, timeIn } from '../../world/calendar.ts'
import type { World } from '../../world/world.ts'
import type { Promotion } from './advert.ts'
import { advertFor, bilingualAdvertFor, wordsFor } from './advertFor.ts'
import { belowOrders } from './shared.ts'

const alreadyGiven = { en: "You already have today's red packets", zh: '今天的红包已经领过了' }
const nothingNow = { en: 'There is no promotion now', zh: '暂无活动' }
/**
 * Sent with whatever version is released, as a version has no texts of its own.
 */
const whatIsNew = {
  en: 'A new version is here.\n· The home tab opens twice as fast\n· Dishes can be shared with friends',
  zh: '新版本来啦\n· 首页打开快一倍\n· 菜品可以分享给好友',
}

/** Screen sizes, by the names that the app has for them. */
const screens = {
  iphone5: '320/568',
  iphoneX: '375/812',
  iphonePro: '390/844',
  iphoneProMax: '430/932',
  ipad: '768/1024',
}

/** Adverts, notices and offers. */
export function advertisingServices(world: World) {
  const forUsers = forUsersOf(world)
  /** The advertising for the phone's country. Phones that don't know theirs yet get Singapore's. */
  function here(c: Context) {
    // An empty code counts as unknown, too. A country without advertising gives undefined, which
    // each caller has to handle.
    const countryCode = markersOf(c).countryCode || 'SG'
    const usual = world.advertising.byCountry[countryCode]
    // The spread is shallow: a field in newYear replaces the usual one as a whole. A New Year list
    // that should keep the usual banners has to repeat them.
    return usual && isNewYearSeason(countryCode, world.clock.now()) ? { ...usual, ...usual.newYear } : usual
  }

  function posters(c: Context): Bilingual<AdBanner>[] {
    const poster = here(c)?.poster
    if (!poster) return []
    const pictures = Object.entries(screens).map(([screen, size]) => [
      screen,
      fullAddress(c, `/pictures/poster/${poster.look}/${size}/${wordsFor(c, poster)}`),
    ])
    // The field holds one text, so the addresses for all screen sizes travel as JSON, under the
    // app's names for the screens.
    const adImage = JSON.stringify(Object.fromEntries(pictures))
    return [{ adId: 1, adName: poster.title, adImage, adLink: poster.adLink }]
  }

  /** Users who never had a membership are offered one. */
  function promotionOf(c: Context) {
    const userId = userIdOf(c, world)
    const { membershipPromotion, promotion } = here(c) ?? {}
    // Falls back to the usual promotion for visitors, for users with any membership, past ones
    // included, and in countries without a membership offer.
    return (userId && !world.memberships.of(userId).length && membershipPromotion) || promotion
  }

  function restaurantOf(id: number) {
    // Each id in a promotion's list has to be in the catalogue.
    const { restaurantId, restaurantName, imgBrand, promotions = [] } = world.catalogue.byId(id)!.record
    // One promotion can have several contents: two with two and one contents give three texts.
    const promotionDesc = promotions.flatMap(({ content = [] }) =>
      content.map(({ name, nameEn }) => ({ en: nameEn, zh: name })),
    )
    return { restaurantId, restaurantName, imgBrand, promotionDesc }
  }

  const promotionFor = (c: Context, promotion: Promotion): Bilingual<PromotionBannerDetail> => {
    // The presence of restaurants decides both the type and the picture. Singapore's five ids give
    // a list below a heading, Malaysia's promotion a single picture. Even an empty list would
    // count as a list.
    const { picture, adLink, bannerStyle = '', restaurants } = promotion
    return {
      type: restaurants ? 'listRestaurant_popup' : 'imgBanner_popup',
      adLink,
      bannerStyle,
      bannerUrl: `advert/${restaurants ? 'heading' : 'popup'}/${picture}/${wordsFor(c, promotion)}`,
      restaurantList: restaurants?.map(restaurantOf),
    }
  }

  const orders = new Hono()
    .get('/common/ad/listStartupAd', (c) => answer<typeof getStartupAds>(c, posters(c)))
    .get('/common/adinfo', (c) => answer<typeof getBanners>(c, here(c)?.banners.map(advertFor(c, 'banner')) ?? []))
    .get('/seckill/common/adinfo', (c) => {
      // The index runs over the whole campaign, so ids stay distinct across both kinds of picture:
      // Malaysia's New Year has a large one with id 1 and small ones with 2 to 4.
      const list =
        here(c)?.campaign?.map((advert, index) =>
          advertFor(c, advert.adCode === '1' ? 'campaign' : 'small')(advert, index),
        ) ?? []
      return answer<typeof getCampaign>(c, { openFlag: list.length ? 'Y' : 'N', list })
    })
    .get('/common/ad/activityMothersDayAd', (c) =>
      answer<typeof getFestivalCards>(c, here(c)?.festivalCards?.map(advertFor(c, 'card')) ?? []),
    )
    .get('/common/ad/orderdetail', (c) => {
      const sponsors = here(c)?.sponsors ?? []
      // The name is taken out first, or advertFor would copy it into the banner. It then replaces
      // the title as adName.
      return answer<typeof getSponsors>(
        c,
        sponsors.map(({ name, ...advert }, index) => ({ ...advertFor(c, 'banner')(advert, index), adName: name })),
      )
    })
    .post('/common/ad/listInviteNewUserAd', (c) => {
      // Filtering comes before numbering: Singapore's invitation is banner 6 on the home tab but
      // has the id 1 here.
      const invitations = here(c)?.banners.filter(({ action }) => action === 'share') ?? []
      return answer<typeof getInvitations>(c, invitations.map(advertFor(c, 'banner')))
    })
    .get('/common/notification', (c) => {
      const { notice } = world.advertising
      return answer<typeof getUrgentNotice>(c, {
        notification: notice ?? '',
        notificationImage: notice ? 'resource/local/notice.png' : '',
      })
    })
    .get('/api/app/getLastVersion', (c) => {
      const { version } = world.advertising
      if (!version) return answer<typeof getLastVersion>(c, { updateType: '' })
      // Reads only the leading number, so "16.8.7" gives 16. A missing or unreadable version
      // counts as 0 and is offered 1.0.0.
      const installed = Number.parseInt(queryOf<typeof getLastVersion>(c).version ?? '', 10) || 0
      return answer<typeof getLastVersion>(c, {
        updateType: version.updateType,
        isForce: version.isForced ? 1 : '0',
        versionName: `${installed + 1}.0.0`,
        path: fullAddress(c, version.path ?? '/customer/'),
        updateLog: whatIsNew,
      })
    })

  const shops = new Hono()
    .get('/promotionActivity/getPromotionActivityBannerDetail', (c) => {
      const promotion = promotionOf(c)
      // Without a promotion the request is refused here, so promotionFor gets a real one.
      insist(promotion, nothingNow)
      return answer<typeof getPromotion>(c, promotionFor(c, promotion))
    })
    .get('/promotionActivity/banner/getBottomBannerDetail', (c) =>
      answer<typeof getBottomBanners>(
        c,
        queryOf<typeof getBottomBanners>(c).bannerType === 'page_me'
          ? (here(c)?.forOneself?.map(bilingualAdvertFor(c, 'banner')) ?? [])
          : [belowOrders].map(advertFor(c, 'banner')),
      ),
    )
    .get('/restaurantKOL/socialContact', (c) => {
      const { fanGroups } = here(c) ?? {}
      // The keys of about name the pictures: "kopi-table" leads to /pictures/group/kopi-table.
      return answer<typeof getFanGroups>(c, {
        activityDesc: fanGroups?.text ?? '',
        social: Object.entries(fanGroups?.about ?? {}).map(([name, about]) => ({
          channelUrl: fullAddress(c, `/pictures/group/${name}`),
          description: about,
        })),
      })
    })

  return new Hono()
    .route('/divudodu/wxapi/', orders)
    .route('/vavavuredirer/wxapi/', shops)
    .get(
      '/zazoverevezur/wxapi/promotion/redpackage/obtain/v2',
      forUsers((c, { info }) => {
        // The day changes at midnight in the phone's country, not on the server.
        const today = dayOf(timeIn(markersOf(c).countryCode, world.clock.now()))
        const { redPacketDays } = world.advertising
        // This check has to come before the two lines below, so that a refused request neither
        // notes a day nor claims anything.
        insist(redPacketDays.get(info.userId) !== today, alreadyGiven)
        // The day counts even if no packets come out. Each user has one entry, which the next day
        // overwrites.
        redPacketDays.set(info.userId, today)
        const redPackages = world.claims.welcome(info.userId)
        return answer<typeof obtainRedPackets>(c, {
          obtainVouchers: [],
          restaurantPromotionList: [],
          haveRedPackage: redPackages.length ? 1 : 0,
          redPackages,
        })
      }),
    )
}
