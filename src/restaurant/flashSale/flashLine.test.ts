import { expect, it } from 'vitest'
import { setLocale } from '@/locale'
import { flashLine } from './flashLine'
import type { BoughtItem } from './services'

const item = {
  productName: '担担面',
  productNameEn: 'Dandan noodles',
  shopName: '云山小馆',
  itemValue: JSON.stringify([
    { itemType: '辣度', itemTypeEn: 'Spice', itemList: [{ itemName: '微辣', itemNameEn: 'Mild' }] },
  ]),
} as BoughtItem

it.each([
  ['en', 'Dandan noodles', 'Spice', 'Mild'],
  ['zh-CN', '担担面', '辣度', '微辣'],
] as const)(
  'in %s, what was bought in a flash sale is in the cart as %s (%s: %s)',
  async (locale, dishName, itemType, itemName) => {
    await setLocale(locale)
    expect(flashLine(item)).toMatchObject({ dishName, restaurantName: '云山小馆', dishItems: [{ itemType, itemName }] })
  },
)
