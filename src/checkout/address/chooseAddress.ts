import type { AddressInfo, Place } from '@/app/place'

interface Known {
  /** What the user picked for an order, on any of his phones. */
  picked?: AddressInfo
  byDefault?: AddressInfo
  place: Pick<Place, 'addressInfo' | 'tempAddress' | 'countryCode'>
}

/** The address that an order goes to, unless the user picks another one. Where none is sure to be meant, he has to. */
export function chooseAddress({ picked, byDefault, place }: Known): AddressInfo | undefined {
  if (picked?.addressId) return picked
  const known = [byDefault, place.addressInfo].filter((address) => address?.addressId)
  const { tempAddress } = place
  if (tempAddress) return known.find((address) => address!.addressDetail === tempAddress.addressDetail)
  return place.addressInfo?.countryCode
    ? place.addressInfo
    : known.find((address) => address!.countryCode === place.countryCode)
}
