/*
 * Writes one user's past meals into the world, each with a different feature to look at: choices,
 * pickup, two restaurants, a shared bill, a flash sale dish, a refund and a buffet. `pastMeal`
 * returns the order, and some records are then changed by hand. Those changes rely on the position
 * of dishes in the wishes above them.
 */
import { markBuffet } from '../../booking/record.ts'
import { dishes, restaurants } from '../../world/catalogue/known.ts'
import type { World } from '../../world/world.ts'
import { pastPurchase } from '../made/buy.ts'
import { pastMeal } from '../made/orderMeal.ts'
import { shareOut } from '../made/shareOut.ts'
import type { Calendar } from './calendar.ts'
import { fromFlashSale } from './wares.ts'

const { boxes, cloudHill, deskLunch, lanternLane, nightEmbers, oldOven, twentyThreeReviews: chickenRice } = restaurants
const pickedUp = { isPickedUp: true }

/** Lin Mei's past meals. */
export function livePastMeals(world: World, userId: number, friends: [number, number], on: Calendar) {
  // A wish is a restaurant, a dish, a count that can be left out, and extras. `as` names the
  // chosen options.
  pastMeal(
    world,
    userId,
    [
      [cloudHill, 'Water-boiled fish', 1, { as: ['Medium', 'Fish slices', 'Tofu skin'] }],
      [cloudHill, 'Dandan noodles', 2, { as: ['Large'] }],
      [cloudHill, 'Steamed rice', 2],
    ],
    on(1, '19:05'),
    { tipping: 2, orderRemark: 'Extra chopsticks, please', dishwareNumber: '3' },
  )

  pastMeal(
    world,
    userId,
    [
      [boxes, 'Potstickers'],
      [boxes, 'Pork and cabbage dumplings', 2],
      [boxes, 'Iced lemon tea'],
    ],
    on(2, '12:20'),
    pickedUp,
  )

  pastMeal(
    world,
    userId,
    [
      [lanternLane, 'Prawn dumplings', 2],
      [lanternLane, 'Egg tarts'],
      [oldOven, 'Honey barbecue pork'],
      [oldOven, 'Duck rice'],
    ],
    on(4, '11:40'),
  )

  const together = pastMeal(
    world,
    userId,
    [
      [chickenRice, 'Half a chicken'],
      [chickenRice, 'Iced lemon tea', 3],
      [chickenRice, 'Roast chicken rice'],
      [chickenRice, 'Braised tofu'],
      [chickenRice, 'Porridge'],
      [chickenRice, 'Oyster sauce lettuce'],
    ],
    on(8, '12:10'),
  )
  const [friend, other] = friends
  // One id for each of the six wishes above, in their order: the user has the first two, each
  // friend two more. Adding a dish there needs an id here.
  shareOut(world, together, [userId, userId, friend, friend, other, other])

  // The purchase has to exist before the meal, which refers to it by its transaction id. It's
  // bought on day 11 and eaten on day 10, counting back.
  const greens = pastPurchase(world, userId, fromFlashSale(world, cloudHill, dishes.plain, 5.8), on(11, '10:00'))
  const seckillOrderId = Number(greens.record.orderTransactionId)
  pastMeal(
    world,
    userId,
    [
      [cloudHill, dishes.plain, 1, { type: 'seckillProduct', seckillOrderId }],
      [cloudHill, 'Mapo tofu'],
      [cloudHill, 'Steamed rice'],
    ],
    on(10, '18:45'),
  )
  // The purchase was for one dish, and the meal has used it. `flashDish` is there because the ware
  // is a flash sale item.
  greens.flashDish!.goodsStock = 0

  const incomplete = pastMeal(
    world,
    userId,
    [
      [oldOven, 'Soy sauce chicken'],
      [oldOven, 'Kangkong with garlic'],
      [oldOven, 'Smashed cucumber'],
    ],
    on(17, '19:20'),
  )
  // Index 2 is the third wish, the smashed cucumber. With the wishes in another order, the refund
  // would land on another dish.
  incomplete.record.orderDishLists[2]!.orderDishRefundInfo = {
    dishRefundAmount: 5.8,
    dishRefundCount: 1,
    dishRefundMethod: 'PAY_NOW',
  }

  cater(world, userId, on(35, '09:30'))

  // The pineapple brings its own id, names, price and image in the extras instead of leaving them
  // to the menu.
  pastMeal(
    world,
    userId,
    [
      [nightEmbers, 'Lamb skewers', 2, { as: ['Medium'] }],
      [
        nightEmbers,
        'Charcoal pineapple',
        1,
        {
          dishId: 112_099,
          dishName: { en: 'Charcoal pineapple', zh: '炭烤黄梨' },
          dishPrice: 6.8,
          image: 'icon/skewers/charcoal-pineapple',
        },
      ],
    ],
    on(50, '22:10'),
  )
}

/** Lunch for an office. */
function cater(world: World, userId: number, at: number) {
  // The count of each dish and the number of diners, so everybody gets one of each.
  const people = 12
  const { record } = pastMeal(
    world,
    userId,
    [
      [deskLunch, 'Lemon chicken box', people],
      [deskLunch, 'Pumpkin soup', people],
      [deskLunch, 'Iced lemon tea', people],
    ],
    at,
    { orderType: 'buffet' },
  )
  // In the order of the wishes above, since category `i` gets the dish at index `i`: mains the
  // chicken box, soups the pumpkin soup, drinks the lemon tea.
  const categories = [
    { en: 'Mains', zh: '主食' },
    { en: 'Soups', zh: '汤品' },
    { en: 'Drinks', zh: '饮料' },
  ]
  // The price for one is worked out from the total of the dishes before promotions: 180 for 12
  // people would be 15 each.
  markBuffet(record, {
    setName: { en: 'Office lunch', zh: '办公室午餐' },
    numberOfDiners: people,
    pricePerDiners: record.dishAmountBeforePromotion / people,
    courses: categories.map((categoryName, i) => [categoryName, record.orderDishLists.slice(i, i + 1)]),
  })
}
