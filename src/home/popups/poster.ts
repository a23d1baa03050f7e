import { waitFor } from '@/app/waitFor'
import { readStored, store } from '@/kit/device/storage'
import { atMost } from '@/kit/timing'
import { getStartupAds } from '../services'
import { loadPicture } from './loadPicture'

/** The screen sizes that posters are made for, each with its least width. */
const screens = [
  [430, 'iphoneProMax'],
  [390, 'iphonePro'],
  [375, 'iphoneX'],
  [320, 'iphone5'],
] as const

/** The picture for a screen of this width. The ad lists all pictures as JSON. */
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
  await waitFor('session')
  const reply = await getStartupAds()
  const ad = reply.ok ? reply.data[0] : undefined
  const picture = pictureFor(Math.min(innerWidth, 430), ad?.adImage ?? '')
  if (!ad?.adLink || !picture || !(await loadPicture(picture))) return
  return { name: ad.adName, picture, link: ad.adLink }
}

const HAD_POSTER = 'hadPoster'

/** Whether the last start had a poster. Assumes so on the first start if that took less than a second. */
export const hadPoster = () =>
  readStored<boolean>(HAD_POSTER, (had) => typeof had === 'boolean') ?? performance.now() < 1000

let hasSearched = false

/**
 * The poster, with its picture loaded, or `undefined` if there is none or if it takes too long. It is shown once per run of
 * the app.
 */
export async function findPoster() {
  if (hasSearched) return
  hasSearched = true
  const poster = await atMost(800, askForPoster())
  store(HAD_POSTER, Boolean(poster))
  return poster
}
