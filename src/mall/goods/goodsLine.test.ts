import { expect, test } from 'vitest'
import type { MallGoods } from '../services'
import { deliveryCountry, goodsLine } from './goodsLine'

test.each([
  ['SG', undefined, 'SG'],
  ['SG', [], 'SG'],
  ['SG', ['Singapore', 'China'], 'SG'],
  ['SG', ['China'], 'CN'],
  ['SG', ['Malaysia'], ''],
  ['', ['CHINA'], 'CN'],
  ['MY', ['China'], 'MY'],
])('from a shop in "%s", goods for %j are delivered to "%s"', (countryCode, deliveryArea, country) => {
  expect(deliveryCountry({ deliveryArea }, countryCode)).toBe(country)
})

const tea: MallGoods = {
  goodsId: 7,
  goodsName: '乌龙',
  goodsNameEn: 'Oolong',
  goodsPrice: 18.8,
  goodsThumbs: 'tea.png',
  goodsStock: 9,
  goodsSpec: '125 g',
  goodsSpecsList: [],
  shopId: 100_003,
}
const [small, large] = [
  { specId: 71, specName: 'Small', goodsPrice: 18.8, goodsStock: 0 },
  { specId: 72, specName: 'Large', goodsPrice: 34.8, goodsStock: 4 },
]

test.each([
  ['as it is', tea, {}, { dishPrice: 18.8, specId: 7, dishExtra: '125 g', goodsStock: 9, dishCount: 1, categoryId: 1 }],
  [
    'in its only size',
    { ...tea, goodsSpecsList: [large!] },
    {},
    { dishPrice: 34.8, specId: 72, dishExtra: 'Large', goodsStock: 4 },
  ],
  [
    'in a chosen size, at the price with tax',
    { ...tea, goodsSpecsList: [large!, small!] },
    { spec: small, price: 20.49, count: 2 },
    { dishPrice: 20.49, specId: 71, dishExtra: 'Small', goodsStock: 0, dishCount: 2 },
  ],
  ['from a category', tea, { categoryId: 5 }, { categoryId: 5 }],
  ['from its own category', { ...tea, categoryIds: [3, 4] }, { categoryId: 5 }, { categoryId: 3 }],
])('goods are ordered %s', (_, goods, ordered, line) => {
  expect(goodsLine(goods, { shopName: 'Tea Ladder', deliveryArea: 'SG', ...ordered })).toMatchObject({
    type: 'goods',
    dishId: 7,
    restaurantId: 100_003,
    ...line,
  })
})
