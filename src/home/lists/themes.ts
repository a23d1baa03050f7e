import type { MessageKey } from '@/locale'
import type { ThemeQuery } from '../routes'
import type { RestaurantCriteria } from '../services'
import { allPromotions, type PromotionType } from './promotions'

/** Describes a list of restaurants. */
interface Theme {
  title?: MessageKey
  /** Criteria that the user can't change. */
  always?: RestaurantCriteria
  /** The promotions that the user can filter by. */
  promotions: PromotionType[]
  /** The promotion that is chosen at first. */
  promotion?: PromotionType
  /** The page has a strip of cuisines and a search box. */
  hasCuisines?: true
  /** The page explains that only new users get the offer. */
  hasRules?: true
}

export const allRestaurants: Theme = {
  title: 'rest.page.all',
  promotions: allPromotions,
  hasCuisines: true,
  always: { havePromotions: 'N' },
}

const anyTheme: Theme = { promotions: ['all', ...allPromotions.slice(0, 5)] }

/** Themes by the names that icons and banners use, including a misspelt one. */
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
  const theme = themes.find(([names]) => names.includes(name!))?.[1]
  if (theme) return theme
  if (category === 'inviteDiscount') return { ...anyTheme, title: 'rest.promo.inviteDiscount', promotion: category }
  return anyTheme
}
