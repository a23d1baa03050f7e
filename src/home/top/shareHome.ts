import { linkTo } from '@/app/links'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { share } from '@/kit/otherApps/share'
import { allTexts, t } from '@/locale'
import { homePage } from '../routes'

/** Shares an invitation to the app, with the country's offer for new users. */
export async function shareHome() {
  await allTexts()
  const { countryCode } = usePlace()
  await share({
    title: t('index.title'),
    text: countryCode === 'SG' || countryCode === 'MY' ? t(`home.invitation${countryCode}`) : '',
    url: linkTo(homePage, { shareId: useSession().userId || undefined }),
  })
}
