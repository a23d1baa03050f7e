/*
 * Keeps saved addresses in memory, one book per user, and fills the books of two users with demo
 * data. A book is made the first time it is asked for. It holds the saved list and two chosen
 * addresses, which may be the very objects in that list or separate copies with the same id.
 * Changes and removals therefore match the chosen ones by id.
 */
import type { AddressInfo } from '@/app/place'
import { people } from '../../world/catalogue/known.ts'
import { addressOf, placeAt } from '../../world/places.ts'
import type { World } from '../../world/world.ts'

type SavedAddress = AddressInfo & Required<Pick<AddressInfo, 'addressId' | 'userId'>>

export type AddressBook = ReturnType<typeof createAddressBook>

/** One user's saved addresses. */
function createAddressBook(userId: number, nextId: () => number) {
  const saved: SavedAddress[] = []
  /** The address that checkouts start with, and the one picked for an order. Each is empty where there is none. */
  const chosen: Record<'byDefault' | 'forOrder', AddressInfo> = { byDefault: {}, forOrder: {} }

  return {
    saved,
    chosen,
    find: (addressId?: number) => saved.find((address) => address.addressId === addressId),
    add(address: AddressInfo) {
      // The new id and the owner come after the spread, so an id or a user sent along with the
      // address is overwritten.
      const added = { ...address, addressId: nextId(), userId }
      saved.push(added)
      return added
    },
    update(address: SavedAddress, changes: AddressInfo) {
      // An empty choice has no id and is skipped. The owner is written after the changes, so these
      // can't move an address to another user.
      for (const copy of [address, chosen.byDefault, chosen.forOrder]) {
        if (copy.addressId !== address.addressId) continue
        Object.assign(copy, changes, { userId })
        // Only condominiums have this name, and the app doesn't send it for other buildings.
        if (copy.buildingType !== 'Condo') delete copy.buildingDetail
      }
    },
    remove(address: SavedAddress) {
      // The address has to be the object from the saved list, as find returns it, because indexOf
      // compares by identity.
      saved.splice(saved.indexOf(address), 1)
      if (chosen.byDefault.addressId === address.addressId) chosen.byDefault = {}
      if (chosen.forOrder.addressId === address.addressId) chosen.forOrder = {}
    },
  }
}

/** The addresses of all users. */
export function createAddresses({ users }: World) {
  const books = new Map<number, AddressBook>()
  let lastId = 40_000

  function of(userId: number) {
    // The counter is shared by all books, so no two users have the same address id. The first one
    // is 40001.
    const book = books.get(userId) ?? createAddressBook(userId, () => ++lastId)
    books.set(userId, book)
    return book
  }

  const addressAt = (street: string) => addressOf(placeAt(street))

  const linMei = users.byId(people.linMei)!.info
  const herBook = of(linMei.userId)
  const herPhone = { userName: linMei.nickName, mobile: linMei.mobile, countryArea: '+65' }
  herBook.chosen.byDefault = herBook.add({
    ...addressAt('18 Sago Street'),
    ...herPhone,
    unitNo: '#05-12',
    addressLabel: '0',
  })
  herBook.add({
    ...addressAt('20 Raffles Place'),
    ...herPhone,
    unitNo: '#18-03',
    addressLabel: '1',
    buildingType: 'Office',
    buildingTypeDesc: 'Office',
  })
  // The tests take this one by its place in the list, as the third.
  herBook.add({
    ...addressAt('28 Jalan Kiara'),
    userName: 'Lin Wei',
    mobile: '123456789',
    countryArea: '+60',
    unitNo: 'A-12-3',
    buildingName: '',
    buildingType: 'Condo',
    buildingTypeDesc: 'Condo',
    buildingDetail: 'Hornbill Heights',
  })
  // An old record, saved before addresses had a country.
  herBook.add({
    userName: linMei.nickName,
    mobile: linMei.mobile,
    postalCode: '140170',
    buildingName: 'Blk 170',
    streetName: '170 Stirling Road',
    addressDetail: '#09-41',
    latitude: 1.2915,
    longitude: 103.803,
  })

  const arjun = users.byId(people.arjun)!.info
  of(arjun.userId).add({
    ...addressAt('148 Serangoon Road'),
    userName: arjun.nickName,
    mobile: arjun.mobile,
    countryArea: '+65',
    unitNo: '#02-08',
    addressLabel: '0',
  })

  return { of }
}
