import type { Purchase } from '@/app/orders'
import { ifSound } from '@/kit/device/storage'

interface OptionGroup { itemList?: { itemName: string }[] }

/** The names of what was chosen of a thing in a flash sale, group by group. */
export function optionsOf({ itemValue }: Pick<Purchase, 'itemValue'>) {
  const groups = itemValue && ifSound<OptionGroup[]>(() => JSON.parse(itemValue), Array.isArray)
  return (groups || []).flatMap(({ itemList = [] }) => itemList.map(({ itemName }) => itemName))
}
