import type { FoodieCard } from '@/membership/foodieCard/services'
import type { Text } from '../../server/language.ts'
import { anyRestaurant, type Gift, over } from '../../wallet/redPackets.ts'
import { toCents } from '../../world/money.ts'

/** A card on sale. */
export interface CardOnSale {
  activityId: number
  activityName: Text
  activityType: FoodieCard['activityType']
  activityDesc: Text
  countryCode: string
  currencySign: string
  /** The price of a month and its tax, for new buyers and for all others. */
  first: [price: number, tax: number]
  renewed: [price: number, tax: number]
  /** The red packets that its buyer gets at once, and how many of each. */
  packets: [packet: Gift, number: number][]
}

const MONTH = 30

function delivery(activityType: string, amount: number, more?: Partial<Gift>) {
  const isNew = activityType === 'deliveryFeeMonthlyCardV2'
  return {
    name: { en: 'Foodie card', zh: '吃货卡配送红包' },
    useWay: isNew ? '13' : '1',
    balance: amount,
    days: MONTH,
    promotionDesc: { en: 'Delivery from any restaurant', zh: '全部餐厅配送费可用' },
    obtainWay: activityType,
    ...more,
  }
}

export const cardsOnSale: CardOnSale[] = [
  {
    activityId: 1,
    activityName: { en: 'Foodie card', zh: '吃货卡' },
    activityType: 'deliveryFeeMonthlyCard',
    activityDesc: {
      en: 'Eight deliveries a month on us. You bring the appetite.',
      zh: '每月八次免配送费，您只管带上好胃口',
    },
    countryCode: 'SG',
    currencySign: 'S$',
    first: [4.9, 0.4],
    renewed: [9.9, 0.82],
    packets: [[delivery('deliveryFeeMonthlyCard', 3), 8]],
  },
  {
    activityId: 4,
    activityName: { en: 'Foodie card', zh: '吃货卡' },
    activityType: 'deliveryFeeMonthlyCard',
    activityDesc: { en: 'Nine deliveries a month on us, rain or shine.', zh: '每月九次免配送费，风雨无阻' },
    countryCode: 'MY',
    currencySign: 'RM',
    first: [6.9, 0],
    renewed: [14.9, 0],
    packets: [
      [delivery('deliveryFeeMonthlyCard', 5), 6],
      [
        delivery('deliveryFeeMonthlyCard', 8, {
          name: { en: 'Foodie card, for planners', zh: '吃货卡预约配送红包' },
          useWay: '10',
          promotionDesc: { en: 'For pre-orders', zh: '预约单可用' },
        }),
        3,
      ],
    ],
  },
  {
    activityId: 2,
    activityName: { en: 'Foodie card Plus', zh: '吃货卡Plus' },
    activityType: 'deliveryFeeMonthlyCardV2',
    activityDesc: { en: 'Deliveries and dinners', zh: '配送与晚餐双重优惠' },
    countryCode: 'SG',
    currencySign: 'S$',
    first: [9.9, 0.79],
    renewed: [9.9, 0.79],
    packets: [
      [delivery('deliveryFeeMonthlyCardV2', 3), 6],
      [
        {
          name: { en: 'Foodie card dinner', zh: '吃货卡大餐红包' },
          useWay: '2',
          balance: 5,
          days: MONTH,
          promotionDesc: anyRestaurant,
          useConditions: over(30),
          obtainWay: 'deliveryFeeMonthlyCardV2',
        },
        2,
      ],
    ],
  },
]

/** A card by its id, or else the newest one of a country. */
export const findCard = (id: string | number | undefined, countryCode: string) =>
  cardsOnSale.findLast((card) => (id ? card.activityId === Number(id) : card.countryCode === countryCode))

/** What a month costs. Only the newer card adds its tax to the price. */
export function priceOf({ activityType, first, renewed }: CardOnSale, isFirst: boolean) {
  const [price, tax] = isFirst ? first : renewed
  return activityType === 'deliveryFeeMonthlyCardV2' ? toCents(price + tax) : price
}

export const worthOf = ({ packets }: CardOnSale) =>
  toCents(packets.reduce((sum, [{ balance }, number]) => sum + balance * number, 0))
