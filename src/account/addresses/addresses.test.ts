import { describe, expect, it, vi } from 'vitest'
import { reloadApp, startApp } from '../../../tests/startApp'

const linMei = { userId: 10001, dialCode: '+65', mobile: '91234567' }
const arjun = { userId: 10002, dialCode: '+65', mobile: '82345678' }
const thao = { userId: 10003, dialCode: '+84', mobile: '912345678' }

/** Starts the app in Singapore for a signed-in user. */
async function start({ userId, mobile, dialCode } = linMei) {
  const app = await startApp()
  const { demo, signIn } = app
  await signIn(mobile, dialCode)
  const place = (await import('@/app/place')).usePlace()
  place.set({ latitude: 1.2821, longitude: 103.8441, city: 'Singapore', countryCode: 'SG', address: 'Here' })

  return {
    ...app,
    ...(await import('../routes')),
    place,
    /** The user's addresses on the server. */
    book: demo.world.addresses.of(userId),
    callsOf: (path: string) => demo.calls.filter((call) => call.path.endsWith(path)),
  }
}

type Started = Awaited<ReturnType<typeof start>>

async function fillIn({ press, type }: Pick<Started, 'press' | 'type'>) {
  await type(/^Name/, 'Thảo')
  await press('Select address')
  await type('Postal code or places', 'Raffles{Enter}')
  await press(/^Granite Tower/)
  await type(/^Detail/, '#18-03')
}

it.each([
  ['pages/address/index', 'fail'],
  ['pages/address/search', 'garble'],
] as const)('%s says that the addresses failed to load, and can try again', async (address, kind) => {
  const { back, button, demo, field, findPlacePage, open, openAddress, press } = await start()
  demo.faults.set('deliveryaddress/list/all', { kind, times: 2 })
  void openAddress(address)
  await press('Refresh')
  await button('Refresh')
  void open(findPlacePage)
  await field('Postal code or places')
  await back()
  await button(/18 Sago Street/)
})

it('never says that a user has no address who only could not be signed in again', async () => {
  const app = await start()
  void app.open(app.addressBookPage)
  await app.button(/18 Sago Street/)
  app.demo.faults.set('mobile/login/v2', { kind: 'fail' })
  const { button, press, screen } = await reloadApp(app.demo)
  await press('Cancel')
  await button('Refresh')
  expect(screen.queryByText('No address, please add')).toBeNull()
})

describe('picking an address for an order', () => {
  it('picks the first address as soon as it is saved', async () => {
    const app = await start(thao)
    const { addressBookPage, book, open, press, screen } = app
    const picked = open(addressBookPage, { navigationType: 2 })
    await screen.findByText('No address, please add')
    await press('Add New Address')
    await fillIn(app)
    await press('Save')
    const address = (await picked)!
    expect(address).toMatchObject({ buildingName: 'Granite Tower', unitNo: '#18-03' })
    expect(address).toMatchObject({ countryArea: thao.dialCode, mobile: thao.mobile })
    expect(book.saved).toMatchObject([address])
    const { addressId } = address
    await vi.waitFor(() => {
      expect(book.chosen).toMatchObject({ byDefault: { addressId }, forOrder: { addressId } })
    })
  })

  it('needs a tap if it is not the first one, and a long press only edits', async () => {
    const app = await start(arjun)
    const { addressBookPage, back, book, demo, button, open, press, user } = app
    const { byDefault } = book.chosen
    void open(addressBookPage, { navigationType: 2 })
    const card = await button(/148 Serangoon Road/)
    await press('Add New Address')
    await button('Save')
    demo.calls.length = 0
    await back()
    await vi.waitFor(() => expect(demo.calls.every(({ status }) => status) && demo.calls.length).toBeGreaterThan(1))

    await user.pointer({ keys: '[MouseLeft>]', target: card })
    await button('Save')
    await user.pointer({ keys: '[/MouseLeft]', target: card })
    await back()
    await press('Add New Address')
    await fillIn(app)
    await press('Save')
    await button(/Granite Tower/)
    await button(/148 Serangoon Road/)
    expect(demo.calls.map(({ path }) => path)).not.toContainEqual(expect.stringMatching('choose/cache'))
    expect(book.chosen.byDefault).toEqual(byDefault)
  })

  it.each(['known', 'unknown'])('leaves the place of the app, and a default address that is %s', async (is) => {
    const { addressBookPage, book, demo, open, place, press } = await start()
    const { findOrderAddress } = await import('./pickedAddress')
    if (is === 'unknown') demo.faults.set('order/deliveryaddress/cache/get', { kind: 'drop' })
    demo.faults.set('choose/cache/save', { kind: 'delay', milliseconds: 100 })
    const before = book.chosen.byDefault.addressId
    const picked = open(addressBookPage, { navigationType: 2 })
    await press(/28 Jalan Kiara/)
    const { addressId } = (await picked)!
    expect(place).toMatchObject({ city: 'Singapore', address: 'Here' })
    expect(await findOrderAddress()).toMatchObject({ addressId })
    expect(book.chosen.byDefault.addressId).toBe(before)
  })
})

