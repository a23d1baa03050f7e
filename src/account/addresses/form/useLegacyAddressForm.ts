/*
 * Runs the older address form, where a postal code finds the position, building and street. A
 * watcher looks up the code as it changes and fills the draft. Saving repeats a lookup that got no
 * answer, checks the draft, asks for consent if there is no code, and answers the opener with the
 * saved address. `spot` and `hasFailed` carry the lookup's result over to `save`.
 */
import { reactive, ref, toRef, watch } from 'vue'
import { useDefaultAddress, usePlace } from '@/app/place'
import { isUnanswered } from '@/app/services/http'
import { useForm } from '@/components/form/useForm'
import { showModal, showToast } from '@/kit/dialogs'
import { keepForReload, open, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { addressFormPage, legacyAddressFormPage } from '../../routes'
import { findPostcode, type PostcodePlace } from '../services'
import { textsOf } from './addressForm'
import { legacyFaultOf, legacyRecordOf, legacyTexts, type Spot } from './legacyAddress'
import { saveAddress } from './saveAddress'

export function useLegacyAddressForm() {
  const { query, state, title, answer } = usePage(legacyAddressFormPage)
  const form = useForm()
  const defaultAddress = useDefaultAddress()

  const edited = query.action === 'edit' ? state : undefined
  if (edited) title.value = t('address.editAddress')

  const draft = reactive({
    address: textsOf(edited ?? { userName: state?.userName, mobile: state?.mobile }, legacyTexts),
    spot: (edited?.latitude ? edited : undefined) as Spot | undefined,
  })
  keepForReload(draft, ({ address }) => address)
  const { address } = draft
  const spot = toRef(draft, 'spot')
  const isLookingUp = ref(false)
  /** The services couldn't say where the postal code is. */
  let hasFailed = false

  function fillIn(place?: PostcodePlace) {
    spot.value = place
    address.buildingName = place?.buildingName ?? ''
    // '18' and 'Sago Street' become '18 Sago Street'; a missing part leaves no stray blank.
    address.streetName = [place?.streetNumber, place?.streetName].filter(Boolean).join(' ')
  }

  async function lookUp() {
    const postcode = address.postalCode
    isLookingUp.value = true
    const reply = await findPostcode({ postcode })
    // The code changed while this waited, so the reply is stale. That change has already set the
    // flags, and touching them here would end the wait of a newer lookup.
    if (postcode !== address.postalCode) return
    isLookingUp.value = false
    hasFailed = isUnanswered(reply)
    if (hasFailed) return showToast(t('tips.requestFailed'), { icon: 'error' })
    const [place] = (reply.ok && reply.data) || []
    if (!place) showToast(t('oldAddress.unknownPostcode'))
    fillIn(place)
  }
  // Doesn't run at the start, so an edited address keeps its stored position until the code
  // changes.
  watch(
    () => address.postalCode,
    (postcode) => {
      hasFailed = false
      if (postcode.length >= 6) return lookUp()
      // A lookup still under way will drop its reply without resetting this.
      isLookingUp.value = false
      fillIn()
    },
  )

  const confirmNoPostcode = () =>
    showModal({
      title: t('oldAddress.warning'),
      content: t('oldAddress.lacksPostcode'),
      confirmText: t('oldAddress.ignore'),
      cancelText: t('oldAddress.change'),
      showCancel: true,
    })

  const save = form.once(async () => {
    // A retry that gets its answer fills in the spot that legacyFaultOf checks next.
    if (hasFailed) await lookUp()
    if (hasFailed) return
    const fault = legacyFaultOf(address, spot.value)
    if (fault) return form.refuse(...fault)
    if (!address.postalCode.trim() && !(await confirmNoPostcode())) return

    // A postal code passes the check only together with a spot, so the app's own place steps in
    // just for an address without a code.
    const addressInfo = legacyRecordOf(address, spot.value ?? usePlace(), edited)
    const saved = await saveAddress({ addressInfo }, !edited, 'oldAddress.addFailed')
    if (!saved) return

    if (defaultAddress.is(edited)) defaultAddress.setLocally(saved)
    await answer(saved)
  })

  /** The newer form starts at the user's location. Saving there finishes this form too. */
  async function openNewerForm() {
    const saved = await open(addressFormPage)
    if (saved) await answer(saved)
  }

  return { address, isLookingUp, sending: form.sending, save, openNewerForm }
}
