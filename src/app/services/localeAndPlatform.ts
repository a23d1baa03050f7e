import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'

/** The user's language and phone, which many services expect among the data that they are sent. */
export const asker = () => ({ locale: locale.value, platform: platform() })
