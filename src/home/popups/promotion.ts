import { getMemberCardPrice } from '@/app/memberCards'
import { pictureAddress } from '@/app/services/hostConfig'
import { membershipPage } from '@/membership/routes'
import { loadPicture } from './loadPicture'
import { getPromotion, type PromotionBannerDetail } from './services'

export const membershipLink = `/${membershipPage.path}`

async function neverHadMembership() {
  const reply = await getMemberCardPrice({ billCycle: 'monthly' }, { silent: true })
  return reply.ok && reply.data?.first === true
}

export interface Promotion extends PromotionBannerDetail {
  /** Its address. It has been loaded. */
  picture: string
}

/** What the user's area promotes now. Memberships are for those who never had one. */
export async function findPromotion(): Promise<Promotion | undefined> {
  const reply = await getPromotion()
  if (!reply.ok || !reply.data?.bannerUrl) return
  const promotion = reply.data
  if (promotion.adLink === membershipLink && !(await neverHadMembership())) return
  const picture = await loadPicture(pictureAddress(promotion.bannerUrl))
  return picture ? { ...promotion, picture } : undefined
}

const properties = ['color', 'background', 'background-color', 'background-image']
const functions = ['rgb', 'rgba', 'hsl', 'hsla', 'linear-gradient', 'radial-gradient']

/** Of a style that comes from outside only colours and gradients: nothing that fetches, covers or moves anything. */
export function harmlessStyle(style?: string | null) {
  const declarations = (style ?? '')
    .toLowerCase()
    .split(';')
    .map((declaration) => {
      const [property = '', ...value] = declaration.split(':')
      return [property.trim(), value.join(':').trim()] as const
    })
  return Object.fromEntries(
    declarations.filter(
      ([property, value]) =>
        properties.includes(property)
        && /^[\w#%.,()/\s-]+$/.test(value)
        && (value.match(/[\w-]+(?=\()/g) ?? []).every((name) => functions.includes(name)),
    ),
  )
}
