import type { FoodieCard } from './services'

type Prices = Pick<FoodieCard, 'activityType' | 'price' | 'priceOrig' | 'consumeTax'>

/**
 * What a month with a card costs its buyer, and the tax on top of that. The first card is cheaper at first, and its tax is in
 * its price. The second one costs everybody the same.
 */
export const costOf = ({ activityType, consumeTax, price, priceOrig }: Prices, isFirstTime: boolean) =>
  activityType === 'deliveryFeeMonthlyCardV2'
    ? { price: Number(price), tax: Number(consumeTax) || 0 }
    : { price: Number(isFirstTime ? price : priceOrig), tax: 0 }
