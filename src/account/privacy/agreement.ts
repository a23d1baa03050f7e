import { isInstalled } from '@/kit/device/launch'
import { platform } from '@/kit/device/phone'
import { lastingRecord, storeText } from '@/kit/device/storage'

const AGREED = lastingRecord('privacyAgreed')

/** Installed on an Android phone, the app does nothing before its user has agreed to the policies. */
export const asksForPrivacy = () => isInstalled() && platform() === 'android' && !localStorage.getItem(AGREED)

export const agreeToPrivacy = () => storeText(AGREED, 'Y')
