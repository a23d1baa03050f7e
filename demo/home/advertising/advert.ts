import type { AdBanner } from '@/app/ads'
import type { Text } from '../../server/language.ts'
import type { PosterLook } from '../pictures/poster.ts'
import type { SceneName } from '../pictures/scenes.ts'

/** An advert as the operator's people write it: what is drawn and written on it, and where it leads. */
export interface Advert extends Pick<AdBanner, 'action' | 'appId' | 'adCode' | 'bannerStyle' | 'src'> {
  picture: SceneName
  title: Text
  text?: Text
  adLink: string | Text
}

/** Comes up over the home: a picture, or a list of restaurants under one. */
export interface Promotion extends Pick<Advert, 'picture' | 'title' | 'text'> {
  adLink: string
  /** CSS of the list. */
  bannerStyle?: string
  restaurants?: number[]
}

/** Somebody who would like to be seen by those who wait for their food. */
interface Sponsor extends Advert {
  name: Text
}

export interface CountryAdvertising {
  poster: Pick<Advert, 'title' | 'text'> & { look: PosterLook; adLink: string }
  banners: Advert[]
  /** The main one of the campaign has the code "1". */
  campaign?: Advert[]
  festivalCards?: Advert[]
  promotion: Promotion
  /** Comes up instead for signed-in users who never bought a membership. */
  membershipPromotion?: Promotion
  /** The chat groups of regular guests, and what they are good for. */
  fanGroups?: { text: Text; about: Record<string, Text> }
  sponsors?: Sponsor[]
  /** Stand on the me tab. */
  forOneself?: Advert[]
  /** What takes the place of some of it while the Lunar New Year is near. */
  newYear?: Partial<CountryAdvertising>
}
