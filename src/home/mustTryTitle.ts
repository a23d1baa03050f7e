import { usePlace } from '@/app/place'
import { t } from '@/locale'

/** What the must-try ranking is called. Only two countries have a name for it. */
export const mustTryTitle = () =>
  ({ SG: t('home.mustTrySingapore'), MY: t('home.mustTryMalaysia') })[usePlace().countryCode] ?? ''
