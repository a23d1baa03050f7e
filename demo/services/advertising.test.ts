/*
 * Checks through `demo.fetch` what phones in several countries and languages are offered on the
 * home tab. `phoneIn` opens a session and keeps its headers, and most of its methods unwrap the
 * answers down to the data. Unless a demo is passed in, a phone gets a world of its own, so two
 * phones share a clock and users only when they are given the same demo. Links are checked against
 * the app's own route files.
 */
import { gzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import type { AdBanner } from '@/app/ads'
import type { PromotionBannerDetail } from '@/home/services'
import type { PageSpec } from '@/kit/pages'
import { createDemo } from '../createDemo.ts'

/**
 * Loaded eagerly, so the paths can be collected without waiting. They get a leading slash, as the
 * links have one.
 */
const routes = import.meta.glob<Record<string, PageSpec>>('../../src/*/routes.ts', { eager: true })
const paths = Object.values(routes).flatMap((pages) => Object.values(pages).map(({ path }) => `/${path}`))

/** The services as a phone in a country meets them. */
function phoneIn(countryCode: string, { locale = 'en', demo = createDemo(), mobile = '' } = {}) {
  // Without a mobile number the session is opened for id 0, which stands for a visitor.
  const userId = mobile ? demo.world.users.byMobile(mobile)!.info.userId : 0
  const headers = {
    locale, markers: JSON.stringify({ countryCode }), accessToken: demo.world.sessions.open(userId),
  }
  const get = async (path: string) => (await demo.fetch(`/${path}`, { headers })).json()
  return {
    demo,
    get,
    // Kept apart from the other adverts, as its `adImage` is JSON with an address for each screen
    // and not a path.
    startupAds: async (): Promise<AdBanner[]> => (await get('divudodu/wxapi/common/ad/listStartupAd')).data,
    adverts: async (): Promise<AdBanner[]> => [
      ...(await get('divudodu/wxapi/common/adinfo')).data,
      ...(await get('divudodu/wxapi/seckill/common/adinfo?type=page_11')).data.list,
      ...(await get('divudodu/wxapi/common/ad/activityMothersDayAd')).data,
    ],
    promotion: async (): Promise<PromotionBannerDetail> =>
      (await get('vavavuredirer/wxapi/promotionActivity/getPromotionActivityBannerDetail')).data,
    // Answers the whole envelope, since its code tells whether the packets were given.
    redPackets: () => get('zazoverevezur/wxapi/promotion/redpackage/obtain/v2'),
  }
}

const everywhere = ['SG', 'MY', 'VN', 'ID'].flatMap((country) => [[country, 'en'], [country, 'zh-CN']] as const)

test.each(everywhere)('Adverts in %s (%s) can be seen, and lead to something that is there', async (country, locale) => {
  const { demo, startupAds, adverts, promotion } = phoneIn(country, { locale })
  const [poster] = await startupAds()
  const { bannerUrl, restaurantList = [], adLink } = await promotion()
  const all = await adverts()

  // These paths are relative to `/images/`, while the poster's pictures are full addresses
  // already.
  const stored = [...all.map(({ adImage }) => adImage), bannerUrl, ...restaurantList.map(({ imgBrand }) => imgBrand)]
  const pictures = [...stored.map((path) => `/images/${path}`), ...Object.values<string>(JSON.parse(poster!.adImage))]
  const isLightPicture = async (address: string) => {
    const answer = await demo.fetch(address)
    return answer.headers.get('content-type')!.startsWith('image/') && gzipSync(await answer.text()).length < 40_000
  }
  expect(await Promise.all(pictures.map(isLightPicture))).toEqual(pictures.map(() => true))

  // An empty link and a full address pass as they are. `/restaurant/pages/restaurant/index?id=5`
  // is looked up as `/pages/restaurant/index`, and restaurant 5 must be in the phone's country and
  // have `canOrder` 'Y'.
  const leadsSomewhere = (link: string) => {
    if (!link || URL.canParse(link)) return true
    const [path = '', query] = link.replace(/^\/restaurant(?=\/)/, '').split('?')
    const id = new URLSearchParams(query).get('id')
    const { countryCode, canOrder } = demo.world.catalogue.byId(Number(id))?.record ?? {}
    return paths.includes(path) && (!id || (countryCode === country && canOrder === 'Y'))
  }
  // Adverts that open a mini program are exempt from the link check only; their pictures were
  // checked above.
  const inTheApp = all.filter(({ action }) => action !== 'miniprogram')
  const links = [poster!.adLink, adLink, ...inTheApp.map((ad) => ad.adLink)]
  expect(links.filter((link) => !leadsSomewhere(link))).toEqual([])
})

test('A membership is offered to signed-in users who never had one', async () => {
  const membership = { adLink: '/user/pages/vip/index', type: 'imgBanner_popup' }
  const price = 'zazoverevezur/member/card/getPriceInfo?billCycle=monthly'
  const [visitor, arjun, linMei] = ['', '82345678', '91234567'].map((mobile) => phoneIn('MY', { mobile }))
  expect(await arjun!.promotion()).toMatchObject(membership)
  expect((await arjun!.get(price)).data).toMatchObject({ first: true, firstPrice: 1 })
  expect(await visitor!.promotion()).not.toMatchObject(membership)
  expect(await linMei!.promotion()).not.toMatchObject(membership)
  expect((await linMei!.get(price)).data).toEqual(expect.not.objectContaining({ firstPrice: expect.anything() }))
})

test('Users get their red packets once a day, visitors none', async () => {
  // From 21:00 in Singapore, 60 minutes lead to 22:00 on the same day; 180 more lead to 01:00 on
  // the next, when packets are given again.
  const demo = createDemo({ now: '2025-01-07T21:00+08:00' })
  const thao = phoneIn('VN', { demo, mobile: '912345678' })
  expect(await phoneIn('VN', { demo }).redPackets()).toMatchObject({ code: '0' })
  expect(await thao.redPackets()).toMatchObject({ code: '1' })
  demo.world.clock.moveOn(60)
  expect(await thao.redPackets()).toMatchObject({ code: '0' })
  demo.world.clock.moveOn(180)
  expect(await thao.redPackets()).toMatchObject({ code: '1' })
})

test('Levers put up an urgent notice and bring out a new version', async () => {
  const { demo, get } = phoneIn('SG', { locale: 'zh-CN' })
  const pull = (lever: string, body: object) =>
    demo.fetch(`/demo/${lever}`, { method: 'POST', body: JSON.stringify(body) })
  const notice = async () => (await get('divudodu/wxapi/common/notification')).data.notification
  const version = async () => (await get('divudodu/wxapi/api/app/getLastVersion?version=16.8.7')).data

  expect([await notice(), await version()]).toEqual(['', { updateType: '' }])
  await pull('notice', { en: 'Heavy rain', zh: '大雨' })
  await pull('version', { updateType: 'store', isForced: true })
  expect(await notice()).toBe('大雨')
  // The service raises the first number of the version that the phone sends: 16.8.7 becomes
  // 17.0.0.
  expect(await version()).toMatchObject({ updateType: 'store', isForce: 1, versionName: '17.0.0' })
  // An empty body takes the notice and the version back.
  await pull('notice', {})
  await pull('version', {})
  expect([await notice(), await version()]).toEqual(['', { updateType: '' }])
})
