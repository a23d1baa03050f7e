/*
 * Checks how the offers of a restaurant are gathered from its several fields, and which amount a
 * first order saves. Both tests build on one restaurant whose fields overlap on purpose.
 */
import { expect, it } from 'vitest'
import type { ListedRestaurant, PromotionTier } from '@/app/shops'
import { setLocale } from '@/locale'
import { firstOrderDeductOf, offersOf } from './offers'

/**
 * The two names differ, so a result in the wrong language can't pass.
 */
const tier = (type: PromotionTier['type'], name: string, deductAmount?: number): PromotionTier => ({
  type,
  name,
  nameEn: `${name} in English`,
  minTarget: 0,
  deductAmount,
})

/**
 * `满30减5` is both a tier and a tag in `promotions`, and there are two tiers for first orders.
 */
const restaurant: ListedRestaurant = {
  restaurantId: 1,
  restaurantName: 'Blue Door',
  promotion: {
    type: 'firstOrderReachAmountDeduct',
    desc: '',
    content: [
      tier('reachAmountDeduct', '满30减5', 5),
      tier('firstOrderDeduct', '首单减3', 3),
      tier('firstOrderDeduct', '首单减4', 4),
      tier('reachAmountDiscount', '满50打9折'),
      tier('reachAmountDeductDeliveryFee', '满30减运费', 2),
    ],
  },
  selfPickupLabel: '自取9折',
  manualPromotionDesc: '送饮料，送米饭',
  promotions: [
    {
      promotion: 'reachAmountDeduct',
      content: [
        { name: '满30减5', nameEn: '' },
        { name: '送纸巾', nameEn: '' },
      ],
    },
  ],
}

// The tier for delivery fees is left out, as `offersOf` doesn't ask for that type. The manual text
// is split at its full-width comma into two offers.
it('lists each offer once, those for new users first', async () => {
  await setLocale('zh-CN')
  expect(offersOf(restaurant)).toEqual({
    offers: ['首单减3', '首单减4', '自取9折', '满50打9折', '满30减5', '送饮料', '送米饭', '送纸巾'],
    hasForNewUsers: true,
  })
  // Missing fields become empty strings on the way, which must not be listed as offers.
  expect(offersOf({ restaurantId: 1, restaurantName: 'Plain' })).toEqual({ offers: [], hasForNewUsers: false })
})

// The first tier for first orders wins, so 3 and not 4. If the promotion itself is of that type,
// its first tier counts whatever the tier's own type, hence 6. An amount of 0 is no saving.
it.each<[number | undefined, ListedRestaurant['promotion']]>([
  [3, restaurant.promotion],
  [6, { type: 'firstOrderDeduct', desc: '', content: [tier('reachAmountDeduct', '', 6)] }],
  [undefined, { type: 'firstOrderDeduct', desc: '', content: [tier('firstOrderDeduct', '', 0)] }],
  [undefined, { type: 'reachAmountDeduct', desc: '', content: [tier('reachAmountDeduct', '', 6)] }],
  [undefined, undefined],
])('a first order saves %s', (saved, promotion) => {
  expect(firstOrderDeductOf({ ...restaurant, promotion })).toBe(saved)
})
