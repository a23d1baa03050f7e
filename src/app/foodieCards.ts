/** The cards for free deliveries, by the country that sells them. Links name a card by this id. */
const cards: Partial<Record<string, 1 | 4>> = { SG: 1, MY: 4 }

export const foodieCardIn = (countryCode: string) => cards[countryCode]

export const countryOfFoodieCard = (id?: number | string) =>
  Object.keys(cards).find((countryCode) => String(cards[countryCode]) === String(id))
