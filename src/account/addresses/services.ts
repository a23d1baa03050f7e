import { addressNumbers, type AddressInfo } from '@/app/place'
import { endpoint, listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'

/** One result of a search for places. */
export interface AutocompletePlace {
  buildingName: string
  /** The address line. */
  address: string
  /** Shown if there is no name. */
  desc: string
  icon?: string
  latitude: number
  longitude: number
  city: string
  cityCode?: string
  country: string
  countryCode: string
}

/** The place that a Singapore postal code belongs to. */
export interface PostcodePlace {
  postalCode: string
  buildingName: string
  streetName: string
  streetNumber?: string
  shortF?: string
  latitude?: number
  longitude?: number
  buildingType?: string
}

/** Some services wrap the list. */
type AddressList = AddressInfo[] | { userDeliveryAddress?: AddressInfo[] } | undefined

/** Addresses of the older form have no dial code. They are left out. */
export const addressesIn = (data: AddressList) =>
  ((Array.isArray(data) ? data : data?.userDeliveryAddress) ?? []).filter(({ countryArea }) => countryArea)

export const listAddresses = endpoint<{ userId: number }, AddressList>({
  base: 'apiAddress',
  get: 'user/deliveryaddress/list/all',
  numbers: addressNumbers,
  quiet: true,
})

/** Only the addresses that an order can be sent to. */
export const listOrderAddresses = endpoint<{ userId: number }, AddressList>({
  base: 'apiAddress',
  get: 'user/deliveryaddress/list',
  numbers: addressNumbers,
  quiet: true,
})

export const addAddress = endpoint<{ addressInfo: AddressInfo; defaultAddress?: 'Y' | 'N' }>({
  base: 'apiAddress',
  get: 'user/deliveryaddress/add',
  quiet: true,
})

export const updateAddress = endpoint<{ addressInfo: AddressInfo }>({
  base: 'apiAddress',
  get: 'user/deliveryaddress/update',
  quiet: true,
})

export const deleteAddress = endpoint<{ addressId: number }>({
  base: 'apiAddress',
  get: 'user/deliveryaddress/delete',
  quiet: true,
})

/** Tells the services which address the user picked for an order. An empty one clears it. */
export const saveChosenAddress = endpoint<AddressInfo>({
  base: 'apiAddress',
  post: '/order/deliveryaddress/manual/choose/cache/save',
  token: 'header',
  quiet: true,
})

/** The address that the user picked for an order; empty if there is none. */
export const getChosenAddress = endpoint<{ userId: number }, AddressInfo | undefined>({
  base: 'apiAddress',
  get: '/order/deliveryaddress/manual/choose/cache/get',
  numbers: addressNumbers,
  token: 'header',
  quiet: true,
})

/** The current version of an address; nothing if it was deleted. */
export const getAddress = endpoint<{ userId: number; addrId: number }, AddressInfo | undefined>({
  base: 'apiAddress',
  get: 'order/deliveryaddress/addrId/get',
  numbers: addressNumbers,
  quiet: true,
})

/** "N": orders can't be sent to this address any more. */
export const checkAddress = endpoint<{ userId: number; addressId: number }, { available: Flag }>({
  base: 'apiAddress',
  get: 'user/deliveryaddress/available',
  token: 'header',
  quiet: true,
})

export const findPlaces = listEndpoint<{ input: string; country: string }, AutocompletePlace>({
  base: 'hostName',
  get: 'divudodu/wxapi/v2/address/autocomplete',
  numbers: addressNumbers,
  quiet: true,
})

export const findPostcode = listEndpoint<{ postcode: string }, PostcodePlace>({
  base: 'apiAddress',
  get: 'order/address/by/postcode',
  numbers: addressNumbers,
  quiet: true,
})
