import type { FoodieCard } from './services'

type Prices = Pick<FoodieCard, 'price' | 'priceOrig' | 'consumeTax' | 'consumeTaxOrig'>

/** What a month with a card costs its buyer, and the tax on top of that. */
export const costOf = ({ consumeTax, consumeTaxOrig, price, priceOrig }: Prices, isFirstTime: boolean) =>
  isFirstTime
    ? { price: Number(price), tax: Number(consumeTax) || 0 }
    : { price: Number(priceOrig), tax: Number(consumeTaxOrig) || 0 }
