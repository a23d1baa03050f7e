import type { DeliveryType } from '@/checkout/time/services'
import { ways } from '../ways.ts'

interface Choice {
  /** Whose checkout the user is at. */
  restaurants: string
  day?: string
  time?: string
}

/** The times that users chose, so that their other phones know them. */
export function createTimeChoices() {
  const choices = new Map<string, Choice>()
  const keyOf = (userId: number, way: DeliveryType) => `${userId} ${way}`
  return {
    /** What was chosen at this checkout. Who comes from another one chooses anew. */
    at(userId: number, way: DeliveryType, restaurants: string) {
      const known = choices.get(keyOf(userId, way))
      const choice = known?.restaurants === restaurants ? known : { restaurants }
      choices.set(keyOf(userId, way), choice)
      return choice
    },
    save(userId: number, way: DeliveryType, chosen: string) {
      const choice = choices.get(keyOf(userId, way))
      const [day, time] = chosen.split(' ')
      if (choice) Object.assign(choice, { day, time })
    },
    forget(userId: number) {
      for (const { deliveryType } of Object.values(ways)) choices.delete(keyOf(userId, deliveryType))
    },
  }
}
