// @vitest-environment node
import { expect, test } from 'vitest'
import type { GoodsCategory, MallGoods } from '@/mall/services'
import { createDemo } from '../createDemo.ts'
import { phoneOn } from '../phone.ts'
import { goods, mallShops } from '../world/catalogue/known.ts'

/**
 * Both tests share this one demo. They only read from it, so neither depends on what the other has
 * done.
 */
const phone = phoneOn(createDemo())
const ask = async (path: string, query: object) => (await phone.get(`vavavuredirer/wxapi/shop/${path}`, query)).data

test('Only the first category of a shop comes with its goods, and the others are asked for', async () => {
  const shopId = mallShops.chilliPost
  const [first, ...others]: GoodsCategory[] = await ask('goods/category/list', { shopId })
  expect(first!.content!.goodsList).toContainEqual(expect.objectContaining({ goodsId: goods.plain }))
  // Compares with as many undefined entries as there are other categories, so a single one that
  // came with content would fail.
  expect(others.map(({ content }) => content)).toEqual(others.map(() => undefined))
  const { categoryId: goodsCategoryId } = others[0]!
  const { content } = await ask('goods/category/content', { shopId, goodsCategoryId, categoryType: 'other' })
  expect(content.goodsList[0]).toMatchObject({ shopId })
})

test('A search in a shop finds only its own goods', async () => {
  const found: MallGoods[] = await ask('goods/filter', { shopId: mallShops.chilliPost, keyword: 'vinegar' })
  // An array in toMatchObject must also have the same length, so one more hit from this or another
  // shop would fail the test.
  expect(found).toMatchObject([{ goodsName: 'Aged black vinegar 陈年香醋' }])
})
