/*
 * Tests the advertising from the side of a phone: each test creates a demo, sends requests through
 * phoneOn and reads the answers. The first test collects the pictures and links from the home
 * tab's services and tries each one, so new adverts are covered without being listed here. The
 * others follow one offer or lever through its states, and their requests have to run in the order
 * written, because they change the demo's world or its clock.
 */
import { gzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import type { PageSpec } from '@/kit/pages'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { placeAt } from '../../world/places.ts'

/**
 * Loads the routes of each folder directly below src at once, so that the pages are known before
 * the tests are defined.
 */
const routes = import.meta.glob<Record<string, PageSpec>>('../../../src/*/routes.ts', { eager: true })
const pages = Object.values(routes).flatMap((pages) => Object.values(pages).map(({ path }) => `/${path}`))

const promotion = 'vavavuredirer/wxapi/promotionActivity/getPromotionActivityBannerDetail'
const redPackets = 'zazoverevezur/wxapi/promotion/redpackage/obtain/v2'

const [singapore, kualaLumpur, saigon] = ['18 Sago Street', '168 Jalan Bukit Bintang', '42 Nguyễn Huệ']

/** All pictures and links on the home tab and beside orders, apart from lists of restaurants and dishes. */
async function shownOn({ get, post }: ReturnType<typeof phoneOn>) {
  // This request names no bannerType, so the bottom banners are those below orders, not those of
  // the me tab.
  const answers = await Promise.all([
    get('divudodu/wxapi/common/ad/listStartupAd'),
    get('divudodu/wxapi/common/adinfo'),
    get('divudodu/wxapi/seckill/common/adinfo'),
    get('divudodu/wxapi/common/ad/activityMothersDayAd'),
    get('divudodu/wxapi/common/ad/orderdetail'),
    get(promotion),
    get('vavavuredirer/wxapi/promotionActivity/banner/getBottomBannerDetail'),
    get('zazoverevezur/firstPageCategory/getList'),
    post('vavavuredirer/api/restaurantCategory/getList'),
    post('vavavuredirer/api/restaurantLabel/getList'),
    get('vavavuredirer/wxapi/shop/goods/hot'),
  ])
  const records = recordsIn(answers)
  // Only absent fields drop out. Records of all kinds are searched alike, whatever service they
  // come from.
  const pictures = records.flatMap(({ adImage, image, cuisineImage, goodsThumbs, bannerUrl, imgBrand }) =>
    [adImage, image, cuisineImage, goodsThumbs, bannerUrl, imgBrand].filter((path) => path !== undefined),
  )
  // A poster's JSON holds full addresses, the other paths are relative to /images/. Links into
  // other mini programs can't be followed here, and adverts with an empty link lead nowhere on
  // purpose.
  return {
    // A poster has a picture for each size of screen.
    pictures: pictures.flatMap((path) =>
      path.startsWith('{') ? Object.values<string>(JSON.parse(path)) : `/images/${path}`,
    ),
    links: records.flatMap(({ action, adLink }) => (action === 'miniprogram' || !adLink ? [] : adLink)),
  }
}

/** All records in an answer, at any depth. */
const recordsIn = (data: unknown): Record<string, string | undefined>[] =>
  (typeof data === 'object' && data ? [data, ...Object.values(data).flatMap(recordsIn)] : []) as never

// Three streets with three rows each make nine cases. The January day is shortly before the Lunar
// New Year, the July day far from it.
test.each(
  [singapore, kualaLumpur, saigon].flatMap(
    (street) =>
      [
        [street, 'en', '2025-01-20'],
        [street, 'zh-CN', '2025-01-20'],
        [street, 'en', '2025-07-20'],
      ] as const,
  ),
)('At %s (%s) on %s every picture on the home tab exists, and every link works', async (at, locale, now) => {
  const demo = createDemo({ now })
  const { pictures, links } = await shownOn(phoneOn(demo, { at, locale }))
  const isLightPicture = async (address: string) => {
    const answer = await demo.fetch(address)
    // The limit counts compressed bytes, as a picture made of text shrinks a lot on its way.
    return answer.headers.get('content-type')!.startsWith('image/') && gzipSync(await answer.text()).length < 40_000
  }
  async function leadsSomewhere(link: string) {
    // Only complete addresses parse. Those on other hosts count as working without a request, so
    // the test needs no network.
    if (URL.canParse(link)) return new URL(link).hostname !== 'localhost' || (await demo.fetch(link)).ok
    // The lookahead keeps the slash: "/restaurant/pages/x?id=207" becomes the path "/pages/x" and
    // the query "id=207".
    const [path = '', query] = link.replace(/^\/restaurant(?=\/)/, '').split('?')
    const id = new URLSearchParams(query).get('id')
    const { countryCode, canOrder } = demo.world.catalogue.byId(Number(id))?.record ?? {}
    // A link to a restaurant needs more than an existing page: 207 passes in Kuala Lumpur only if
    // its record has that country and takes orders.
    return pages.includes(path) && (!id || (countryCode === placeAt(at).countryCode && canOrder === 'Y'))
  }
  const [seen, led] = await Promise.all([
    Promise.all(pictures.map(isLightPicture)),
    Promise.all(links.map(leadsSomewhere)),
  ])
  // Comparing the failures with an empty list makes the message name each broken address.
  expect(pictures.filter((_, i) => !seen[i])).toEqual([])
  expect(links.filter((_, i) => !led[i])).toEqual([])
})

test('A membership is offered to signed-in users who never had one', async () => {
  const demo = createDemo()
  const [visitor, arjun, linMei] = [undefined, '82345678', '91234567'].map((mobile) =>
    phoneOn(demo, { at: kualaLumpur, mobile }),
  )
  const offered = async (phone = visitor!) => (await phone.get(promotion)).data.adLink === '/user/pages/vip/index'
  const price = async (phone = visitor!) =>
    (await phone.get('zazoverevezur/member/card/getPriceInfo', { billCycle: 'monthly' })).data

  // The visitor has no user id and the third phone's user has had a membership, so only the second
  // is offered one.
  expect(await Promise.all([visitor, arjun, linMei].map(offered))).toEqual([false, true, false])
  expect(await price(arjun)).toMatchObject({ first: true, firstPrice: 1 })
  expect(await price(linMei)).toMatchObject({ first: false })
  // toMatchObject ignores additional fields, so the absence needs its own check.
  expect(await price(linMei)).not.toHaveProperty('firstPrice')
})

test('Users get their red packets once a day, visitors none', async () => {
  // This is 20:00 in Vietnam. An hour later it is still the same day there; three more hours reach
  // midnight, and the packets can be had again.
  const demo = createDemo({ now: '2025-01-07T21:00+08:00' })
  const thao = phoneOn(demo, { at: saigon, mobile: '912345678' })
  expect(await phoneOn(demo, { at: saigon }).get(redPackets)).toMatchObject({ code: '0' })
  expect(await thao.get(redPackets)).toMatchObject({ code: '1' })
  demo.world.clock.moveOn(60)
  expect(await thao.get(redPackets)).toMatchObject({ code: '0' })
  demo.world.clock.moveOn(180)
  expect(await thao.get(redPackets)).toMatchObject({ code: '1' })
})

test('Levers show an urgent notice and release a new version', async () => {
  const demo = createDemo()
  const { get, post } = phoneOn(demo, { locale: 'zh-CN' })
  const notice = async () => (await get('divudodu/wxapi/common/notification')).data.notification
  const version = async () => (await get('divudodu/wxapi/api/app/getLastVersion', { version: '16.8.7' })).data

  expect([await notice(), await version()]).toEqual([null, { updateType: null }])
  await post('demo/notice', { en: 'Heavy rain', zh: '大雨' })
  const path = 'https://example.com/app'
  await post('demo/version', { updateType: 'store', isForced: true, path })
  expect(await notice()).toBe('大雨')
  // The major version of 16.8.7 is 16, so the release is called 17.0.0.
  expect(await version()).toMatchObject({ updateType: 'store', isForce: 1, versionName: '17.0.0', path })
  // Empty bodies withdraw the notice and the version.
  await post('demo/notice', {})
  await post('demo/version', {})
  expect([await notice(), await version()]).toEqual([null, { updateType: null }])
})
