import { defineStore } from 'pinia'
import { usePlace } from '@/app/place'
import type { Picks } from './choice'
import type { BuffetCuisine, BuffetSet } from './services'

const dishesOf = ({ categoryList, restaurantId }: BuffetSet) =>
  [
    restaurantId,
    ...categoryList.map(({ categoryId, dishList, orderDishCount }) =>
      [categoryId, orderDishCount, ...dishList.map(({ dishThumbs }) => dishThumbs)].join('-'),
    ),
  ].join(' ')

/** Menus have no ids, and their names change with the language. So their dishes and their price tell them apart. */
export const idOfSet = (set: BuffetSet) => `${set.price} ${dishesOf(set)}`

/** Finds a menu among those that are offered now. Its price may have changed. */
export const findSet = (sets: BuffetSet[], set?: BuffetSet) =>
  set && (sets.find((each) => idOfSet(each) === idOfSet(set)) ?? sets.find((each) => dishesOf(each) === dishesOf(set)))

/** What the user has decided about their buffet, until it is ordered. */
export const useBuffet = defineStore('buffet', {
  state: () => ({
    /** Day and time, with a blank between. */
    deliveryTime: '',
    cuisine: undefined as BuffetCuisine | undefined,
    set: undefined as BuffetSet | undefined,
    /** Where the set is cooked. */
    countryCode: '',
    picks: {} as Picks,
    diners: 0,
  }),
  actions: {
    choose(set: BuffetSet, picks: Picks) {
      this.diners = findSet([set], this.set)
        ? Math.min(Math.max(this.diners, set.minDiners), set.maxDiners)
        : set.minDiners
      this.set = set
      this.countryCode = usePlace().countryCode
      this.picks = picks
    },
  },
  kept: {
    key: 'tmpBuffetOrder',
    isSound: ({ diners, picks, set }) => !set || (set.categoryList.length && diners >= 0 && Object.keys(picks)),
    asOne: true,
    inAllWindows: true,
  },
})
