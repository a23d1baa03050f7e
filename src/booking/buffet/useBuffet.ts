import { defineStore } from 'pinia'
import type { Picks } from './choice'
import type { BuffetCuisine, BuffetSet } from './services'

/** The buffet that the user puts together, from its time to its order. */
export const useBuffet = defineStore('buffet', {
  state: () => ({
    /** Day and time, with a blank between. */
    deliveryTime: '',
    cuisine: undefined as BuffetCuisine | undefined,
    set: undefined as BuffetSet | undefined,
    picks: {} as Picks,
    diners: 0,
  }),
  actions: {
    choose(set: BuffetSet, picks: Picks) {
      const isSame = this.set?.name === set.name && this.set.restaurantId === set.restaurantId
      this.diners = isSame ? Math.min(Math.max(this.diners, set.minDiners), set.maxDiners) : set.minDiners
      this.set = set
      this.picks = picks
    },
  },
  kept: {
    key: 'tmpBuffetOrder',
    isSound: ({ diners, picks, set }) => !set || (set.categoryList.length && diners >= 0 && Object.keys(picks)),
    asOne: true,
  },
})
