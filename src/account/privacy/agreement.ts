import { isInstalled } from '@/kit/device/appOnPhone'
import { platform } from '@/kit/device/phone'
import { lastingRecord, storeText } from '@/kit/device/storage'

const AGREED = lastingRecord('privacyAgreed')

/** An app that is installed on an Android phone starts only after the user has agreed to the policies. */
export const asksForPrivacy = () => isInstalled() && platform() === 'android' && !localStorage.getItem(AGREED)

export const agreeToPrivacy = () => storeText(AGREED, 'Y')
