import { linkTo } from '@/app/links'
import { useSession } from '@/app/session'
import { asUser } from '@/app/session/asUser'
import { share } from '@/kit/otherApps/share'
import { t } from '@/locale'
import { welfareRedPacketPage } from '@/wallet/routes'

/** Shares a red packet with friends. Visitors sign in first, since the link names who sent it. */
export const shareRedPacket = () =>
  asUser(() =>
    share({
      title: t('meTab.shareCard'),
      text: 'Vorlo',
      url: linkTo(welfareRedPacketPage, { shareId: useSession().userId }),
    }),
  )
