/*
 * Picks the picture at the top of each partner page by language first, then by country. A country
 * without a picture of its own gets `others`, which the type requires.
 */
import { usePlace } from '@/app/place'
import { isChinese } from '../inLanguage'

type ByCountry = Partial<Record<string, string>> & { others: string }

const inTwoLanguages = (zh: ByCountry, en: ByCountry) => () => {
  const pictures = isChinese() ? zh : en
  // Read at each call, so a change of language or country counts the next time. In English, a
  // restaurant in SG gets "rider1.png" and one in MY "myCn1.png".
  return pictures[usePlace().countryCode] ?? pictures.others
}

export const restaurantPicture = inTwoLanguages(
  { others: 'partnertoTop.png' },
  { SG: 'rider1.png', others: 'myCn1.png' },
)
export const riderPicture = inTwoLanguages(
  { MY: 'myCn2.png', VN: 'yuenanCn.png', KH: 'jianpuzaiCn.png', others: 'RidersDownloadA.png' },
  { MY: 'myEn2.png', VN: 'yuenanEn.png', KH: 'jianpuzaiEn.png', others: 'rider4.png' },
)
export const registrationPicture = inTwoLanguages(
  { others: 'registeredRiderTop.png' },
  { others: 'registeredRiderTopEn.png' },
)
