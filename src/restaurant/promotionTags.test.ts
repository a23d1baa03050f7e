import { expect, it } from 'vitest'
import type { Restaurant } from '@/app/shops'
import { setLocale } from '@/locale'
import { promotionTags } from './promotionTags'

const offers: Partial<Restaurant> = {
  saasDeliveryFeeSubsidy: { stepList: [{ name: '满30减3配送费', nameEn: '$3 off delivery' }] },
  promotions: [
    {
      promotion: 'first',
      content: [
        { name: '满30减5', nameEn: '$5 off' },
        { name: '送饮料', nameEn: '' },
      ],
    },
    { promotion: 'withoutTiers' },
    { promotion: 'second', content: [{ name: '新客立减3', nameEn: 'New user' }] },
  ],
}

it.each<[string, 'en' | 'zh-CN' | 'vn', Partial<Restaurant>, string[]]>([
  ['all offers in their order', 'zh-CN', offers, ['满30减3配送费', '满30减5', '送饮料', '新客立减3']],
  ['only those that have English words', 'en', offers, ['$3 off delivery', '$5 off', 'New user']],
  ['the English ones for Vietnamese readers', 'vn', offers, ['$3 off delivery', '$5 off', 'New user']],
  ['reserved tables', 'zh-CN', { reserveDiscount: 8.5, canReserve: 1 }, ['平台订座享8.5折优惠']],
  ['what reserved tables save', 'en', { reserveDiscount: 8.5, canReserve: 1 }, ['15% off when you book a table']],
  ["nothing of tables that can't be reserved", 'en', { reserveDiscount: 9, canReserve: 0 }, []],
])('the tags are %s (%s)', async (_, locale, restaurant, tags) => {
  await setLocale(locale)
  expect(promotionTags(restaurant)).toEqual(tags)
})
