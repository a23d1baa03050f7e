/*
 * Submits the leader's own dishes on the group's cart page, and checks the screen, the cart and
 * what the demo's group has recorded. `startChoosing` starts the group in the demo, signs the
 * leader in and fills her cart before it opens the page. Tests then change stock or set faults in
 * the same demo, behind the page's back.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { people, restaurants } from '#demo/world/catalogue/known'
import { dishLine, recordOf } from '../../../tests/dishLine'
import { startApp } from '../../../tests/startApp'

const { cloudHill, twoMandatoryDishes } = restaurants

/** Lin Mei leads a group. Her cart has these dishes of a restaurant. */
async function startChoosing(restaurantId: number, ...names: (string | number)[]) {
  const demo = createDemo()
  const { world } = demo
  const restaurant = world.catalogue.byId(restaurantId)!
  const group = world.groups.start(people.linMei, { restaurants: [restaurant] })
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { useCart } = await import('@/app/carts')
  const { groupCartPage } = await import('../routes')
  // The key is made of the group's id. With another one the dishes would land in a cart that the
  // page doesn't show.
  const cart = useCart(`g${group.orderTransactionId}`)
  for (const name of names) cart.add(dishLine(demo, restaurantId, name), recordOf(demo, restaurantId))
  void app.open(groupCartPage)
  return {
    ...app,
    cart,
    /** What the group knows of it. */
    choice: () => group.members[0]!.choice,
    // Counts requests, whatever came of them, so one whose answer got lost counts too.
    calls: () => demo.calls.filter(({ path }) => path.endsWith('shopcart/add')).length,
    restaurant,
  }
}

it('submits dishes and remarks once, and leads to the order of the group', async () => {
  const { button, calls, choice, demo, press, screen, user } = await startChoosing(cloudHill, 'Mapo tofu')
  await press(/^One more: Mapo tofu/)
  await press(/^Remark/)
  await user.type(await screen.findByLabelText('for merchants'), 'No chilli')
  expect(screen.queryByLabelText('riders')).toBeNull()
  await press('Confirm')
  // The choice arrives but its answer doesn't. The page must then find by a refresh that the group
  // has the choice, and not send it again.
  demo.faults.set('shopcart/add', { kind: 'lose', times: 1 })
  const submit = await button('Submit')
  // While the first tap is being sent, `isSending` turns the others away, hence one call below.
  for (let tap = 0; tap < 3; tap++) await user.click(submit)
  await screen.findByText('Delivery Time')
  expect(calls()).toBe(1)
  // One portion was in the cart from the start, and the button added the second.
  expect(choice()).toMatchObject({ lines: [{ dishCount: 2 }], orderRemark: 'No chilli' })
  // The order of the group has remarks of its own.
  expect((await button(/^Remark/)).textContent).not.toContain('No chilli')
})

it('shows all that the user submits, says what has sold out meanwhile, and takes it out', async () => {
  const four = ['Mapo tofu', 'Stir-fried kangkong', 'Steamed rice', 'Soy milk']
  const { cart, choice, demo, press, screen } = await startChoosing(cloudHill, ...four)
  await screen.findByText(/^Soy milk/)
  // Stock ends only once the page shows the dishes, so it is the submission that meets the
  // sold-out dish. Of four lines three remain.
  demo.world.catalogue.dish(cloudHill, cart.lines.value[0]!.dishId)!.goodsStock = 0
  await press('Submit')
  await screen.findByText('Sold out')
  await press('Got it')
  expect(cart.lines.value).toHaveLength(3)
  // A refused choice leaves nothing with the group, not even the dishes that were still to be had.
  expect(choice()).toBeUndefined()
})

it('needs one of the mandatory dishes', async () => {
  const { button, cart, demo, restaurant, screen } = await startChoosing(twoMandatoryDishes, 'Soy milk')
  await screen.findByText('Please add the mandatory dish before you order')
  // The first of the restaurant's mandatory dishes is enough. The hint has to go without a reload.
  const [mandatory] = restaurant.record.mandatoryDishs!
  cart.add(dishLine(demo, twoMandatoryDishes, mandatory!), recordOf(demo, twoMandatoryDishes))
  await button('Submit')
  await vi.waitFor(() => expect(screen.queryByText(/mandatory/)).toBeNull())
})
