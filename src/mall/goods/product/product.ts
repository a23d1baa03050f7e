import { pictureAddress } from '@/app/services/hostConfig'
import { localized } from '@/locale'
import type { DealsDish } from '@/restaurant/services'
import type { GoodsOffer, MallGoods } from '../../services'
import { promotionText } from '../promotionText'

/** Goods of the mall, or a dish of the deals programme, as their pages show them. */
export interface Product {
  name: string
  brief?: string
  keywords?: string
  /** Full addresses. */
  pictures: string[]
  thumbnail: string
  video?: string
  soldCount?: number
  /** Only goods of the mall show it. */
  stock?: number
  /** HTML from the operator. */
  description?: string
  /** Pictures below the description. */
  detailPictures: string[]
  /** At least one. It has no name if the product comes in one variant only. */
  variants: [Variant, ...Variant[]]
  /** The user has to choose a variant. */
  needsChoice: boolean
}

/** A size, a flavour or the like. */
export interface Variant {
  id: number | string
  name: string
  price: number
  /** The higher price that it had before. */
  formerPrice?: number
  /** The discount in words. */
  discount?: string
  /** Endless if the services don't tell it. */
  stock: number
}

interface Priced {
  price: number
  oldPrice?: number
  stock: number
  promotion?: { desc: string }
}

function variantOf(id: Variant['id'], name: string, { price, oldPrice = 0, stock, promotion }: Priced): Variant {
  return {
    id,
    name,
    price,
    formerPrice: oldPrice > price ? oldPrice : undefined,
    stock,
    discount: promotion?.desc ? promotionText(promotion) : undefined,
  }
}

/** Services may tell the offer of a product only once: it is that of the variant with the same price. */
const withOffer = (variant: Priced, { price, oldPrice, promotion }: Priced): Priced =>
  variant.price === price
    ? { ...variant, oldPrice: variant.oldPrice || oldPrice, promotion: variant.promotion ?? promotion }
    : variant

const addressesOf = (paths: string[] = []) => paths.filter(Boolean).map((path) => pictureAddress(path))

const priceOf = ({
  goodsPrice,
  goodsPriceWithTax = goodsPrice,
  goodsOldPrice,
  goodsStock,
  promotion,
}: GoodsOffer): Priced => ({
  price: goodsPriceWithTax,
  oldPrice: goodsOldPrice,
  stock: goodsStock,
  promotion,
})

/** Goods as a product. The variant with the largest stock comes first. */
export function productOfGoods(goods: MallGoods): Product {
  const { goodsId, goodsImgs, goodsSpec = '', goodsSpecsList, goodsThumbs } = goods
  const specifications = goodsSpecsList.toSorted((one, other) => other.goodsStock - one.goodsStock)
  const priced = priceOf(goods)
  const [first, ...others] = specifications.map((spec) =>
    variantOf(spec.specId, spec.specName, withOffer(priceOf(spec), priced)),
  )
  return {
    name: localized(goods, 'goodsName'),
    brief: localized(goods, 'goodsBrief'),
    pictures: addressesOf(goodsImgs?.length ? goodsImgs : [goodsThumbs]),
    thumbnail: pictureAddress(goodsThumbs),
    video: goods.goodsVideo,
    soldCount: goods.goodsSalesCount,
    stock: goods.goodsStock,
    description: goods.goodsRichBrief,
    detailPictures: [],
    variants: [first ?? variantOf(goodsId, goodsSpec, priced), ...others],
    needsChoice: others.length > 0,
  }
}

type DishOffer = Pick<DealsDish, 'dishPrice' | 'dishOldPrice' | 'goodsStock' | 'promotion'>

export function productOfDish(dish: DealsDish): Product {
  const { detailList = [], dishId, dishImgs, dishThumbs, goodsImgs, goodsStock = Infinity } = dish
  const offerOf = ({ dishPrice, dishOldPrice = 0, goodsStock: stock = goodsStock, promotion }: DishOffer): Priced => ({
    price: Number(dishPrice),
    oldPrice: Number(dishOldPrice),
    stock,
    promotion,
  })
  const priced = offerOf(dish)
  const [first, ...others] = detailList.map((detail) =>
    variantOf(detail.detailName, detail.detailName, withOffer(offerOf(detail), priced)),
  )
  return {
    name: dish.dishName,
    brief: dish.goodsBrief ?? dish.dishBrief,
    keywords: dish.keywords,
    pictures: addressesOf(goodsImgs?.length ? goodsImgs : [dishImgs]),
    thumbnail: pictureAddress(dishThumbs ?? dishImgs),
    video: dish.dishVideo,
    detailPictures: addressesOf(dish.goodsImageShows?.map(({ url }) => url)),
    variants: [first ?? variantOf(dishId, '', priced), ...others],
    needsChoice: Boolean(first),
  }
}
