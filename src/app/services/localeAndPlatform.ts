import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'

/** Many services expect these with each request. */
export const localeAndPlatform = () => ({ locale: locale.value, platform: platform() })
