import { usePlace } from '@/app/place'
import { t } from '@/locale'

/** The title of the must-try ranking; empty in countries without one. */
export const mustTryTitle = () =>
  ({ SG: t('home.mustTrySingapore'), MY: t('home.mustTryMalaysia') })[usePlace().countryCode] ?? ''
