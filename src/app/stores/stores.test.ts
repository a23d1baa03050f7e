import { expect, it, vi } from 'vitest'
import { returnToApp } from '../../../tests/returnToApp'
import { reloadApp, startApp } from '../../../tests/startApp'

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { useCheckoutMemory } = await import('../checkoutMemory')
  const { placeOf, useDefaultAddress, usePlace } = await import('../place')
  const { forgetUser } = await import('./stores')
  return {
    ...app,
    defaultAddress: useDefaultAddress(),
    memory: useCheckoutMemory(),
    place: usePlace(),
    placeOf,
    forgetUser,
  }
}

const LIN_MEI = '91234567'

it('a sign-out clears everything but the country and the rough position', async () => {
  const { defaultAddress, forgetUser, memory, place, placeOf, signIn } = await start()
  await signIn(LIN_MEI)
  await defaultAddress.load()
  place.set(placeOf(defaultAddress.address!))
  memory.payType = 'PAY_NOW'
  const { useCart } = await import('../carts')
  const line = { dishId: 1, dishPrice: 5, dishCount: 1, dishExtra: '', restaurantId: 101 }
  useCart('r101').add(line as never, { restaurantId: 101 } as never)

  forgetUser()
  expect(memory).toMatchObject({ addressInfo: undefined, payType: '' })
  expect(place).toMatchObject({
    countryCode: 'SG',
    latitude: 1.28,
    longitude: 103.84,
    city: '',
    address: '',
    addressInfo: undefined,
  })
  expect(useCart('r101').lines.value).toEqual([])
  await vi.waitFor(() => expect(JSON.stringify({ ...localStorage })).not.toMatch(/Sago|dishId/))
})

it("the phone's id and country survive a sign-out and a restart", async () => {
  const { demo, forgetUser, place, signIn } = await start({ locale: 'vn' })
  await signIn(LIN_MEI)
  place.set({ countryCode: 'MY' })
  await vi.waitFor(() => expect(place.currency).toBe('RM'))
  localStorage.setItem('cid', 'a1b2')
  forgetUser()
  expect({ ...localStorage }).toMatchObject({ locale: 'vn', cid: 'a1b2' })

  demo.faults.set('order/systemconfig/list', { kind: 'drop' })
  const again = await start({ demo })
  expect(again.place).toMatchObject({ countryCode: 'MY', currency: 'RM' })
})

it('two windows keep what the other one has stored', async () => {
  const { memory, place } = await start()
  const storeElsewhere = (key: string, state: object) => {
    localStorage.setItem(key, JSON.stringify({ ...JSON.parse(localStorage.getItem(key) ?? '{}'), ...state }))
    dispatchEvent(new StorageEvent('storage', { key }))
  }
  const stored = (key: string) => JSON.parse(localStorage.getItem(key)!)

  memory.rememberDate(101, { deliveryDate: { value: 'today' } })
  storeElsewhere('temp_cartdata_v3', { payType: 'PAY_NOW', lastDeliveryDate: { 102: {} } })
  memory.tableware = 5
  expect(stored('temp_cartdata_v3')).toMatchObject({ payType: 'PAY_NOW', tableware: 5, lastDeliveryDate: { 102: {} } })
  expect(memory.payType).toBe('')

  place.set({ countryCode: 'SG', city: 'Singapore' })
  storeElsewhere('init-address', { countryCode: 'MY', city: 'Ipoh' })
  place.set({ countryCode: 'SG', city: 'Singapore', address: '18 Sago Street' })
  expect(stored('init-address')).toMatchObject({ countryCode: 'SG', city: 'Singapore' })

  const { useMoneyUnderWay } = await import('@/checkout/pay/moneyUnderWay')
  const underWay = useMoneyUnderWay()
  underWay.add('1')
  storeElsewhere('moneyUnderWay', { orders: ['1', '2'] })
  expect(underWay.orders).toEqual(['1', '2'])
  underWay.add('3')
  expect(stored('moneyUnderWay').orders).toEqual(['1', '2', '3'])
  // A window that sleeps hears of nothing.
  localStorage.setItem('moneyUnderWay', JSON.stringify({ orders: ['3'] }))
  returnToApp()
  expect(underWay.orders).toEqual(['3'])
})

it('what a full device has no room for is still there when the user returns to the app', async () => {
  await start()
  const { useChinaContact } = await import('@/checkout/address/chinaContact')
  const contact = useChinaContact()
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('No room', 'QuotaExceededError')
  })
  contact.consignee = 'Wang Wei'
  returnToApp()
  full.mockRestore()
  expect(contact.consignee).toBe('Wang Wei')
})

it.each(['here', 'while the window was closed'])(
  'a sign-out %s clears what pages have kept for a reload',
  async (where) => {
    const { demo, forgetUser, open, screen, signIn } = await start()
    await signIn(LIN_MEI)
    const { addressFormPage } = await import('@/account/routes')
    void open(addressFormPage, { action: 'edit' }, demo.world.addresses.of(10_001).saved[0])
    await screen.findByDisplayValue('Lin Mei')
    if (where === 'here') forgetUser()
    else localStorage.removeItem('loginInfo')

    await reloadApp(demo)
    await screen.findByRole('button', { name: 'Save' })
    expect(screen.queryByDisplayValue('Lin Mei')).toBeNull()
    expect(JSON.stringify([{ ...sessionStorage }, history.state])).not.toContain('Sago')
  },
)

it('no two stores have the same name or the same record on the device', () => {
  const sources = import.meta.glob<string>('/src/**/*.ts', { query: '?raw', import: 'default', eager: true })
  const names = Object.entries(sources).flatMap(([file, source]) =>
    file.endsWith('.test.ts') ? [] : (source.match(/\b(defineStore\(|key: )'[^']+'/g) ?? []),
  )
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([])
})
