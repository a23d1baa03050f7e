import { signInPage } from '@/account/routes'
import { linkTo } from '@/app/links'
import { useSession } from '@/app/session'
import { share } from '@/kit/otherApps/share'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { welfareRedPacketPage } from '@/wallet/routes'

/** Gives friends a red packet. It comes from somebody, so visitors sign in first. */
export async function shareWelfare() {
  const session = useSession()
  if (!session.isSignedIn && !(await open(signInPage))) return
  await share({
    title: t('meTab.shareCard'),
    text: 'Vorlo',
    url: linkTo(welfareRedPacketPage, { shareId: session.userId }),
  })
}
