import { platform } from '@/kit/device/phone'
import { locale } from '@/locale'

/** In which language and for what phone somebody asks, which many services want to read in the question itself. */
export const asker = () => ({ locale: locale.value, platform: platform() })
