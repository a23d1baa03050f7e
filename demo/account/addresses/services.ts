/*
 * Serves the phone's location and the address requests of signed-in users. Most routes go through
 * forOwners, which finds the user's book and hands it to the handler, while the location route
 * also answers visitors. Handlers parse what was sent, insist on what they need, and change the
 * book after that, so a refused request leaves it as it was. The two choices, the default and the
 * one for an order, are both saved by the same function.
 */
import { type Context, Hono } from 'hono'
import type {
  addAddress,
  checkAddress,
  deleteAddress,
  getAddress,
  getChosenAddress,
  listAddresses,
  listOrderAddresses,
  saveChosenAddress,
  updateAddress,
} from '@/account/addresses/services'
import type { AddressInfo } from '@/app/place'
import type { getDefaultAddress, saveDefaultAddress } from '@/app/place/defaultAddress'
import type { getPlaceAt } from '@/app/place/locate'
import type { Position } from '@/kit/device/position'
import { answer, forUsersOf } from '../../server/answer.ts'
import { only } from '../../server/only.ts'
import { insist } from '../../server/refusal.ts'
import { queryOf, type Sent, userOf } from '../../server/request.ts'
import { countedAt, nearby, places } from '../../world/places.ts'
import type { World } from '../../world/world.ts'
import type { AddressBook } from './addresses.ts'

const texts = {
  noPosition: { en: 'Please choose where the address is', zh: '请选择地址所在的位置' },
  noContact: { en: 'Please enter a contact and a phone number', zh: '请填写联系人和联系电话' },
  gone: { en: 'This address no longer exists', zh: '该地址已不存在' },
}

/**
 * The address travels as JSON text inside the query. Without it the result is an empty address,
 * which the later checks refuse.
 */
const sentAddress = (c: Context): AddressInfo => JSON.parse(queryOf<typeof updateAddress>(c).addressInfo || '{}')

function insistOnDetails({ latitude, longitude, userName, mobile }: AddressInfo) {
  // A coordinate of 0 counts as missing here, just like one that wasn't sent.
  insist(latitude && longitude, texts.noPosition)
  insist(userName?.trim() && mobile?.trim(), texts.noContact)
}

/** The saved address where the user is now, preferably the default one. Old records without a country don't count. */
function addressAt({ saved, chosen }: AddressBook, here: Position) {
  const near = nearby(saved, here, 300).filter(({ countryCode }) => countryCode)
  // If the default is among the addresses within 300 metres, it goes before the others. An empty
  // default has no id and matches none of them, so the first in the list is taken, or nothing if
  // the list is empty.
  return near.find(({ addressId }) => addressId === chosen.byDefault.addressId) ?? near[0]
}

/** What is known about a place that isn't a saved address. */
function streetAt(here: Position): AddressInfo | undefined {
  // The radius is wider than for saved addresses. Further than 500 metres from any known place
  // there is no street to name.
  const [place] = nearby(places, here, 500)
  return place && { addressDetail: place.address, ...only(place, ['countryCode', 'latitude', 'longitude']) }
}

