/*
 * Runs the dialog of a dish together with the real cart and ordering code, from the tap on a dish
 * to the line in the cart. startMenu puts up two buttons and the dialog, and the tests press
 * buttons by their names and read messages, total and cart lines. They cover missing choices,
 * refusals, dishes without options, and keywords.
 */
import { expect, it, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import type { Restaurant } from '@/app/shops'
import { startApp } from '../../../tests/startApp'
import type { Dish } from '../services'

/**
 * Delivery alone is enough for the restaurant to count as open.
 */
const kitchen = {
  restaurantId: 101,
  restaurantName: 'Cloud Hill Kitchen',
  inBusiness: 'Y',
  canOrder: 'Y',
  supportTakeout: 'Y',
} as Restaurant

/**
 * Has neither sizes nor groups of options, so it can go to the cart without the dialog.
 */
const tea: Dish = {
  dishId: 1,
  dishName: 'Milk tea',
  dishPrice: 4.5,
  dishImgs: '',
  keywords: 'Cold,Sweet',
  categoryId: 1,
  restaurantId: 101,
}
/**
 * A size and a spice have to be chosen, while the extras may be left out and stop at 2. The size
 * replaces the price of 8, and the extras add to it.
 */
const noodles: Dish = {
  ...tea,
  dishId: 2,
  dishName: 'Noodles',
  dishPrice: 8,
  oldDishPrice: 9,
  detailList: [
    { specId: 1, detailName: 'Small', dishPrice: 8 },
    { specId: 2, detailName: 'Large', dishPrice: 10 },
  ],
  items: [
    {
      itemType: 'Spice',
      itemList: [
        { itemId: 1, itemName: 'Mild' },
        { itemId: 2, itemName: 'Hot' },
      ],
    },
    {
      itemType: 'Extras',
      isMandatory: 'N',
      maxNumber: 2,
      itemList: [
        { itemId: 3, itemName: 'Egg', itemPrice: 1.5 },
        { itemId: 4, itemName: 'Chilli oil' },
      ],
    },
  ],
}

/** A menu with one dish, which can be opened and ordered. */
async function startMenu(dish: Dish, restaurant = kitchen) {
  const app = await startApp()
  const { usePlace } = await import('@/app/place')
  const { useRestaurantCart } = await import('../cart/useRestaurantCart')
  const { useDishOrder } = await import('./ordering')
  const DishBox = (await import('./DishBox.vue')).default
  usePlace().set({ countryCode: 'SG', city: 'Singapore' })

  // The menu below adds to this same cart, so its lines show what really arrived.
  const cart = useRestaurantCart(() => restaurant)
  const menu = defineComponent(() => {
    const { choice, show, order, orderChosen } = useDishOrder({
      restaurantNameOf: () => restaurant.restaurantName,
      refuseIfClosed: cart.refuseIfClosed,
      add: cart.addDish,
    })
    // "Look at it" opens the dialog for any dish. "Take it" opens it only if something is to be
    // chosen, and otherwise orders at once.
    return () => [
      h('button', { onClick: () => show(dish) }, 'Look at it'),
      h('button', { onClick: () => order(dish) }, 'Take it'),
      h(DishBox, {
        modelValue: choice.value,
        'onUpdate:modelValue': (next) => {
          // The dialog only proposes its next state; without this assignment it could not close
          // itself.
          choice.value = next
        },
        currency: '$',
        onOrder: orderChosen,
      }),
    ]
  })
  app.show(menu)
  const isOpen = () => app.screen.queryByRole('dialog') !== null
  return { ...app, cart, isOpen }
}

it('a dish with options is ordered after the missing ones were pointed out', async () => {
  const scrolled = vi.spyOn(Element.prototype, 'scrollIntoView')
  const { cart, isOpen, screen, press } = await startMenu(noodles)
  await press('Take it')
  const total = () => screen.getByRole('dialog').querySelector('output')!.textContent
  // The plus stands behind the lowest price while nothing is chosen yet.
  expect(total()).toContain('$8+')

  // Each attempt points out one missing choice, the size before the spice.
  await press('Add to Cart')
  await screen.findByText('Please select specification')
  await press('Large')
  await press('Add to Cart')
  await screen.findByText('Please Select Spice')
  // `contexts` holds the element that each call was made on, which shows the sections scrolled to
  // and their order.
  expect(scrolled.mock.contexts.map((section) => (section as Element).textContent)).toEqual([
    expect.stringContaining('Large'),
    expect.stringContaining('Spice'),
  ])

  // The focus moves to the first choice of the section that is missing.
  expect(document.activeElement?.textContent).toBe('Mild')

  // The chilli oil is taken back and must leave no trace in the line. The third egg is refused, so
  // two remain: 10 for the large size + 2 * 1.5 = 13.
  await press('Hot')
  await press('One more: Chilli oil')
  await press('One less: Chilli oil')
  await press('One more: Egg')
  await press('One more: Egg')
  await press('One more: Egg')
  await screen.findByText('Extras: choose at most 2')
  expect(total()).toBe('$13')
  await press('Add to Cart')
  await screen.findByText('Added successfully')
  expect(isOpen()).toBe(false)
  expect(cart.lines.value).toMatchObject([{ dishExtra: 'Large,Hot,Extras:Egg(x2)', payAmount: 13 }])

  await press('Take it')
  // The dialog starts afresh, without the choices of the order before.
  expect(total()).toContain('$8+')
})

// The last column tells whether the dialog is still open afterwards. That is not the same as
// whether something was added: a limit of 1 with a minimum of 2 adds nothing and still closes it.
it.each<[string, Partial<Restaurant>, Partial<Dish>, RegExp, boolean]>([
  ['a closed restaurant', { inBusiness: 'N' }, {}, /^Restaurant has been closed/, true],
  [
    'a closed restaurant, whatever is still to be chosen',
    { inBusiness: 'N' },
    noodles,
    /^Restaurant has been closed/,
    true,
  ],
  ['too little in stock', {}, { goodsStock: 1, minOrderNumber: 2 }, /^Insufficient/, true],
  ['a limit that is reached', {}, { maxOrderNumber: 1, minOrderNumber: 2 }, /^At most 1$/, false],
])('nothing is added: %s', async (_, is, dish, message, staysOpen) => {
  const { cart, isOpen, screen, press } = await startMenu({ ...tea, ...dish }, { ...kitchen, ...is })
  await press('Look at it')
  await press('Add to Cart')
  await screen.findByText(message)
  expect(cart.lines.value).toEqual([])
  expect(isOpen()).toBe(staysOpen)
})

// The second attempt is answered with a message and leaves the count at 1. The dialog is not open
// after either.
it('a dish without options is ordered at once, a hot deal only once', async () => {
  const { cart, isOpen, screen, press } = await startMenu({ ...tea, isSeckillDish: 'Y' })
  await press('Take it')
  await screen.findByText('Added successfully')
  await press('Take it')
  await screen.findByText(/^Only one special-price dish/)
  expect(isOpen()).toBe(false)
  expect(cart.lines.value).toMatchObject([{ dishCount: 1 }])
})

// Lists that are empty are not treated like lists that are absent: only the dish without any lists
// shows its keywords.
it.each<[string, Partial<Dish>, string[]]>([
  ['nothing to choose', {}, ['Cold', 'Sweet']],
  ['lists of choices that are empty', { items: [], detailList: [] }, []],
])('keywords are shown for a dish with %s', async (_, is, keywords) => {
  // No stock turns the order button into a disabled "Sold Out", but the dish can still be looked
  // at.
  const { screen, press } = await startMenu({ ...tea, goodsStock: 0, ...is })
  await press('Look at it')
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Sold Out' }).disabled).toBe(true)
  expect(['Cold', 'Sweet'].filter((keyword) => screen.queryByText(keyword))).toEqual(keywords)
})
