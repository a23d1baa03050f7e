import { expect, test } from 'vitest'
import type { OrderDish } from '@/app/orders'
import type { MallGoods } from '../services'
import { goodsAgain } from './goodsAgain'

const soy = {
  goodsId: 1,
  goodsName: 'Soy sauce',
  goodsPrice: 7.8,
  goodsStock: 5,
  goodsSpec: '500 ml',
  goodsSpecsList: [],
  shopId: 100_002,
}
const steamer = {
  ...soy,
  goodsId: 2,
  goodsSpecsList: [
    { specId: 21, specName: 'Small', goodsPrice: 16, goodsStock: 9 },
    { specId: 22, specName: 'Large', goodsPrice: 24, goodsStock: 1 },
  ],
}
const today = [soy, steamer] as MallGoods[]
const ordered = (dishId: number, dishCount: number, more: Partial<OrderDish> = {}) =>
  ({ dishId, dishCount, dishExtra: '', ...more }) as OrderDish

test.each<[string, OrderDish, line: object | undefined, left: number]>([
  ["at today's price", ordered(1, 3), { dishPrice: 7.8, dishCount: 3, specId: 1 }, 3],
  ['in its size', ordered(2, 1, { dishDetailId: '22' }), { dishPrice: 24, specId: 22, dishExtra: 'Large' }, 1],
  ['in its size, known by its name', ordered(2, 2, { dishExtra: 'Small' }), { specId: 21 }, 2],
  ['as often as there is stock', ordered(2, 3, { dishDetailId: 22 }), { dishCount: 1 }, 1],
  ['not in a size that is gone', ordered(2, 1, { dishDetailId: 23, dishExtra: 'Huge' }), undefined, 0],
  ["not if it isn't sold any more", ordered(3, 1), undefined, 0],
])('goods are ordered again %s', (_, dish, line, left) => {
  const { lines, shortages } = goodsAgain([dish], today, { shopName: 'Chilli Post', countryOf: () => 'SG' })
  expect(lines).toMatchObject(line ? [line] : [])
  expect(shortages).toEqual(left < dish.dishCount ? [{ dish, left }] : [])
})