describe('the default address', () => {
  it('is cleared when its switch is turned off', async () => {
    const { addressBookPage, book, field, open, press, screen, user } = await start()
    void open(addressBookPage)
    await press(/18 Sago Street.*Default/)
    await user.click(await field(/^Default Address/))
    await press('Save')
    await screen.findByText('Saved successfully')
    await press(/18 Sago Street/)
    expect(await field(/^Default Address/)).toHaveProperty('checked', false)
    expect(book.chosen.byDefault).toEqual({})
  })

  it('stays if the services refuse to delete it, and is cleared once it is deleted', async () => {
    const { addressBookPage, book, demo, button, open, place, press, screen, user } = await start()
    const { placeOf } = await import('@/app/place')
    const home = structuredClone(book.saved[0]!)
    place.set(placeOf(home))
    book.chosen.forOrder = home
    demo.faults.set('deliveryaddress/delete', { kind: 'refuse', message: 'An order is on its way there' })
    void open(addressBookPage)
    const remove = async () => {
      await button(/18 Sago Street.*Default/)
      await user.click(screen.getAllByRole('button', { name: 'Delete Address' })[0]!)
    }

    await remove()
    await press('Cancel')
    await remove()
    await press('Confirm')
    await screen.findByText('An order is on its way there')
    expect(demo.calls.filter(({ path }) => path.endsWith('cache/save'))).toEqual([])
    expect(place.addressInfo?.addressId).toBe(home.addressId)

    demo.faults.clear()
    await remove()
    await press('Confirm')
    await screen.findByText('Deleted successfully')
    await vi.waitFor(() => expect(screen.queryByText('Default')).toBeNull())
    expect(book.chosen).toEqual({ byDefault: {}, forOrder: {} })
    expect(place).toMatchObject({ city: 'Singapore', addressInfo: undefined })
  })
})

