/*
 * Holds the timetable of the flash sales by country, and the offers of the surprise sale. The
 * planner turns each menu into a sale for today and one for tomorrow, and each row into an offer
 * with the details of its dish. Positions matter: the place of a country goes into the id of its
 * sales, and the place of a row into the id of its offer and how fast others buy it. Reordering
 * either breaks existing links. A row whose dish isn't on the menu of its shop stops the planning
 * with an error.
 */
import { mallShops, restaurants } from '../../world/catalogue/known.ts'

/**
 * What a row leaves out is filled in when the offer is made: one piece for each purchase, seven
 * days of use, and "online". The days count from the end of the sale, so lunch on 5 March, which
 * ends at 14:59:59, can be used until that time on 12 March.
 */
export interface OfferRow {
  /**
   * The dish is searched only in the menu of this shop, and the first one whose English name
   * begins with `dish` is taken. The beginning has to be long enough to tell similar dishes apart.
   */
  shopId: number
  /** The beginning of its English name. */
  dish: string
  /**
   * In the currency of the country, as a plain amount and not in cents: 3.9 in Singapore, 49,000
   * in Vietnam. It should stay below the usual price of the dish, which the tests check for
   * Singapore.
   */
  price: number
  /**
   * What a sale begins with. Each planned sale copies it, so selling out today takes nothing from
   * tomorrow.
   */
  stock: number
  /** The most that one purchase can include. */
  most?: number
  useType?: 'online' | 'offline' | 'all'
  /** How many days it can be used. */
  days?: number
}

/**
 * Both times are on the same day, in the local time of the country. A sale across midnight has to
 * be written as two menus.
 */
interface Menu {
  /** "18:00" */
  from: string
  /**
   * The last minute, which is included to its end: "10:59" becomes 10:59:59, and that second can
   * still be used to buy. The next menu can begin at "11:00" without a gap.
   */
  until: string
  offers: OfferRow[]
}

/**
 * Shops that have a name here are used by it. The bare numbers in the rows are shop ids as well.
 */
const { cloudHill, lanternLane, littleHarbour, nightEmbers, oldOven, neverCloses, deskLunch } = restaurants
/**
 * Rows of mall shops look like those of restaurants. The offer works out from the id which of the
 * two it is.
 */
const { chilliPost, morningCrate, snackSatellite, teaLadder, thirdDrawer } = mallShops

