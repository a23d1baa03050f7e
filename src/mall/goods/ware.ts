import { pictureAddress } from '@/app/services/hostConfig'
import { localized } from '@/locale'
import type { DealsDish } from '@/restaurant/services'
import type { MallGoods } from '../services'
import { promotionText } from './promotionText'

/** Goods of the mall, or a dish of the deals programme, as their pages show them. */
export interface Ware {
  name: string
  brief?: string
  keywords?: string
  /** Full addresses. */
  pictures: string[]
  thumbnail: string
  video?: string
  soldCount?: number
  stock: number
  /** HTML from the operator. */
  description?: string
  /** Further pictures of the description. */
  shots: string[]
  /** The forms in which it is sold, at least one. */
  forms: [Form, ...Form[]]
  /** The user chooses a form before the ware gets into the cart. */
  isChosen: boolean
}

/** A size, a flavour or the like. */
export interface Form {
  id: number | string
  name: string
  price: number
  /** The higher price that it had before. */
  formerPrice?: number
  /** What is said of its discount. */
  offer?: string
  stock: number
}

interface Priced {
  price: number | string
  oldPrice?: number | string
  stock?: number
  promotion?: { desc: string }
}

function formOf(id: Form['id'], name: string, { price, oldPrice, stock = 0, promotion }: Priced): Form {
  const formerPrice = Number(oldPrice) > Number(price) ? Number(oldPrice) : undefined
  return {
    id,
    name,
    price: Number(price),
    formerPrice,
    stock,
    offer: promotion?.desc ? promotionText(promotion) : undefined,
  }
}

const addressesOf = (paths: string[] = []) => paths.filter(Boolean).map((path) => pictureAddress(path))

const priceOf = ({
  goodsPrice,
  goodsPriceWithTax = goodsPrice,
  goodsOldPrice,
  goodsStock,
  promotion,
}: Pick<MallGoods, 'goodsPrice' | 'goodsPriceWithTax' | 'goodsOldPrice' | 'goodsStock' | 'promotion'>): Priced => ({
  price: goodsPriceWithTax,
  oldPrice: goodsOldPrice,
  stock: goodsStock,
  promotion,
})

/** What there is most of comes first. */
export function wareOfGoods(goods: MallGoods): Ware {
  const { goodsId, goodsImgs, goodsSpec = '', goodsSpecsList = [], goodsThumbs, specId = goodsId } = goods
  const specifications = goodsSpecsList.toSorted((one, other) => other.goodsStock - one.goodsStock)
  const [first, ...others] = specifications.map((spec) => formOf(spec.specId, spec.specName, priceOf(spec)))
  return {
    name: localized(goods, 'goodsName'),
    brief: localized(goods, 'goodsBrief'),
    pictures: addressesOf(goodsImgs?.length ? goodsImgs : [goodsThumbs]),
    thumbnail: pictureAddress(goodsThumbs),
    video: goods.goodsVideo,
    soldCount: goods.goodsSalesCount,
    stock: goods.goodsStock || 0,
    description: goods.goodsRichBrief,
    shots: [],
    forms: [first ?? formOf(specId, goodsSpec, priceOf(goods)), ...others],
    isChosen: others.length > 0,
  }
}

export function wareOfDish(dish: DealsDish): Ware {
  const { detailList = [], dishId, dishImgs, dishOldPrice, dishPrice, dishThumbs, goodsImgs, goodsStock = 99 } = dish
  const { promotion } = dish
  const [first, ...others] = detailList.map(({ specId, detailName, ...detail }) =>
    formOf(specId, detailName, {
      price: detail.dishPrice,
      oldPrice: detail.dishOldPrice,
      stock: detail.goodsStock ?? goodsStock,
      promotion: detail.promotion,
    }),
  )
  return {
    name: dish.dishName,
    brief: dish.goodsBrief ?? dish.dishBrief,
    keywords: dish.keywords,
    pictures: addressesOf(goodsImgs?.length ? goodsImgs : [dishImgs]),
    thumbnail: pictureAddress(dishThumbs ?? dishImgs),
    video: dish.dishVideo,
    stock: goodsStock,
    shots: addressesOf(dish.goodsImageShows?.map(({ url }) => url)),
    forms: [
      first ?? formOf(dishId, '', { price: dishPrice, oldPrice: dishOldPrice, stock: goodsStock, promotion }),
      ...others,
    ],
    isChosen: Boolean(first),
  }
}
