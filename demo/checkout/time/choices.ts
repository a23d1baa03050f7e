import type { DeliveryType } from '@/checkout/time/services'

interface Choice {
  /** Where the user was ordering. */
  restaurants: string
  day?: string
  time?: string
}

/** What users chose at the checkout that they were at last, so that their other phones know it too. */
export function createTimeChoices() {
  const choices = new Map<string, Choice>()
  return {
    /** What was chosen for an order from these restaurants. Those who order elsewhere choose anew. */
    of(userId: number, way: DeliveryType, restaurants: string): Choice {
      const key = `${userId} ${way}`
      const known = choices.get(key)
      const choice = known?.restaurants === restaurants ? known : { restaurants }
      choices.set(key, choice)
      return choice
    },
    save(userId: number, way: DeliveryType, chosen: string) {
      const [day, time] = chosen.split(' ')
      const choice = choices.get(`${userId} ${way}`)
      if (choice) Object.assign(choice, { day, time })
    },
    forget(userId: number) {
      for (const way of ['DELIVERY_TO_HOME', 'SELF_PICKUP']) choices.delete(`${userId} ${way}`)
    },
  }
}
