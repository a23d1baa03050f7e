// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'

const atHome = { latitude: 1.2816, longitude: 103.8446 }
const newAddress = { userName: 'Wen', mobile: '98765432', unitNo: '#01-01', ...atHome }

/**
 * Each test calls this for a demo of its own, so addresses added or deleted in one test don't show
 * in another.
 */
function served() {
  const demo = createDemo()

  /** The services, as one user meets them. */
  function as(mobile?: string) {
    const phone = phoneOn(demo, { mobile })
    const get = (path: string, query?: object) => phone.get(`divudodu/wxapi/${path}`, query)
    return {
      get,
      post: (path: string, body: object) => phone.post(`divudodu/wxapi/${path}`, body),
      list: async () => (await get('user/deliveryaddress/list/all')).data,
      locate: async (markers: object) => (await get('user/location/locate', { markers })).data,
    }
  }
  return { linMei: as('91234567'), arjun: as('82345678'), visitor: as() }
}

/**
 * These are matched as parts of an answer. A refusal needs a message of at least one character,
 * whatever its words are.
 */
const accepted = { code: '1' }
const refused = { code: '0', message: expect.stringMatching(/./) }
const manualChoice = '/order/deliveryaddress/manual/choose/cache'

test("Nobody sees, changes, picks or deletes another user's address", async () => {
  const { linMei, arjun, visitor } = served()
  const before = await linMei.list()
  const [{ addressId }] = before
  // The id is a real one from Lin Mei's book. Arjun's requests fail because ids are looked up in
  // the book of the user who asks.
  const addressInfo = { addressId, mobile: '80000000' }

  expect(await arjun.get('user/deliveryaddress/update', { addressInfo })).toMatchObject(refused)
  expect(await arjun.get('user/deliveryaddress/delete', { addressId })).toMatchObject(refused)
  expect(await arjun.post(`${manualChoice}/save`, { addressId })).toMatchObject(refused)
  expect(await arjun.get('order/deliveryaddress/addrId/get', { addrId: addressId })).toMatchObject({ data: null })
  expect(await arjun.get('user/deliveryaddress/available', { addressId })).toMatchObject({ data: { available: 'N' } })
  // Sending a user's id along doesn't make a visitor that user.
  expect(await visitor.get('user/deliveryaddress/list/all', { userId: 10_001 })).toMatchObject(refused)
  // The refusals alone wouldn't prove that nothing was written, so the list is compared as well.
  expect(await linMei.list()).toEqual(before)
})

test('A new address can become the default one, and needs a position and a contact', async () => {
  const { arjun } = served()
  const add = (addressInfo: object, defaultAddress = 'N') =>
    arjun.get('user/deliveryaddress/add', { addressInfo, defaultAddress })
  const { userName, ...nobody } = newAddress
  // Nothing at all, no name, a phone number of blanks, and half a position. Each asks to become
  // the default, so a check made too late would leave traces.
  for (const incomplete of [{}, nobody, { ...newAddress, mobile: ' ' }, { ...newAddress, latitude: undefined }]) {
    expect(await add(incomplete, 'Y')).toMatchObject(refused)
  }
  // Arjun starts with one saved address, and the refused ones must not be added to it.
  expect(await arjun.list()).toHaveLength(1)

  const byDefault = async () => (await arjun.get('order/deliveryaddress/cache/get')).data
  await add(newAddress)
  // Arjun has no default at the start, and an address added with 'N' doesn't become one.
  expect(await byDefault()).toEqual({})
  // Both ids belong to Lin Mei, and the service has to replace them with its own.
  await add({ ...newAddress, userId: 10_001, addressId: 40_001 }, 'Y')
  const [, , added] = await arjun.list()
  expect(added).toMatchObject({ ...newAddress, userId: 10_002 })
  expect(await byDefault()).toEqual(added)
})

test('A change keeps all other fields, and shows wherever the address was chosen', async () => {
  const { linMei } = served()
  const [, , condominium] = await linMei.list()
  // The building's name is taken out of the rest, because the last step expects it to be gone.
  const { addressId, buildingDetail, ...rest } = condominium
  // The choice is stored as sent, so it is a second object beside the saved one, and an update has
  // to reach both.
  await linMei.post(`${manualChoice}/save`, condominium)
  const change = (changes: object) =>
    linMei.get('user/deliveryaddress/update', { addressInfo: { addressId, ...changes } })
  const choice = async () => (await linMei.get(`${manualChoice}/get`)).data

  // An empty name replaces the saved one before the check, so it is refused, whereas a name that
  // isn't sent stays as it was.
  expect(await change({ userName: '' })).toMatchObject(refused)
  expect(await change({ unitNo: 'B-1' })).toMatchObject(accepted)
  expect(await choice()).toEqual({ ...condominium, unitNo: 'B-1' })
  const hotel = { buildingType: 'Hotel', buildingTypeDesc: 'Hotel' }
  await change(hotel)
  // A hotel isn't a condominium, so buildingDetail disappears while the earlier unit number
  // remains.
  expect(await choice()).toEqual({ addressId, ...rest, unitNo: 'B-1', ...hotel })
})

test('A deleted address is no longer chosen', async () => {
  const { linMei } = served()
  const [home] = await linMei.list()
  const choices = () =>
    Promise.all(
      ['order/deliveryaddress/cache', manualChoice].map(async (cache) => (await linMei.get(`${cache}/get`)).data),
    )
  // Home is already the default address from the start. Now it is also picked for the order, so
  // one deletion has to clear two choices.
  await linMei.post(`${manualChoice}/save`, home)
  expect(await choices()).toEqual([home, home])
  expect(await linMei.get('user/deliveryaddress/delete', { addressId: home.addressId })).toMatchObject(accepted)
  expect(await choices()).toEqual([{}, {}])
})

test('A phone is at a saved address, near a known place, or counts as being in Singapore', async () => {
  const { linMei, visitor } = served()
  const [home] = await linMei.list()
  // This second address lies at the same point and has a country, so it competes with home, which
  // wins as the default.
  await linMei.get('user/deliveryaddress/add', { addressInfo: { ...newAddress, countryCode: 'SG' } })
  expect(await linMei.locate(atHome)).toEqual({
    city: 'Singapore',
    cityCode: 'SIN',
    country: 'Singapore',
    countryCode: 'SG',
    deliveryAddress: home,
  })
  const { deliveryAddress } = await visitor.locate(atHome)
  expect(deliveryAddress).toMatchObject({ addressDetail: '18 Sago Street, Singapore 059017', latitude: home.latitude })
  // A visitor gets the street from the known places, which must not look like a saved address.
  expect(deliveryAddress).not.toHaveProperty('addressId')
  expect(await linMei.locate({ latitude: 1.4577, longitude: 103.7651 })).toMatchObject({ countryCode: 'MY' })
  const inTheReserve = { latitude: 1.37, longitude: 103.8 }
  // For these four no delivery address may come back. toEqual would also accept one that is
  // undefined.
  for (const nowhereKnown of [inTheReserve, { latitude: 0, longitude: -30 }, { latitude: 52.5, longitude: 13.4 }, {}]) {
    expect(await linMei.locate(nowhereKnown)).toEqual({
      city: 'Singapore',
      cityCode: 'SIN',
      country: 'Singapore',
      countryCode: 'SG',
    })
  }
})
