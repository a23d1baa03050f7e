import { getMemberCardPrice } from '@/app/ownMemberCards'
import { pictureAddress } from '@/app/services/hostConfig'
import { membershipPage } from '@/membership/routes'
import { loadPicture } from './loadPicture'
import { getPromotion, type PromotionBannerDetail } from './services'

export const membershipLink = `/${membershipPage.path}`

async function neverHadMembership() {
  const reply = await getMemberCardPrice({ billCycle: 'monthly' }, { inBackground: true })
  return reply.ok && reply.data?.first === true
}

export interface Promotion extends PromotionBannerDetail {
  /** The address of its picture, which has loaded. */
  picture: string
}

/** The promotion for the user's area. Memberships are only promoted to users who never had one. */
export async function findPromotion(): Promise<Promotion | undefined> {
  const reply = await getPromotion()
  if (!reply.ok || !reply.data?.bannerUrl) return
  const promotion = reply.data
  if (promotion.adLink === membershipLink && !(await neverHadMembership())) return
  const picture = await loadPicture(pictureAddress(promotion.bannerUrl))
  return picture ? { ...promotion, picture } : undefined
}

const allowedProperties = ['color', 'background', 'background-color', 'background-image']
const allowedFunctions = ['rgb', 'rgba', 'hsl', 'hsla', 'linear-gradient', 'radial-gradient']

/** Keeps only colours and gradients of a style from the services. Nothing else can load, cover or move anything. */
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
        allowedProperties.includes(property)
        && /^[\w#%.,()/\s-]+$/.test(value)
        && (value.match(/[\w-]+(?=\()/g) ?? []).every((name) => allowedFunctions.includes(name)),
    ),
  )
}
