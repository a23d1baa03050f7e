import { whenReady } from '@/app/session'
import { readStored, store } from '@/kit/device/storage'
import { getStartupAds } from '../services'
import { loadPicture } from './loadPicture'

/**
 * The classes of phones that the operator has posters for, each from its least width on. Where the window is wider, the app
 * is as wide as the largest phone.
 */
const screens = [
  [430, 'iphoneProMax'],
  [390, 'iphonePro'],
  [375, 'iphoneX'],
  [320, 'iphone5'],
] as const

/** Of a poster's pictures, which come as JSON, the one for a screen of this width. */
export function pictureFor(width: number, adImage: string): string {
  const screen = screens.find(([least]) => width >= least)
  try {
    return (screen && JSON.parse(adImage)[screen[1]]) || ''
  } catch {
    return ''
  }
}

export interface Poster {
  name: string
  picture: string
  link: string
}

async function askForPoster(): Promise<Poster | undefined> {
  await whenReady()
  const reply = await getStartupAds()
  const ad = reply.ok ? reply.data?.[0] : undefined
  const picture = pictureFor(Math.min(innerWidth, 430), ad?.adImage ?? '')
  if (!ad?.adLink || !picture || !(await loadPicture(picture))) return
  return { name: ad.adName, picture, link: ad.adLink }
}

const HAD_POSTER = 'hadPoster'

/** Whether the app began with one the last time, as far as anybody knows. */
export const hadPoster = () => readStored<boolean>(HAD_POSTER, (had) => typeof had === 'boolean') ?? true

let wasAsked = false

/**
 * The poster, ready to be shown; nothing when that takes longer than people like to wait. There is one in each run of the
 * app, however often the home is created.
 */
export async function findPoster() {
  if (wasAsked) return
  wasAsked = true
  const poster = await Promise.race([
    askForPoster(),
    new Promise<undefined>((giveUp) => {
      setTimeout(giveUp, 800)
    }),
  ])
  store(HAD_POSTER, Boolean(poster))
  return poster
}
