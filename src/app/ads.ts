import { signInPage } from '@/account/routes'
import { launchMiniProgram } from '@/kit/otherApps/miniProgram'
import { open } from '@/kit/pages'
import { topUpPage } from '@/wallet/routes'
import { openLink, withValue } from './links'
import { reportBehavior } from './reports'
import { useSession } from './session'

/** An ad of the operator: a banner, a poster or a card of a campaign. */
export interface AdBanner {
  adId: number | string
  adName: string
  /** A path on the image host. */
  adImage: string
  /** The picture in English, if there is one. */
  adImageEn?: string
  /** A page of the app, a web address, or a page of a mini program. Missing for the first page of a mini program. */
  adLink: string
  action?: 'navigate' | 'tab' | 'miniprogram' | 'share' | 'media'
  /** The mini program to open. */
  appId?: string
  /** "1" for the main ad of a campaign. */
  adCode?: string
  /** The colour of the page's top while this banner is shown. */
  bannerStyle?: string
  /** The video of a "media" banner. */
  src?: string
}

export type AdTarget = Pick<AdBanner, 'adLink' | 'action' | 'appId'>

interface Tap {
  /** The name of the tapped ad in reports. Without it, the tap isn't reported. */
  source?: string
  /** The name of the tapped icon. The page that opens gets it. */
  icon?: string
}

/** Opens the page of an ad. Visitors have no wallet to top up, so they are asked to sign in instead. */
export function openAd({ adLink = '', action, appId }: AdTarget, { source, icon }: Tap = {}) {
  if (!adLink && action !== 'miniprogram') return
  const { userId, isSignedIn } = useSession()
  if (adLink === `/${topUpPage.path}` && !isSignedIn) {
    void open(signInPage)
    return
  }
  const link = icon && adLink && !/[?&]icon=/.test(adLink) ? withValue(adLink, 'icon', icon) : adLink
  if (action === 'navigate' || action === 'tab') openLink(link)
  else if (action === 'miniprogram' && appId) launchMiniProgram(appId, link)
  if (source) void reportBehavior({ userId, source, action: 'click', adLink })
}
