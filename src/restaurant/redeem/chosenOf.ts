import type { CartOption } from '@/app/carts'
import { ifSound } from '@/kit/device/storage'

interface Chosen {
  itemType: string
  itemList?: Omit<CartOption, 'itemCount' | 'itemType'>[]
}

/** What was chosen of a thing in a flash sale, group by group. */
export const chosenOf = ({ itemValue = '' }: { itemValue?: string }) =>
  ifSound<Chosen[]>(() => JSON.parse(itemValue), Array.isArray) ?? []