/** Where the phone is, and the user's saved addresses. */
export function addressServices(world: World) {
  const forUsers = forUsersOf(world)
  // The book belongs to the user that forUsers recognised. Handlers don't take a user id from the
  // request, so an address id from another user's book is simply not found.
  const forOwners = (handle: (c: Context, book: AddressBook) => Response | Promise<Response>) =>
    forUsers((c, { info }) => handle(c, world.addresses.of(info.userId)))

  /** Remembers a chosen address. An empty one removes the choice. */
  function choose(c: Context, { chosen, find }: AddressBook, which: keyof typeof chosen, address: AddressInfo = {}) {
    // An address with an id must still be in this user's book. One without an id is accepted as it
    // is, which is also how the empty address gets through to remove the choice.
    insist(!address.addressId || find(address.addressId), texts.gone)
    // This is the object from the request and not the one in the saved list, which is why the book
    // compares ids when it updates or removes.
    chosen[which] = address
    return answer<typeof saveChosenAddress>(c, null)
  }

  return new Hono()
    .get('/user/location/locate', (c) => {
      const phone: Position = JSON.parse(queryOf<typeof getPlaceAt>(c).markers || '{}')
      const here = countedAt(phone)
      // There has to be a known place within 50 kilometres of the position that countedAt answers,
      // or reading the city fails.
      const { city, cityCode, country, countryCode } = nearby(places, here, 50_000)[0]!
      // Visitors have no user and so no saved address, but they still get the city and perhaps a
      // street.
      const user = userOf(c, world)
      const saved = user && addressAt(world.addresses.of(user.info.userId), here)
      // A phone that is elsewhere, and only counts as being here, has no address here.
      const deliveryAddress = here === phone ? (saved ?? streetAt(here)) : undefined
      return answer<typeof getPlaceAt>(c, { city, cityCode, country, countryCode, deliveryAddress })
    })
    .get(
      '/user/deliveryaddress/list/all',
      forOwners((c, { saved }) => answer<typeof listAddresses>(c, saved)),
    )
    .get(
      '/user/deliveryaddress/list',
      forOwners((c, { saved }) => answer<typeof listOrderAddresses>(c, { userDeliveryAddress: saved })),
    )
    .get(
      '/user/deliveryaddress/add',
      forOwners((c, book) => {
        const address = sentAddress(c)
        insistOnDetails(address)
        const added = book.add(address)
        // The default is the same object as in the saved list, so later changes show in both.
        if (queryOf<typeof addAddress>(c).defaultAddress === 'Y') book.chosen.byDefault = added
        return answer<typeof addAddress>(c, null)
      }),
    )
    .get(
      '/user/deliveryaddress/update',
      forOwners((c, book) => {
        const changes = sentAddress(c)
        const address = book.find(changes.addressId)
        insist(address, texts.gone)
        // The check looks at the address as it would be after the change. Sending just an id and a
        // unit number passes, because name, phone and position come from the saved address.
        insistOnDetails({ ...address, ...changes })
        book.update(address, changes)
        return answer<typeof updateAddress>(c, null)
      }),
    )
    .get(
      '/user/deliveryaddress/delete',
      forOwners((c, book) => {
        // Query values are text, and find compares strictly with numbers. A missing id becomes
        // NaN, which equals no id and is refused as gone.
        const address = book.find(Number(queryOf<typeof deleteAddress>(c).addressId))
        insist(address, texts.gone)
        book.remove(address)
        return answer<typeof deleteAddress>(c, null)
      }),
    )
    .get(
      '/user/deliveryaddress/available',
      forOwners((c, { find }) => {
        const address = find(Number(queryOf<typeof checkAddress>(c).addressId))
        // An unknown id is an ordinary answer here and not a refusal.
        return answer<typeof checkAddress>(c, { available: address ? 'Y' : 'N' })
      }),
    )
    .get(
      '/order/deliveryaddress/addrId/get',
      forOwners((c, { find }) =>
        answer<typeof getAddress>(c, find(Number(queryOf<typeof getAddress>(c).addrId)) ?? null),
      ),
    )
    .get(
      '/order/deliveryaddress/cache/get',
      forOwners((c, { chosen }) => answer<typeof getDefaultAddress>(c, chosen.byDefault)),
    )
    .post(
      '/order/deliveryaddress/cache/save',
      forOwners(async (c, book) => {
        // This body wraps the address in a field, whereas the choice for an order is sent as the
        // address itself. If the field is missing, choose falls back to an empty address and
        // clears the default.
        const { deliveryAddress } = await c.req.json<Sent<typeof saveDefaultAddress>>()
        return choose(c, book, 'byDefault', deliveryAddress)
      }),
    )
    .get(
      '/order/deliveryaddress/manual/choose/cache/get',
      forOwners((c, { chosen }) => answer<typeof getChosenAddress>(c, chosen.forOrder)),
    )
    .post(
      '/order/deliveryaddress/manual/choose/cache/save',
      forOwners(async (c, book) => choose(c, book, 'forOrder', await c.req.json<Sent<typeof saveChosenAddress>>())),
    )
}
