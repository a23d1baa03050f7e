import { computed, reactive, ref, shallowRef } from 'vue'
import { countryOfUser, placeOf, useDefaultAddress, usePlace, type AddressInfo } from '@/app/place'
import { useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { addressFormPage, buildingTypePage, findPlacePage } from '../../routes'
import { sendOrdersTo } from '../orderAddress'
import { draftOf, faultOf, fieldsOf, newDraft, phoneCountryOf, recordOf } from './addressForm'
import { CONDO } from './buildingTypes'
import { findAdded, saveAddress } from './saveAddress'

export function useAddressForm() {
  const { query, state, title, answer } = usePage(addressFormPage)
  const form = useForm()
  const defaultAddress = useDefaultAddress()
  const place = usePlace()

  const edited = query.action === 'edit' ? state : undefined
  if (edited) title.value = t('address.editAddress')

  const { userInfo } = useSession()
  const contact: AddressInfo = defaultAddress.address ?? {
    mobile: userInfo.mobile,
    countryCode: countryOfUser(userInfo)?.code,
  }
  const address = reactive(edited ? draftOf(edited) : newDraft(place, contact))
  const phoneCountry = shallowRef(phoneCountryOf(edited ?? (address.mobile ? contact : place)))
  const wasDefault = defaultAddress.is(edited)
  const isDefault = ref(wasDefault)

  async function choosePlace() {
    const found = await open(findPlacePage)
    if (!found) return
    Object.assign(address, fieldsOf(found))
    // A number that was already typed keeps its country.
    if (!address.mobile && !address.standbyMobile)
      phoneCountry.value = phoneCountryOf({ countryCode: found.countryCode })
  }

  const buildingType = computed(() =>
    address.buildingType && address.buildingType !== 'No' ? address.buildingTypeDesc : '',
  )

  async function chooseBuildingType() {
    const { buildingType: buildType, buildingTypeDesc: buildTypeDesc } = address
    const chosen = await open(buildingTypePage, buildType && buildTypeDesc ? { buildType, buildTypeDesc } : {})
    if (!chosen) return
    Object.assign(address, chosen)
    if (chosen.buildingType !== CONDO) address.buildingDetail = ''
  }

  function updateDefaultAndPlace(saved: AddressInfo) {
    if (isDefault.value) void defaultAddress.set(saved)
    else if (wasDefault) void defaultAddress.set()
    place.renewAddress(saved)
  }

  /** Moves the app and the next orders to a new address if the user asked for that, or if the app has no place yet. */
  async function moveToNew(saved: AddressInfo) {
    const isPicked = query.action === 'home'
    if (!isPicked && place.countryCode && place.city) return
    const added = await findAdded(saved)
    place.set({ ...placeOf(saved), addressInfo: added, tempAddress: added ? undefined : saved, isPicked })
    sendOrdersTo(added)
  }

  const save = form.once(async () => {
    const fault = faultOf(address, phoneCountry.value)
    if (fault) return form.refuse(...fault)
    const addressInfo = recordOf(address, phoneCountry.value)
    const isNewDefault = edited ? undefined : isDefault.value ? 'Y' : 'N'
    const saved = await saveAddress({ addressInfo, defaultAddress: isNewDefault }, !edited)
    if (!saved) return

    if (edited) {
      updateDefaultAndPlace(saved)
    } else {
      await moveToNew(saved)
      // The services decide whether it is the default address now.
      void defaultAddress.load()
    }
    await answer(saved)
  })

  return {
    address,
    phoneCountry,
    isDefault,
    buildingType,
    sending: form.sending,
    choosePlace,
    chooseBuildingType,
    save,
  }
}
