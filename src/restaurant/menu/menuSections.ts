import { t } from '@/locale'
import type { Dish, MenuEntry } from '../services'

/** A category of the menu that has dishes. */
export interface MenuSection {
  name: string
  dishes: Dish[]
}

export const sectionsOf = (menu: MenuEntry[]): MenuSection[] =>
  menu.flatMap(({ category, dishList }) =>
    category && dishList?.length
      ? [{ name: category.categoryName?.trim() || t('fixed.dishes'), dishes: dishList }]
      : [],
  )

/** The index of the section with a dish, or -1. */
export const sectionIndexOf = (sections: MenuSection[], dishId: number) =>
  sections.findIndex(({ dishes }) => dishes.some((dish) => dish.dishId === dishId))
