import type { Context } from 'hono'
import type { MallGoods } from '@/mall/services'
import type { Bilingual } from '../server/language.ts'
import { fullAddress, languageOf } from '../server/request.ts'
import { goods as known } from '../world/catalogue/known.ts'
import type { CatalogueDish } from '../world/catalogue/menu.ts'
import { goodsOf, wareOf } from './records.ts'

/** The path of a picture of the goods on a kitchen table, in front of their neighbours on the shelf. */
const stillOf = (goods: CatalogueDish, neighbours: CatalogueDish[]) =>
  `still/${[goods, ...neighbours].slice(0, 3).map(wareOf).join('+')}`

/** Goods with all that their own page shows. */
export function goodsDetailFor(c: Context, goodsId: number, shelf: CatalogueDish[]): Bilingual<MallGoods> {
  const place = shelf.findIndex(({ dishId }) => dishId === goodsId)
  const goods = shelf[place]!
  const still = stillOf(goods, [...shelf.slice(place + 1), ...shelf.slice(0, place)])
  const words = goods.dishRichBrief?.[languageOf(c)]
  return {
    ...goodsOf(goods),
    categoryIds: [goods.categoryId],
    goodsImgs: [goods.dishImgs, still],
    ...(words && {
      goodsImageShows: [still],
      goodsRichBrief: `<p>${words}</p><img width="900" src="${fullAddress(c, `/pictures/${still}`)}">`,
    }),
    ...(goodsId === known.filmed && { goodsVideo: fullAddress(c, '/pictures/films/tea.mp4') }),
  }
}
