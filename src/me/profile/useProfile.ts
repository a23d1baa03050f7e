/*
 * Loads the profile and the default address together and offers both as computed values. These
 * read the shared session and address, so a change saved elsewhere shows here without another
 * load.
 */
import { computed } from 'vue'
import { addressBookPage } from '@/account/routes'
import { addressAsText, useDefaultAddress } from '@/app/place'
import { loadUserInfo, useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { open } from '@/kit/pages'

/** The user's profile, with the default address. */
export function useProfile() {
  const session = useSession()
  const defaultAddress = useDefaultAddress()

  const { state, load } = useLoaded(
    async () => {
      // Both requests run side by side, but only the profile decides between success and failure.
      const [isLoaded] = await Promise.all([loadUserInfo(), defaultAddress.load()])
      return isLoaded ? { ok: true, data: true } : { ok: false }
    },
    { after: 'signIn' },
  )

  return {
    state,
    load,
    userInfo: computed(() => session.userInfo),
    address: computed(() => (defaultAddress.address ? addressAsText(defaultAddress.address) : '')),
    async chooseAddress() {
      const address = await open(addressBookPage, { navigationType: 2 })
      // Leaving the address book without a choice keeps the old default.
      if (address) await defaultAddress.set(address)
    },
  }
}
