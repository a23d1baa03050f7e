import { signInPage } from '@/account/routes'
import { linkTo } from '@/app/links'
import { useSession } from '@/app/session'
import { share } from '@/kit/otherApps/share'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { welfareRedPacketPage } from '@/wallet/routes'

/** Shares a red packet with friends. Visitors sign in first, since the link names who sent it. */
export async function shareRedPacket() {
  const session = useSession()
  if (!session.isSignedIn && !(await open(signInPage))) return
  await share({
    title: t('meTab.shareCard'),
    text: 'Vorlo',
    url: linkTo(welfareRedPacketPage, { shareId: session.userId }),
  })
}