/** There is a flash sale at every time of the day, and Cloud Hill Kitchen has something in each. */
export const menus: Partial<Record<string, Menu[]>> = {
  SG: [
    {
      from: '00:00',
      until: '10:59',
      offers: [
        { shopId: neverCloses, dish: 'Hot and sour noodles', price: 3.9, stock: 60, most: 2 },
        { shopId: cloudHill, dish: 'Wontons in chilli oil', price: 2.4, stock: 40 },
        { shopId: 124, dish: 'Garlic crayfish', price: 17.9, stock: 20, days: 14 },
        { shopId: 121, dish: 'Pan-fried buns', price: 2.9, stock: 50, most: 3 },
        { shopId: littleHarbour, dish: 'Fried dough sticks', price: 0.9, stock: 80, most: 4 },
        { shopId: snackSatellite, dish: 'Black soy milk', price: 0.9, stock: 90, most: 6 },
      ],
    },
    {
      from: '11:00',
      until: '14:59',
      offers: [
        { shopId: cloudHill, dish: 'Chongqing noodles', price: 4.9, stock: 40, most: 2 },
        { shopId: oldOven, dish: 'Duck rice', price: 3.9, stock: 60, most: 2, useType: 'all' },
        { shopId: deskLunch, dish: 'Braised pork box', price: 4.9, stock: 50, most: 3 },
        { shopId: 106, dish: 'Half a chicken', price: 8.9, stock: 20, useType: 'offline', days: 3 },
        { shopId: chilliPost, dish: 'Crunchy chilli oil', price: 3.4, stock: 70, most: 4, days: 30 },
        { shopId: 136, dish: 'Prawn noodles', price: 3.4, stock: 45 },
      ],
    },
    {
      from: '15:00',
      until: '17:59',
      offers: [
        { shopId: 127, dish: 'Sea salt jasmine', price: 2.6, stock: 80, most: 4, useType: 'all', days: 3 },
        { shopId: lanternLane, dish: 'Egg tarts', price: 2.4, stock: 60, most: 3 },
        { shopId: cloudHill, dish: 'Sweet water noodles', price: 3.9, stock: 30 },
        { shopId: 125, dish: 'Durian sago', price: 4.4, stock: 40, useType: 'offline', days: 3 },
        { shopId: teaLadder, dish: 'Rose tea', price: 6.4, stock: 50, most: 2, days: 30 },
      ],
    },
    {
      from: '18:00',
      until: '20:59',
      offers: [
        { shopId: 104, dish: 'Marbled beef', price: 7.9, stock: 50, most: 2, days: 14 },
        { shopId: cloudHill, dish: 'Mapo tofu', price: 6.4, stock: 40 },
        { shopId: 115, dish: 'Salted egg crab', price: 39.6, stock: 20 },
        { shopId: nightEmbers, dish: 'Lamb skewers', price: 4.9, stock: 60, most: 3, useType: 'all' },
        { shopId: thirdDrawer, dish: 'Hotpot with two halves', price: 29, stock: 15, days: 30 },
        { shopId: 132, dish: 'Mouth-watering chicken', price: 8.3, stock: 35 },
      ],
    },
    {
      from: '21:00',
      until: '23:59',
      offers: [
        { shopId: lanternLane, dish: 'Prawn dumplings', price: 4.4, stock: 60, most: 3 },
        { shopId: 125, dish: 'Grass jelly with taro balls', price: 3.7, stock: 40, days: 3 },
        { shopId: cloudHill, dish: 'Dry-fried beans', price: 5.4, stock: 30 },
        { shopId: 123, dish: 'Oyster omelette', price: 5.9, stock: 35, useType: 'all' },
        { shopId: chilliPost, dish: 'Hotpot base', price: 4.2, stock: 70, most: 4, days: 30 },
      ],
    },
  ],
  MY: [
    {
      from: '00:00',
      until: '14:59',
      offers: [
        { shopId: 201, dish: 'Prawn dumplings', price: 6.4, stock: 60, most: 3 },
        { shopId: 206, dish: 'Mala soup', price: 11.4, stock: 40, useType: 'all' },
        { shopId: 203, dish: 'Dry bak kut teh', price: 12.9, stock: 30 },
        { shopId: 100_006, dish: 'White coffee', price: 8.9, stock: 50, most: 2, days: 30 },
      ],
    },
    {
      from: '15:00',
      until: '23:59',
      offers: [
        { shopId: 210, dish: 'Mango ice', price: 6.4, stock: 60, most: 2, useType: 'offline', days: 3 },
        { shopId: 207, dish: 'Butter prawns', price: 19.4, stock: 25 },
        { shopId: 205, dish: 'Black Hokkien noodles', price: 6.9, stock: 50, most: 2 },
        { shopId: 100_005, dish: 'Sambal with anchovies', price: 7.9, stock: 60, most: 4, days: 30 },
      ],
    },
  ],
  VN: [
    {
      from: '00:00',
      until: '23:59',
      offers: [
        { shopId: 301, dish: 'Duck leg noodles', price: 49_000, stock: 50, most: 2 },
        { shopId: 302, dish: 'Prawn dumplings', price: 39_000, stock: 60, most: 3, useType: 'all' },
        { shopId: 304, dish: 'Jasmine milk tea', price: 22_000, stock: 80, most: 4 },
        { shopId: 303, dish: 'Mushroom hotpot', price: 129_000, stock: 15 },
      ],
    },
  ],
}

/** What is sold in a sale that nobody expected. */
export const surprise: OfferRow[] = [
  { shopId: 137, dish: 'Half a duck', price: 9.9, stock: 30 },
  { shopId: cloudHill, dish: 'Rice with two toppings', price: 1, stock: 12 },
  { shopId: morningCrate, dish: 'Lychees', price: 4.9, stock: 40, most: 2, days: 14 },
  { shopId: neverCloses, dish: 'Crab roe noodles', price: 7.9, stock: 25 },
]
