import type { CartOption } from '@/app/carts'
import { ifSound } from '@/kit/device/storage'

interface ChosenGroup {
  itemType: string
  itemTypeEn?: string
  itemList?: (Omit<CartOption, 'itemCount' | 'itemType'> & { itemNameEn?: string })[]
}

/** The options that were chosen of something in a flash sale, group by group. */
export const chosenGroupsOf = ({ itemValue = '' }: { itemValue?: string }) =>
  ifSound<ChosenGroup[]>(() => JSON.parse(itemValue), Array.isArray) ?? []
