import { isSameCountry, type AddressInfo, type Place } from '@/app/place'

interface Known {
  /** What the user picked last for an order, on any of his phones. */
  picked?: AddressInfo | null
  byDefault?: AddressInfo
  place: Pick<Place, 'addressInfo' | 'tempAddress' | 'countryCode'>
}

/** The address that an order goes to, unless the user picks another one. Where none is sure to be meant, he has to. */
export function chooseAddress({ picked, byDefault, place }: Known) {
  const { addressInfo, tempAddress, countryCode } = place
  const isPossible = (address?: AddressInfo | null): address is AddressInfo =>
    Boolean(address?.addressId) && (!countryCode || isSameCountry(address?.countryCode, countryCode))

  if (isPossible(picked)) return picked
  const known = [addressInfo, byDefault].filter(isPossible)
  return tempAddress ? known.find(({ addressDetail }) => addressDetail === tempAddress.addressDetail) : known[0]
}
