import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'

export interface FestivalGoods {
  productId: number
  shopId: number
  productName: string
  productImgUrl: string
  sellPrice: number
  underlinedPrice?: number
  stock?: number
  sold?: number
}

export interface FestivalCategory {
  categoryId: number
  categoryName: string
  productList?: FestivalGoods[]
}

interface CardTemplates {
  image: { templateId: number; cardImage: string; cardThumbnail: string }[]
  word: { wordContent: string }[]
}

const festival = { base: 'hostName', quiet: true } as const

export const getFestivalGoods = listEndpoint<
  { activityType: 'moon festival'; deliveryArea: 'Singapore' | 'China' | 'Malaysia' },
  FestivalCategory
>({
  ...festival,
  post: 'zazoverevezur/api/platformActivity/products/getList',
  numbers: ['productId', 'sellPrice', 'shopId', 'stock', 'underlinedPrice'],
  byFlag: true,
})

export const getFestivalRules = listEndpoint<{ type: 'moon festival' }, string>({
  ...festival,
  get: 'zazoverevezur/api/platformActivity/rules',
})

export const getCardTemplates = mapAnswers(
  endpoint<{ type: 'moon festival' }, Partial<CardTemplates> | undefined>({
    ...festival,
    get: 'zazoverevezur/greeting/card/templates',
    okCodes: [2001],
  }),
  (templates): CardTemplates | undefined => templates && { image: [], word: [], ...templates },
)

/** `image` is the address of the card's picture, `content` the wish. */
export const saveCard = endpoint<{ userId: number; image: string; content: string }>({
  base: 'hostName',
  post: 'zazoverevezur/greeting/card/save',
  okCodes: [2001],
  loading: 'common.waiting',
})