describe('the form', () => {
  it('keeps its entries when saving fails, and saves once on a double tap', async () => {
    const app = await start()
    const { addressFormPage, callsOf, demo, field, button, open, place, press, screen, user } = app
    place.$reset()
    const saved = open(addressFormPage)
    await fillIn(app)
    demo.faults.set('deliveryaddress/add', { kind: 'refuse', message: "We don't go there yet", times: 1 })
    await press('Save')
    await screen.findByText("We don't go there yet")
    expect(await field(/^Detail/)).toHaveProperty('value', '#18-03')

    // Only the answer gets lost, so another try would add the address twice.
    demo.faults.set('deliveryaddress/add', { kind: 'lose', times: 1 })
    demo.calls.length = 0
    await user.dblClick(await button('Save'))
    await saved
    expect(callsOf('deliveryaddress/add')).toHaveLength(1)
    // Nobody knew where the app delivers to.
    expect(place).toMatchObject({ city: 'Singapore', addressInfo: { unitNo: '#18-03' } })
  })

  it('is saved after signing in again if the session had ended', async () => {
    const app = await start()
    const { addressFormPage, book, demo, field, fillInSignIn, open, press, user } = app
    const saved = open(addressFormPage)
    await fillIn(app)
    await user.click(await field(/^Default Address/))
    const before = book.saved.length
    demo.world.sessions.end(linMei.userId)
    await press('Save')
    await press('Sign In')
    await fillInSignIn(linMei.mobile)
    expect(await saved).toMatchObject({ unitNo: '#18-03', userId: linMei.userId })
    expect(book.saved).toHaveLength(before + 1)
    expect(book.chosen.byDefault).toMatchObject({ unitNo: '#18-03' })
  })

  it('refuses a second number from another country', async () => {
    const app = await start()
    const { addressFormPage, field, open, press, screen, type } = app
    const saved = open(addressFormPage)
    await fillIn(app)
    await type('Mobile', '+855 12 345 678')
    await type('Alternate Mobile', '+60 12-345 6789')
    await press('Save')
    await screen.findByText('Please enter the phone number as required')
    expect((await field('Mobile')).value).toBe('12345678')
    const refused = await field('Alternate Mobile')
    expect(refused.getAttribute('aria-invalid')).toBe('true')
    await type('Alternate Mobile', '012 999 888')
    expect(refused.getAttribute('aria-invalid')).toBeNull()
    await press('Save')
    expect(await saved).toMatchObject({ countryArea: '+855', mobile: '12345678', standbyMobile: '12999888' })
  })

  it('clears the condominium name when the building type changes', async () => {
    const { addressBookPage, book, field, open, place, press, screen } = await start()
    const { placeOf } = await import('@/app/place')
    place.set(placeOf(book.saved[2]!))
    void open(addressBookPage)
    await press(/Hornbill Heights/)
    expect(await field("Please enter the condo's name")).toHaveProperty('value', 'Hornbill Heights')
    await press('Condo')
    await press('Hotel')
    await press('Save')
    await screen.findByText('Saved successfully')
    expect(book.saved[2]).toMatchObject({ buildingType: 'Hotel', countryArea: '+60' })
    expect(place.addressInfo).toMatchObject({ buildingType: 'Hotel', buildingDetail: '' })
  })
})

it("offers the country's building types, and keeps a foreign one until another is chosen", async () => {
  const { buildingTypePage, button, open, place, press } = await start()
  const factory = { buildingType: 'Factory', buildingTypeDesc: '工厂 Factory' }
  const kept = open(buildingTypePage, { buildType: factory.buildingType, buildTypeDesc: factory.buildingTypeDesc })
  await button("Worker's Dormitory")
  await press('Ok')
  expect(await kept).toEqual(factory)

  place.set({ countryCode: 'MY' })
  const chosen = open(buildingTypePage, { buildType: 'HDB', buildTypeDesc: 'HDB' })
  await button('Factory')
  await press('Ok')
  expect(await chosen).toEqual({ buildingType: 'HDB', buildingTypeDesc: 'Apartment/Flat' })

  const none = open(buildingTypePage, { buildType: 'HDB', buildTypeDesc: 'HDB' })
  await press('Apartment/Flat')
  await press('Ok')
  expect(await none).toEqual({ buildingType: '', buildingTypeDesc: '' })
})

it('has its label, and can be changed, also where the services write its texts as numbers', async () => {
  const { addressBookPage, book, button, open, press } = await start(arjun)
  Object.assign(book.saved[0]!, { addressLabel: 0, mobile: Number(arjun.mobile) })
  void open(addressBookPage)
  await button(/148 Serangoon Road.*Home/s)
  await press('Edit Address')
  await press('Save')
  await vi.waitFor(() => expect(book.saved[0]).toMatchObject({ addressLabel: '0', mobile: arjun.mobile }))
})

