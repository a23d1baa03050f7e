/*
 * Takes applications from restaurants and riders, and signs riders up with a code. The
 * restaurants' routes form a Hono app of their own, because they share a base path, and are
 * mounted in the one returned. Forms pass insist before they are logged, and the log line is all
 * that is kept of them. Riders who sign up are remembered in a set that the sign-up route reads
 * and fills.
 */
import { Hono } from 'hono'
import type {
  applyAsRestaurant,
  applyAsRider,
  getPartnerCities,
  getPartnerCountries,
  registerRider,
} from '@/campaigns/partner/services'
import { answer } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import { queryOf, type Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'

/**
 * A city is a code, a Chinese and an English name, in that order. The city route reads them by
 * position, so new ones must keep to it.
 */
const countries = [
  {
    country_code: 'SG',
    country_name_cn: '新加坡',
    country_name_en: 'Singapore',
    cities: [['SIN', '新加坡', 'Singapore']],
  },
  {
    country_code: 'MY',
    country_name_cn: '马来西亚',
    country_name_en: 'Malaysia',
    cities: [
      ['KUL', '吉隆坡', 'Kuala Lumpur'],
      ['PEN', '槟城', 'Penang'],
    ],
  },
  {
    country_code: 'VN',
    country_name_cn: '越南',
    country_name_en: 'Vietnam',
    cities: [['SGN', '胡志明市', 'Ho Chi Minh City']],
  },
]

const texts = {
  incomplete: { en: 'Please fill in everything', zh: '请填写完整信息' },
  code: { en: "This code isn't right", zh: '验证码错误' },
  registered: { en: 'Welcome, you can ride now', zh: '注册成功，欢迎加入' },
  known: { en: 'There is a riders’ account with this number already', zh: '该手机号已注册骑手' },
}

/** Restaurants and riders that want to join. */
export function partnerServices(world: World) {
  // Mobile numbers exactly as they were sent. The set belongs to one call of partnerServices, so a
  // new demo starts with no riders.
  const riders = new Set<string>()

  const restaurants = new Hono()
    .basePath('/vavavuredirer/wxapi/restaurant')
    .get('/listAllCountry', (c) =>
      answer<typeof getPartnerCountries>(
        c,
        countries.map(({ cities, ...country }) => country),
      ),
    )
    .get('/listCityByCountry', (c) => {
      const { restaurantCountryCode } = queryOf<typeof getPartnerCities>(c)
      // An unknown country gives {}, whose missing cities default to an empty list, so the answer
      // is a list in that case too.
      const { cities = [] } = countries.find(({ country_code }) => country_code === restaurantCountryCode) ?? {}
      return answer<typeof getPartnerCities>(
        c,
        cities.map(([city_code = '', city_name_cn = '', city_name_en = '']) => ({
          city_code,
          city_name_cn,
          city_name_en,
        })),
      )
    })
    .post('/applyRestaurant', async (c) => {
      const application = await c.req.json<Sent<typeof applyAsRestaurant>>()
      // Exactly seven values must be truthy: with one of seven left as "" the count is 6 and the
      // form is incomplete. An eighth filled field would fail as well, so the number has to change
      // along with the form.
      insist(Object.values(application).filter(Boolean).length === 7, texts.incomplete)
      world.log(`${application.restaurantName} in ${application.city} wants to join`)
      return answer<typeof applyAsRestaurant>(c, null)
    })

  return new Hono()
    .route('/', restaurants)
    .get('/divudodu/wxapi/common/driver/apply', (c) => {
      const { driverContact, driverName } = queryOf<typeof applyAsRider>(c)
      insist(driverContact && driverName, texts.incomplete)
      world.log(`${driverName} wants to ride`)
      return answer<typeof applyAsRider>(c, null)
    })
    .post('/qorlogin/api/mobile/otp/login', async (c) => {
      const { mobile, otp } = await c.req.json<Sent<typeof registerRider>>()
      // Asked before the number is added below; afterwards a rider who has just signed up would
      // count as known.
      const isKnown = riders.has(mobile)
      // The code is tried for known numbers too, and undefined means that it didn't fit.
      const isProven = world.codes.use({ mobile }, otp) !== undefined
      if (isProven) riders.add(mobile)
      // Being known comes before the code: a known number gets that text whether its code is right
      // or wrong. A new number with a right code is welcomed with errorCode "0"; the other cases
      // give "1".
      const said = isKnown ? texts.known : isProven ? texts.registered : texts.code
      return answer<typeof registerRider>(c, {
        errorCode: isProven && !isKnown ? '0' : '1',
        errorMessage: said,
      })
    })
    .get('/guideVisit/', (c) => {
      const url = c.req.query('url') ?? ''
      return /^https?:/.test(url) ? c.redirect(url) : c.text('This link leads nowhere', 400)
    })
}
