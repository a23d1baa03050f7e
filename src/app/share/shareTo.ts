import { copy } from '@/kit/device/clipboard'
import { savePicture, sendPicture, showSaved } from '@/kit/media/savePicture'
import { openApp } from '@/kit/otherApps/openApp'
import { share } from '@/kit/otherApps/share'
import { track } from '../reports'

/** What a user passes on. */
export interface Shared {
  /** Others read it beside the link. */
  title: string
  /** The full address that it leads to (`linkTo`). Where there is none, the poster itself is sent. */
  link?: string
  /** What friends in the chat app get, where it isn't what messengers get. */
  card?: { title: string; link: string }
  /** The address of a picture that says what it is. */
  picture?: string
  /** What is copied, where that is more than the link. */
  copied?: string
  /** The address of a picture to send or to keep. */
  poster?: string
}

/** Links that open another app, with something in it for others. */
export const messengers = {
  telegram: (title: string, link: string) => `tg://msg?text=${encodeURIComponent(title + link)}`,
  whatsapp: (title: string, link: string) => `whatsapp://send?text=${encodeURIComponent(title + link)}`,
  facebook: (_title: string, link: string) => `fb-messenger://share?link=${encodeURIComponent(link)}`,
}

/** `poster` and `album` both save the poster: the one beside links, the other where it is all there is. */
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
    default:
      track('share', { platform: target })
      if (!(await openApp(messengers[target](title, link)))) await copy(copied)
  }
}
