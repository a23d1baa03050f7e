import { copy, fillClipboard } from '@/kit/device/clipboard'
import { savePicture, sendPicture, showSaved } from '@/kit/media/savePicture'
import { openApp } from '@/kit/otherApps/openApp'
import { share } from '@/kit/otherApps/share'
import { track } from '../reports'

/** What a user shares. */
export interface Shared {
  /** The text beside the link. */
  title: string
  /** A full address, as `linkTo` makes it. Without it, the poster is sent. */
  link?: string
  /** The title and link for friends in the chat app, if they get others than messengers. */
  card?: { title: string; link: string }
  /** The address of a picture that the sheet shows. */
  picture?: string
  /** The text to copy, if it isn't just the link. */
  copied?: string
  /** The address of a picture to send or to save. */
  poster?: string
}

/** A message with a link, which messengers only recognise after a blank. */
export const withLink = (text: string, link: string) => `${text.trim()} ${link}`

/** Links that open another app with a message to send. */
export const messengers = {
  telegram: (title: string, link: string) => `tg://msg?text=${encodeURIComponent(withLink(title, link))}`,
  whatsapp: (title: string, link: string) => `whatsapp://send?text=${encodeURIComponent(withLink(title, link))}`,
  facebook: (_title: string, link: string) => `fb-messenger://share?link=${encodeURIComponent(link)}`,
}

/** `poster` and `album` both save the poster. `album` is for sheets that share nothing else. */
export type Target = 'friends' | 'timeline' | keyof typeof messengers | 'poster' | 'album' | 'copy'

export async function shareTo(target: Target, shared: Shared) {
  const { title, link = '', card = { title, link }, copied = link, poster = '' } = shared
  switch (target) {
    case 'friends':
    case 'timeline':
      if (card.link) return share({ title: card.title, text: card.title, url: card.link }, copied)
      return showSaved(await sendPicture(poster, 'Vorlo', title))
    case 'poster':
    case 'album':
      return showSaved(await savePicture(poster, 'Vorlo'))
    case 'copy':
      return copy(copied)
    default: {
      track('share', { platform: target })
      // By the time a missing app is noticed, Safari doesn't allow it any more.
      const isCopied = fillClipboard(copied)
      if (!(await openApp(messengers[target](title, link)))) await copy(copied, isCopied)
    }
  }
}
