import { computed } from 'vue'
import { useCustomerService } from '@/app/customerService'
import { locate, placeOf, usePlace, type AddressInfo, type Place } from '@/app/place'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { homePage } from '@/home/routes'
import { open, switchTab } from '@/kit/pages'
import { t } from '@/locale'
import { addressFormPage } from '../../routes'
import { saveChosenAddress, type AutocompletePlace } from '../services'
import { useAddresses } from '../useAddresses'

/** The ways to say where the app delivers to. Until one is taken, it stays where it is. */
export function useDeliveryLocation() {
  const place = usePlace()
  const { addresses, state, isDefault, beDefault, load, edit } = useAddresses()

  const {
    data: located,
    state: locating,
    load: locateAnew,
  } = useLoaded(
    async () => {
      const found = await locate({ anew: true })
      return found ? { ok: true, data: found } : { ok: false }
    },
    { immediate: false },
  )
  const here = computed(() => located.value ?? place.$state)

  const hereText = computed(() => {
    if (locating.value === 'loading') return t('address.locating')
    if (locating.value === 'failed') return t('fixed.notLocated')
    return here.value.address || t(located.value ? 'fixed.unsureWhere' : 'address.unknowAdd')
  })

  function relocate() {
    located.value = undefined
    void locateAnew()
  }

  async function moveTo(next: Partial<Place>) {
    place.set({ ...next, isPicked: true })
    // Orders don't go to what was picked before.
    if (useSession().isSignedIn) void saveChosenAddress(next.addressInfo ?? {})
    await switchTab(homePage)
  }

  async function pickPlace(found: AutocompletePlace) {
    const { buildingName, address, latitude, longitude, city, cityCode = '', country, countryCode } = found
    await moveTo({
      latitude,
      longitude,
      city,
      cityCode,
      country,
      countryCode,
      address,
      tempAddress: { buildingName, addressDetail: address, countryCode, latitude, longitude },
    })
  }

  async function pickAddress(address: AddressInfo) {
    if (!address.countryCode) return
    await moveTo(placeOf(address))
    void beDefault(address)
    void useCustomerService().findChat()
  }

  async function addAddress() {
    if (await open(addressFormPage, { action: 'home' })) await switchTab(homePage)
  }

  return {
    locating,
    hereText,
    relocate,
    canPickHere: computed(() => ['idle', 'done'].includes(locating.value) && Boolean(here.value.countryCode)),
    pickHere: () => moveTo(here.value),
    pickPlace,
    pickAddress,
    addAddress,
    addresses,
    state,
    isDefault,
    load,
    edit,
  }
}
