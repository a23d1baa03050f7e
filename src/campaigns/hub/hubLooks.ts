/*
 * Holds what sets the two hubs apart in texts and pictures, and builds addresses and shared
 * content from it. A picture's name passes through two choices: the look adds the country, then
 * `campaignPicture` settles the language and makes the address. Both are read at the time of the
 * call.
 */
import { linkTo } from '@/app/links'
import { usePlace } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import { t, type MessageKey } from '@/locale'
import { inLanguage } from '../inLanguage'
import { doubleElevenHubPage, saleHubPage } from '../routes'

/**
 * Must be called when a picture is needed, not while the module loads, as the place can change
 * later. That is why `banner` and `sharePicture` are functions.
 */
const inMalaysia = () => (usePlace().countryCode === 'MY' ? '-my' : '')

interface Look {
  title: MessageKey
  banner: () => string
  rulesTitle: MessageKey
  rules: MessageKey[]
  shareTitle: MessageKey
  sharePicture: () => string
}

/** What differs between the current hub and the older one of 11 November. */
export const looks = {
  current: {
    title: 'doubleEleven.flashSales',
    banner: () => 'sales_{zh-CN|en}.png',
    rulesTitle: 'doubleEleven.rulesTitle1',
    rules: [
      'doubleEleven.rulesDesc',
      'doubleEleven.rulesItem11',
      'doubleEleven.rulesItem22',
      'doubleEleven.rulesItem33',
      'doubleEleven.rulesItem44',
    ],
    shareTitle: 'flashSales.shareCrabs',
    sharePicture: () => 'greatSales-share_{zh-CN|en}.png',
  },
  doubleEleven: {
    title: 'doubleEleven.title',
    banner: () => `doubleElevenBanner-{zh|en}${inMalaysia()}.png`,
    rulesTitle: 'doubleEleven.rulesTitle',
    rules: ['doubleEleven.rulesItem1', 'doubleEleven.rulesItem2', 'doubleEleven.rulesItem3'],
    shareTitle: 'flashSales.shareDoubleEleven',
    // In English in Malaysia this becomes "doubleEleven-share-en-my.png", in Chinese elsewhere
    // "doubleEleven-share.png".
    sharePicture: () => `doubleEleven-share{|-en}${inMalaysia()}.png`,
  },
} satisfies Record<string, Look>

/**
 * `name` may still hold a choice such as "{zh|en}", but just one, as `inLanguage` replaces a
 * single pair of braces.
 */
export const campaignPicture = (name: string) => pictureAddress(inLanguage(`images/double11/${name}`))

export const sharedHub = (hub: keyof typeof looks) => ({
  title: t(looks[hub].shareTitle),
  link: linkTo(hub === 'current' ? saleHubPage : doubleElevenHubPage, {}),
  picture: campaignPicture(looks[hub].sharePicture()),
})
