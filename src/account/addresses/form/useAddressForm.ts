/*
 * Runs the form for a new or an edited address. It builds a reactive draft, lets the pages for
 * places and building types fill parts of it, and on saving checks it, sends it and answers the
 * page that opened the form. After an edit, the default address and the app's place follow the
 * saved record; after an addition, the app and the next orders may move to it.
 */
import { computed, reactive, toRef } from 'vue'
import {
  countryOfUser,
  placeOf,
  readPhone,
  useDefaultAddress,
  usePlace,
  type AddressInfo,
  type Country,
} from '@/app/place'
import { useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { keepForReload, open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { addressFormPage, buildingTypePage, findPlacePage } from '../../routes'
import { sendOrdersTo } from '../pickedAddress'
import { pickedAfterReload } from '../search/pickedAfterReload'
import type { AutocompletePlace } from '../services'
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
  const own = readPhone(userInfo.mobile ?? '', countryOfUser(userInfo))
  // Without a default address, the user's own number is the contact, under the country that
  // readPhone found for it.
  const contact = defaultAddress.address ?? { mobile: own.number, countryCode: own.country?.code }
  const wasDefault = defaultAddress.is(edited)
  const draft = reactive({ address: edited ? draftOf(edited) : newDraft(place, contact), isDefault: wasDefault })
  keepForReload(draft, ({ address }) => address)
  // Change this object in place from here on. Assigning a new one to draft.address would leave
  // this reference, and the fields bound to it, on the old one.
  const { address } = draft

  const phoneCountry = computed<Country>({
    get: () => phoneCountryOf(address),
    set: ({ dialCode }) => {
      address.countryArea = dialCode
    },
  })

  function fillInPlace(found?: AutocompletePlace) {
    if (!found) return
    Object.assign(address, fieldsOf(found))
    // A number that was already typed keeps its country.
    if (!address.mobile && !address.standbyMobile) address.countryArea = undefined
  }
  fillInPlace(pickedAfterReload.place)
  // Emptied once used, or the next form to open would be filled with this place as well.
  pickedAfterReload.place = undefined

  // A stored type of 'No' counts as no type.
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
    // Unticking the box clears the default; an address that neither was nor becomes the default
    // leaves it alone.
    if (draft.isDefault) void defaultAddress.set(saved)
    else if (wasDefault) void defaultAddress.set()
    place.renewAddress(saved)
  }

  /** Moves the app and the next orders to a new address if the user asked for that, or if the app has no place yet. */
  async function moveToNew(saved: AddressInfo) {
    const isPicked = query.action === 'home'
    if (!isPicked && place.countryCode && place.city) return
    const added = await findAdded(saved)
    // If the new address can't be found among the saved ones, its data still moves the app as a
    // temporary address, and sendOrdersTo falls back to an empty choice.
    place.set({ ...placeOf(saved), addressInfo: added, tempAddress: added ? undefined : saved, isPicked })
    sendOrdersTo(added)
  }

  const save = form.once(async () => {
    const fault = faultOf(address, phoneCountry.value)
    if (fault) return form.refuse(...fault)
    const addressInfo = recordOf(address, phoneCountry.value)
    // Sent for a new address only; after an edit, updateDefaultAndPlace handles the default.
    const isNewDefault = edited ? undefined : draft.isDefault ? 'Y' : 'N'
    const saved = await saveAddress({ addressInfo, defaultAddress: isNewDefault }, !edited)
    if (!saved) return

    if (edited) {
      updateDefaultAndPlace(saved)
    } else {
      // Awaited before the answer, since deliverToNewAddress shows home as soon as it gets one.
      await moveToNew(saved)
      // The services decide whether it is the default address now.
      void defaultAddress.load()
    }
    await answer(saved)
  })

  return {
    address,
    phoneCountry,
    isDefault: toRef(draft, 'isDefault'),
    buildingType,
    sending: form.sending,
    choosePlace: async () => fillInPlace(await open(findPlacePage)),
    chooseBuildingType,
    save,
  }
}
