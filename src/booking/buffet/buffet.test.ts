import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { people } from '#demo/world/catalogue/known'
import { reloadApp, startApp } from '../../../tests/startApp'

async function openBuffet() {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  void app.openAddress('child/pages/buffet/index')
  const choose = async (dish: RegExp) => app.user.click(await app.screen.findByRole('checkbox', { name: dish }))
  return { ...app, demo, choose }
}

/** Chooses lunch for tomorrow, and a complete menu for it. */
async function chooseParty({ choose, press }: Awaited<ReturnType<typeof openBuffet>>) {
  await press(/^Please Select/)
  await press('PM 12')
  await press('PM 12:30')
  await press(/^Sichuan/)
  for (const dish of [/^Water-boiled fish/, /^Kung pao chicken/, /^Dandan noodles/]) await choose(dish)
  await press('Next')
}

it('a party whose time has passed gets no other time by itself, but the present price', async () => {
  const app = await openBuffet()
  const { back, demo, press, screen } = app
  await chooseParty(app)
  await screen.findByText('Tomorrow, PM 12:30')
  demo.world.clock.moveOn(24 * 60)
  demo.world.buffets.sets.find(({ name }) => name.en === 'Cloud Hill at home')!.price = 28
  await back()
  await press('Next')
  await screen.findByText('Was S$26.80, now S$28.00')
  await press('Got it')
  await screen.findByText('Please Select Delivery Time')
  await screen.findAllByText(/168\.00/)
})

it("the hours until a party are counted by the services' clock, as the phone's may be wrong", async () => {
  const app = await openBuffet()
  await chooseParty(app)
  await app.screen.findByText('Pre-order: arrives in 23 hours')
})

it('a party has its time and its price before it has an address', async () => {
  const app = await openBuffet()
  const { saved, remove } = app.demo.world.addresses.of(people.linMei)
  while (saved[0]) remove(saved[0])
  await chooseParty(app)
  await app.button(/^Select Address/)
  await app.button(/^Tomorrow, PM 12:30/)
  await app.screen.findByText('Delivery Fee')
})

it('cuisines are offered as soon as it is known where the user is', async () => {
  const demo = createDemo()
  demo.faults.set('user/location/locate', { kind: 'fail' })
  const { button, press } = await startApp({ demo, at: 'child/pages/buffet/index' })
  await button('Refresh')
  demo.faults.clear()
  await press('Refresh')
  await button(/^Sichuan/)
})

it('a party has its price although the service for the ways to pay is out of order', async () => {
  const app = await openBuffet()
  app.demo.faults.set('unified/order/paytype/list', { kind: 'fail' })
  await chooseParty(app)
  await app.screen.findByText('Delivery Fee')
})

it('a user who returns with a chosen time sees only the cuisines of that time', async () => {
  const { demo, press } = await openBuffet()
  await press(/^Please Select/)
  await press('PM 7')
  await press('PM 7:00')
  const { button, screen } = await reloadApp(demo)
  await button(/^Tomorrow, PM 7:00/)
  await button(/^Sichuan/)
  await vi.waitFor(() => expect(screen.queryByRole('button', { name: /^Rice/ })).toBeNull())
})

it('a party keeps its dishes in another language', async () => {
  const app = await openBuffet()
  await chooseParty(app)
  const { openAddress, press, screen } = await startApp({ demo: app.demo, locale: 'zh-CN' })
  void openAddress('child/pages/buffet/shop')
  expect(await screen.findByRole('checkbox', { name: /水煮鱼/ })).toHaveProperty('checked', true)
  await press('下一步')
  await screen.findByText('云山家宴')
})

it('of two menus with the same dishes, the chosen one is ordered', async () => {
  const { choose, demo, press, screen } = await openBuffet()
  const { sets } = demo.world.buffets
  const set = sets.find(({ name }) => name.en === 'Cloud Hill at home')!
  sets.push({ ...set, name: { ...set.name, en: 'Cloud Hill with wine' }, price: 40 })
  await press(/^Please Select/)
  await press('PM 12')
  await press('PM 12:30')
  await press(/^Sichuan/)
  await press(/^Cloud Hill with wine/)
  for (const dish of [/^Water-boiled fish/, /^Kung pao chicken/, /^Dandan noodles/]) await choose(dish)
  await press('Next')
  // For six guests.
  await screen.findAllByText(/240\.00/)
})

