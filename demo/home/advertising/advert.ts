import type { AdBanner } from '@/app/ads'
import type { Text } from '../../server/language.ts'
import type { PosterLook } from '../pictures/poster.ts'
import type { SceneName } from '../pictures/scenes.ts'

/** An advert: its picture, its texts and its link. */
export interface Advert extends Pick<AdBanner, 'action' | 'appId' | 'adCode' | 'bannerStyle' | 'src'> {
  picture: SceneName
  title: Text
  text?: Text
  adLink: string | Text
}

/** A pop-up on the home tab: a picture, or a list of restaurants below one. */
export interface Promotion extends Pick<Advert, 'picture' | 'title' | 'text'> {
  adLink: string
  /** CSS of the list. */
  bannerStyle?: string
  restaurants?: number[]
}

/** A sponsor, shown while users wait for their food. */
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
  /** Shown instead to signed-in users who never bought a membership. */
  membershipPromotion?: Promotion
  /** The chat groups for regular guests. */
  fanGroups?: { text: Text; about: Record<string, Text> }
  sponsors?: Sponsor[]
  /** Shown on the me tab. */
  forOneself?: Advert[]
  /** Replaces some of this around the Lunar New Year. */
  newYear?: Partial<CountryAdvertising>
}