describe('the older form', () => {
  const startOlderForm = async () => {
    const app = await start()
    const { book, legacyAddressFormPage, open } = app
    const old = { ...book.saved[3]!, city: 'Singapore', countryCode: 'SG' }
    Object.assign(book.saved[3]!, old)
    return { ...app, old, saved: open(legacyAddressFormPage, { action: 'edit' }, old) }
  }

  it("keeps the fields that it doesn't show", async () => {
    const { book, old, press, saved, type } = await startOlderForm()
    await type('Contact', 'Arjun')
    await press('Save')
    await saved
    expect(book.saved[3]).toEqual({ ...old, userName: 'Arjun', addressLabel: '', shortF: '', buildingType: '' })
  })

  it('fills in the address of the latest postal code', async () => {
    const { callsOf, demo, field, button, press, saved, screen, type } = await startOlderForm()
    demo.faults.set('address/by/postcode', { kind: 'delay', milliseconds: 300, times: 1 })
    await type('Postal code', '048620')
    await type('Postal code', '059017')
    await vi.waitFor(async () => expect((await field('Full Address')).value).toContain('Sago'))
    await vi.waitFor(() => expect(callsOf('by/postcode').map(({ status }) => status)).toEqual([200, 200]))
    expect((await field('Full Address')).value).toContain('Sago')

    await type('Postal code', '000000')
    await screen.findByText('Unknown postal code')
    await button('Save')
    await press('Save')
    await screen.findByText('Please enter a valid postal code')
    await type('Postal code', '059017')
    await press('Save')
    expect(await saved).toMatchObject({ postalCode: '059017', latitude: 1.2821 })
  })

  it('looks a postal code up again that the services could not tell', async () => {
    const { demo, press, saved, screen, type } = await startOlderForm()
    demo.faults.set('address/by/postcode', { kind: 'drop' })
    await type('Postal code', '059017')
    await screen.findByText('Request Failed')
    await press('Save')
    demo.faults.clear()
    await press('Save')
    expect(await saved).toMatchObject({ postalCode: '059017', latitude: 1.2821 })
  })

  it('asks before it saves an address without a postal code', async () => {
    const { callsOf, button, legacyAddressFormPage, open, place, press, screen, type } = await start()
    const saved = open(legacyAddressFormPage)
    await type('Contact', 'Lin Mei')
    await type('Phone', '91234567')
    await type('Building/Unit NO.', '#05-12')
    await press('Save')
    await button('Ignore')
    history.back()
    await vi.waitFor(() => expect(screen.queryByText('Warning')).toBeNull())
    expect(callsOf('deliveryaddress/add')).toEqual([])
    await press('Save')
    await press('Ignore')
    expect(await saved).toMatchObject({ addressDetail: '#05-12', latitude: place.latitude })
  })
})

it('keeps editing the same address after a reload', async () => {
  const { addressBookPage, demo, open, press } = await start()
  void open(addressBookPage)
  await press('Edit Address')
  const { button } = await reloadApp(demo)
  await button('Save')
  expect(document.title).toBe('Edit Address')
})

it('a new address stays in its form through reloads, also while its place is searched for', async () => {
  const { addressFormPage, demo, open, press, type } = await start()
  void open(addressFormPage)
  await type(/^Name/, 'Thảo')
  await type('Mobile', '+60 12-345 6789')
  await press('Select address')
  const search = await reloadApp(demo)
  await search.type('Postal code or places', 'Raffles{Enter}')
  await search.press(/^Granite Tower/)
  await search.type(/^Detail/, '#18-03')
  const { press: pressAgain } = await reloadApp(demo)
  await pressAgain('Save')
  const entered = { userName: 'Thảo', countryArea: '+60', mobile: '123456789', unitNo: '#18-03' }
  const { saved } = demo.world.addresses.of(linMei.userId)
  await vi.waitFor(() => expect(saved.at(-1)).toMatchObject({ ...entered, buildingName: 'Granite Tower' }))
})

it('returns the address picked after a failed order, and changes nothing else', async () => {
  const { addressBookPage, open, place, press } = await start()
  const named = open(addressBookPage, { navigationType: 5 })
  await press(/28 Jalan Kiara/)
  expect(await named).toMatchObject({ city: 'Kuala Lumpur' })
  expect(place.city).toBe('Singapore')
})

it('asks a visitor to sign in before an address is saved', async () => {
  const app = await startApp()
  const { addressFormPage } = await import('../routes')
  void app.open(addressFormPage)
  await app.type('Mobile', '81234567')
  await fillIn(app)
  await app.press('Save')
  await vi.waitFor(() => expect(location.hash).toContain('pages/my/login'))
})
