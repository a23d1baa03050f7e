import type { Text } from '../../../server/language.ts'
import type { PaperName } from '../../pictures/goods/index.ts'
import type { GoodsPicture } from '../menu.ts'
import { slug } from '../menu.ts'

/** A banner with goods on it. */
export interface ShelfBanner {
  title: Text
  text: Text
  ground: PaperName
  /** Goods by picture and English name, the first one at the right. */
  wares: [picture: GoodsPicture, name: string][]
  /** The English name of the category that the banner belongs to. Others are for the whole shop. */
  category?: string
  adLink?: string
}

/** Goods in the path of a picture, such as "jar.chopped-chillies+tin.rose-tea". */
export const waresOf = (wares: ShelfBanner['wares']) =>
  wares.map(([picture, name]) => `${picture.slice('goods/'.length)}.${slug(name)}`).join('+')
