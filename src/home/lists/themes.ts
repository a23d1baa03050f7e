import type { MessageKey } from '@/locale'
import type { ThemeQuery } from '../routes'
import type { Wanted } from '../services'
import { allPromotions, type PromotionType } from './promotions'

/** What makes a list of restaurants. */
export interface Theme {
  title?: MessageKey
  /** What all restaurants in it have. */
  always?: Wanted
  /** By which they can be chosen. */
  promotions: PromotionType[]
  /** The one that is chosen at first. */
  promotion?: PromotionType
  /** They can be chosen by cuisine, and searched. */
  hasCuisines?: true
  /** Who has ordered before reads that it isn't for him. */
  hasRules?: true
}

export const allRestaurants: Theme = {
  title: 'rest.page.all',
  promotions: allPromotions,
  hasCuisines: true,
  always: { havePromotions: 'N' },
}

const anyTheme: Theme = { promotions: ['all', ...allPromotions.slice(0, 5)] }

/** By the names that icons have for them, misspelt ones too, and banners, which have no icon. */
const themes: [names: string[], Theme][] = [
  [
    ['新客立减', '1st order %'],
    {
      title: 'lists.firstOrder',
      promotions: [],
      hasRules: true,
      always: { promotionType: 'firstOrderDeduct' },
    },
  ],
  [
    ['自取优惠', 'Slef PickUp'],
    {
      title: 'rest.promo.inviteDiscount',
      promotions: [],
      always: { promotionType: 'inviteDiscount' },
    },
  ],
  [
    ['新店上线', 'New Restaurants', 'Nhà hàng mới', 'newRestaurant'],
    {
      ...anyTheme,
      title: 'rest.page.news',
      always: { newRestaurant: 'Y' },
    },
  ],
]

/** The theme that a link names. Some links name it twice. */
export function themeOf({ icon, category = '' }: ThemeQuery): Theme {
  const [name] = (icon ?? category).split(',')
  const known = themes.find(([names]) => names.includes(name!))?.[1]
  if (known) return known
  if (category === 'inviteDiscount') return { ...anyTheme, title: 'rest.promo.inviteDiscount', promotion: category }
  return anyTheme
}
