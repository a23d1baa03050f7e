import { launchMiniProgram } from '@/kit/miniProgram'
import { openLink } from './links'

/** An entry of the operator's advertising: a banner, a poster, a card of a campaign. */
export interface AdBanner {
  adId: number | string
  adName: string
  /** A path on the image store. */
  adImage: string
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

export function openAd({ adLink, action, appId }: AdTarget) {
  if (action === 'navigate' || action === 'tab') openLink(adLink)
  else if (action === 'miniprogram' && appId) launchMiniProgram(appId, adLink)
}
