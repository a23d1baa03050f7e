import type { DeliveryType } from '@/checkout/time/services'
import { ways } from '../ways.ts'

interface Choice {
  /** The restaurants of the checkout. */
  restaurants: string
  day?: string
  time?: string
}

/** The times that users chose. Their other phones show them, too. */
export function createTimeChoices() {
  const choices = new Map<string, Choice>()
  const keyOf = (userId: number, way: DeliveryType) => `${userId} ${way}`
  return {
    /** What the user chose at this checkout. Another checkout forgets it. */
    at(userId: number, way: DeliveryType, restaurants: string) {
      const last = choices.get(keyOf(userId, way))
      const choice = last?.restaurants === restaurants ? last : { restaurants }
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