it('the user reads at once that a kitchen is closed at the new time', async () => {
  const { button, choose, press, screen } = await openBuffet()
  await press(/^Please Select/)
  await press('PM 12')
  await press('PM 12:30')
  await press(/^Rice/)
  for (const dish of [/^Lemon chicken/, /^Miso cod/, /^Pumpkin/, /^Soy milk/]) await choose(dish)
  await press('Next')
  await press(/^Tomorrow, PM 12:30/)
  await press('PM 7')
  await press('PM 7:00')
  await button(/^Nobody can cater at this time/)
  await press(/^Tomorrow, PM 7:00/)
  await press('PM 1')
  await press('PM 1:00')
  await vi.waitFor(() => expect(screen.queryByText(/^Nobody can cater/)).toBeNull())
})

it('a menu whose time has passed leads to the choice of another time', async () => {
  const { demo, press } = await openBuffet()
  await press(/^Please Select/)
  await press('PM 12')
  await press('PM 12:30')
  await press(/^Sichuan/)
  demo.world.clock.moveOn(24 * 60)
  const again = await reloadApp(demo)
  await again.press('When shall we bring it?')
  await again.screen.findByText('Which cuisine?')
})

it('a party that was ordered in another window is gone from the checkout, and so is one for another country', async () => {
  const app = await openBuffet()
  await chooseParty(app)
  await app.button(/^Submit/)
  const { usePlace } = await import('@/app/place')
  const { countryCode } = usePlace()
  usePlace().countryCode = 'MY'
  await app.screen.findByText("You haven't added any items")
  usePlace().countryCode = countryCode
  await app.button(/^Submit/)
  localStorage.removeItem('tmpBuffetOrder')
  dispatchEvent(new StorageEvent('storage', { key: 'tmpBuffetOrder' }))
  await app.screen.findByText("You haven't added any items")
})

it('a party for seven is ordered dish by dish, and its order names them', async () => {
  const { back, button, choose, demo, openAddress, press, screen, user } = await openBuffet()
  await press(/^Sichuan/)
  await screen.findByText('Please choose a time first')
  await press(/^Please Select/)
  await press('PM 12')
  await screen.findByRole('button', { name: 'PM 12:00' })
  expect(screen.queryByRole('button', { name: 'PM 12:07' })).toBeNull()
  await press('PM 12:30')
  await press(/^Sichuan/)

  await choose(/^Water-boiled fish/)
  await press('Next')
  await screen.findByText('Signature: Choose 2. You have chosen 1.')
  await press('Confirm')
  await choose(/^Kung pao chicken/)
  await choose(/^Mapo tofu/)
  expect(await screen.findByRole('checkbox', { name: /^Mapo tofu/ })).toHaveProperty('checked', false)
  await choose(/^Dandan noodles/)
  await press('Next')

  await button(/^Submit/)
  const guests = await screen.findByRole<HTMLSelectElement>('combobox', { name: 'Guests' })
  expect([guests.options[0]!.value, guests.value, guests.options.length]).toEqual(['6', '6', 15])
  await user.selectOptions(guests, '7')
  await back()
  await press('Next')
  await press(/^Remark/)
  await user.type(await screen.findByRole('textbox', { name: 'for merchants' }), 'Two birthdays')
  await user.type(screen.getByRole('textbox', { name: 'for riders' }), '. Ring twice')
  await press('Confirm')
  await press(/^Payment Type/)
  await press(/^PayNow/)
  await press('Submit')
  await press('Confirm')
  // 187.6 for the menu and 12 for its delivery, less 10 and the 42.6 in the wallet.
  const { record } = await vi.waitFor(() => {
    const order = demo.world.orders.of(people.linMei).find(({ record }) => record.numberOfDiners === 7)
    expect(order?.record).toMatchObject({
      orderType: 'buffet',
      payAmountOrig: 147,
      orderRemark: expect.stringMatching(/^Two birthdays .*Ring twice$/),
      dishwareNumber: undefined,
    })
    return order!
  })

  await button('Save QR code')
  const { useBuffet } = await import('./useBuffet')
  expect(useBuffet().set).toBeUndefined()
  void openAddress(`pages/order-detail/buffet?orderTransactionId=${record.orderTransactionId}`)
  await screen.findByRole('heading', { name: 'Cloud Hill at home' })
  await screen.findByText('Signature × 2')
  await screen.findByText(/^× 7/)
  await screen.findByText('Order Info')
  await button('Pay Order')
  await button('Cancel Order')
})
