import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { people, restaurants } from '#demo/world/catalogue/known'
import { addressOf, placeAt } from '#demo/world/places'
import { reloadApp, startApp } from '../../../tests/startApp'

const { cloudHill, closed, lanternLane, twoMandatoryDishes } = restaurants

/** Lin Mei is in Arjun's group, on the menu of one of its restaurants. She is far away, but the food goes to Arjun. */
async function openMenu(id: number, others: number[] = []) {
  const demo = createDemo()
  const { catalogue, groups } = demo.world
  const { orderTransactionId } = groups.start(people.arjun, {
    restaurants: [id, ...others].map((one) => catalogue.byId(one)!),
    areaId: 1000,
  })
  groups.join(people.linMei, orderTransactionId)
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { usePlace } = await import('@/app/place')
  usePlace().set({ ...addressOf(placeAt('1 Changi Village Road')), isPicked: true })
  const { groupMenuPage } = await import('../routes')
  const openAt = (id: number) => void app.open(groupMenuPage, { id })
  openAt(id)
  return { ...app, openAt }
}

it('dishes from several restaurants go into one cart, which survives a reload', async () => {
  const { demo, openAt, press, screen } = await openMenu(cloudHill, [lanternLane])
  await press(/^One more: Stir-fried kangkong/)
  expect(screen.queryByText(/Kung pao chicken/)).toBeNull()
  openAt(lanternLane)
  await press(/^One more: Turnip cake/)

  const again = await reloadApp(demo)
  await again.press(/Shopping Cart \(2\)/)
  await again.screen.findByText(/Stir-fried kangkong/)
  await again.press('Check out')
  await vi.waitFor(() => expect(location.hash).toBe(`#/child/pages/groupbuy/order/shopcart?id=${lanternLane}`))
})

it('whoever has submitted their dishes comes back to no menu, where they would add some in vain', async () => {
  const { back, press, screen } = await openMenu(cloudHill)
  await press(/^One more: Stir-fried kangkong/)
  await press('Check out')
  await press('Submit')
  await screen.findByText('Waiting for leader to submit order')
  await back()
  await vi.waitFor(() => expect(location.hash).toBe('#/test/blank'))
})

it('a further option replaces the earliest one where the number is fixed', async () => {
  const { button, press } = await openMenu(cloudHill)
  await press(/^Rice with two toppings/)
  for (const topping of ['Mapo tofu', 'Fish-fragrant aubergine', 'Tomatoes and eggs']) await press(topping)
  const isChosen = async (topping: string) => (await button(topping)).getAttribute('aria-pressed')
  expect(await isChosen('Mapo tofu')).toBe('false')
  expect(await isChosen('Tomatoes and eggs')).toBe('true')
})

it("a closed restaurant doesn't keep the user from what they have chosen elsewhere", async () => {
  const { openAt, press, screen } = await openMenu(cloudHill, [closed])
  await press(/^One more: Stir-fried kangkong/)
  openAt(closed)
  await press(/^One more: Stinky tofu/)
  await screen.findByText('Restaurant has been closed, unable to place an order temporarily')
  screen.getByText('Closed')
  await press(/Shopping Cart \(1\)/)
})

it('the user is reminded of dishes that every order there must include, but only with others from there', async () => {
  const { openAt, press } = await openMenu(cloudHill, [twoMandatoryDishes])
  await press(/^One more: Stir-fried kangkong/)
  openAt(twoMandatoryDishes)
  await press('Check out')
  openAt(twoMandatoryDishes)
  await press(/^One more: Pork belly/)
  await press('Select required item')
  await press('I understand')
})

it("a link to a restaurant that the group can't order from says so", async () => {
  const { openAt, screen } = await openMenu(cloudHill)
  openAt(lanternLane)
  await screen.findByText("Your group can't order from this restaurant")
})
