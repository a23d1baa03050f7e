import { useCustomerService } from '@/app/contact/customerService'
import { placeOf, usePlace, type AddressInfo, type Place } from '@/app/place'
import { markAsFound } from '@/app/place/findPlace'
import { useSession } from '@/app/session'
import { homePage } from '@/home/routes'
import { open, switchTab } from '@/kit/pages'
import { addressFormPage } from '../../routes'
import { sendOrdersTo } from '../pickedAddress'
import type { AutocompletePlace } from '../services'
import { makeDefaultIfNone } from '../useAddresses'

/** Moves the whole app to a place, and shows its home. */
async function deliverTo(place: Partial<Place>) {
  usePlace().set(place)
  // This replaces the address that was picked earlier for an order. For visitors, signing in does the same.
  if (useSession().isSignedIn) sendOrdersTo(place.addressInfo)
  await switchTab(homePage)
}

/** Moves the app to where the phone is. The next start locates the phone again. */
export function deliverHere(here: Partial<Place>) {
  markAsFound()
  return deliverTo(here)
}

export async function deliverToFound(found: AutocompletePlace) {
  const { buildingName, address, latitude, longitude, city, cityCode = '', country, countryCode } = found
  await deliverTo({
    latitude,
    longitude,
    city,
    cityCode,
    country,
    countryCode,
    address,
    tempAddress: { buildingName, addressDetail: address, countryCode, latitude, longitude },
    isPicked: true,
  })
}

export async function deliverToAddress(address: AddressInfo) {
  if (!address.countryCode) return
  await deliverTo({ ...placeOf(address), isPicked: true })
  void makeDefaultIfNone(address)
  void useCustomerService().findChat()
}

/** The form itself moves the app to an address that is added here. */
export async function deliverToNewAddress() {
  if (await open(addressFormPage, { action: 'home' })) await switchTab(homePage)
}
