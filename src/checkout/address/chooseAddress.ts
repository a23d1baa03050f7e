import { isSameCountry, type AddressInfo, type Place } from '@/app/place'

interface KnownAddresses {
  /** The one that the user picked last for an order, on any phone. */
  picked?: AddressInfo | null
  byDefault?: AddressInfo
  place: Pick<Place, 'addressInfo' | 'tempAddress'>
  /** Where the order is from. It goes to no other country. */
  countryCode: string
}

/** The address that is preselected for an order; nothing where the user has to pick one. */
export function chooseAddress({ picked, byDefault, place, countryCode }: KnownAddresses) {
  const { addressInfo, tempAddress } = place
  const isPossible = (address?: AddressInfo | null): address is AddressInfo =>
    Boolean(address?.addressId) && (!countryCode || isSameCountry(address?.countryCode, countryCode))

  if (isPossible(picked)) return picked
  const saved = [addressInfo, byDefault].filter(isPossible)
  return tempAddress ? saved.find(({ addressDetail }) => addressDetail === tempAddress.addressDetail) : saved[0]
}
