import { signInPage } from '@/account/routes'
import { launchMiniProgram } from '@/kit/otherApps/miniProgram'
import { open } from '@/kit/pages'
import { topUpPage } from '@/wallet/routes'
import { openLink, withValue } from './links'
import { reportBehavior } from './reports'
import { useSession } from './session'

/** An entry of the operator's advertising: a banner, a poster, a card of a campaign. */
export interface AdBanner {
  adId: number | string
  adName: string
  /** A path on the image store. */
  adImage: string
  /** The same in English, where there is one. */
  adImageEn?: string
  /** A page of the app, a web address, or a page of a mini program. */
  adLink: string
  action?: 'navigate' | 'tab' | 'miniprogram' | 'share' | 'media'
  /** The mini program that it opens. */
  appId?: string
  /** "1" for the main one of a campaign. */
  adCode?: string
  /** The colour of the page's top while it is on the screen. */
  bannerStyle?: string
  /** The video of a "media" banner. */
  src?: string
}

export type AdTarget = Pick<AdBanner, 'adLink' | 'action' | 'appId'>

interface Tap {
  /** What was tapped, as the reports of taps name it. Without it nothing is reported. */
  source?: string
  /** The name of the icon that was tapped, for the page behind it. */
  icon?: string
}

/** Opens what an ad leads to. A visitor has no wallet to top up, and signs in instead. */
export function openAd({ adLink, action, appId }: AdTarget, { source, icon }: Tap = {}) {
  if (!adLink && action !== 'miniprogram') return
  const { userId, isSignedIn } = useSession()
  if (adLink === `/${topUpPage.path}` && !isSignedIn) {
    void open(signInPage)
    return
  }
  const link = icon && !/[?&]icon=/.test(adLink) ? withValue(adLink, 'icon', icon) : adLink
  if (action === 'navigate' || action === 'tab') openLink(link)
  else if (action === 'miniprogram' && appId) launchMiniProgram(appId, link)
  if (source) void reportBehavior({ userId, source, action: 'click', adLink })
}
