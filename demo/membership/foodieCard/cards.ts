import type { FoodieCard } from '@/membership/foodieCard/services'
import { gift, type Gift, over } from '../../wallet/redPackets.ts'
import { toCents } from '../../world/money.ts'

/** A card on sale. Its texts are in both languages. */
export interface CardOnSale {
  activityId: number
  activityName: string
  activityType: FoodieCard['activityType']
  activityDesc: string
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
  return gift(
    'Foodie card 吃货卡配送红包',
    isNew ? '13' : '1',
    amount,
    MONTH,
    'Delivery from any restaurant 全部餐厅配送费可用',
    { obtainWay: activityType, ...more },
  )
}

export const cardsOnSale: CardOnSale[] = [
  {
    activityId: 1,
    activityName: 'Foodie card 吃货卡',
    activityType: 'deliveryFeeMonthlyCard',
    activityDesc: 'Eight deliveries a month on us. You bring the appetite. 每月八次免配送费，您只管带上好胃口',
    countryCode: 'SG',
    currencySign: 'S$',
    first: [4.9, 0.4],
    renewed: [9.9, 0.82],
    packets: [[delivery('deliveryFeeMonthlyCard', 3), 8]],
  },
  {
    activityId: 4,
    activityName: 'Foodie card 吃货卡',
    activityType: 'deliveryFeeMonthlyCard',
    activityDesc: 'Nine deliveries a month on us, rain or shine. 每月九次免配送费，风雨无阻',
    countryCode: 'MY',
    currencySign: 'RM',
    first: [6.9, 0],
    renewed: [14.9, 0],
    packets: [
      [delivery('deliveryFeeMonthlyCard', 5), 6],
      [
        delivery('deliveryFeeMonthlyCard', 8, {
          name: 'Foodie card, for planners 吃货卡预约配送红包',
          useWay: '10',
          promotionDesc: 'For pre-orders 预约单可用',
        }),
        3,
      ],
    ],
  },
  {
    activityId: 2,
    activityName: 'Foodie card Plus 吃货卡Plus',
    activityType: 'deliveryFeeMonthlyCardV2',
    activityDesc: 'Deliveries and dinners 配送与晚餐双重优惠',
    countryCode: 'SG',
    currencySign: 'S$',
    first: [9.9, 0.79],
    renewed: [9.9, 0.79],
    packets: [
      [delivery('deliveryFeeMonthlyCardV2', 3), 6],
      [
        gift('Foodie card dinner 吃货卡大餐红包', '2', 5, MONTH, 'Any restaurant 全部餐厅可用', {
          useConditions: over(30),
          obtainWay: 'deliveryFeeMonthlyCardV2',
        }),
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
