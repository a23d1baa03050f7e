// Asks for a visitor's first screen while the app's code is on its way: the build puts this into the page itself. The app
// finds the answers by what was asked. Whatever it asks otherwise one day, it asks for itself.
import { asksForPrivacy } from '@/account/privacy'
import { askAhead, beginHeadStart } from '@/app/headStart'
import { firstHosts, pictureAt } from '@/app/hostConfig'
import { carryCallsBy } from '@/app/http'
import { askWhere } from '@/app/place/locate'
import { storedPlace } from '@/app/place/store'
import { SIGN_IN_RECORD } from '@/app/session/record'
import { enterAsVisitor } from '@/app/session/services'
import { questionOf, readAnswer, type Asker } from '@/app/wire'
import { homePath } from '@/home/path'
import { getBanners, getCampaign, getCategoryIcons, getFestivalCards, getStartupAds } from '@/home/services'
import { platform } from '@/kit/device/phone'
import { getPosition } from '@/kit/device/position'
import { startsAt } from '@/kit/pages/address'
import { firstLanguage, localeOf } from '@/locale/language'

const asker: Asker = { hosts: firstHosts, accessToken: '', place: storedPlace(), locale: localeOf(firstLanguage()) }

async function begin() {
  const { locale, place } = asker
  const entered = enterAsVisitor(place)
  if (!startsAt(homePath)) return

  void getStartupAds()
  const position = getPosition()
  const visitor = await entered
  if (!visitor.ok || !visitor.data) return
  asker.accessToken = visitor.data.accessToken

  const here = { ...place, ...await position }
  const located = await askWhere({ markers: here, userId: 0, isLocate: 'N' })
  if (!located.ok || !located.data?.countryCode) return
  asker.place = { ...here, ...located.data }

  void getCategoryIcons()
  void getFestivalCards()
  void getCampaign({ type: 'page_11' })
  const banners = await getBanners({ locale, platform: platform() })
  const first = banners.ok && banners.data?.[0]
  if (first && first.action !== 'media') new Image().src = pictureAt(firstHosts, first.adImage)
}

/** Others have the app's code and their last home on the device, which questions would only hold up. */
const isNew = !localStorage.getItem(SIGN_IN_RECORD) && !asker.place.countryCode

if (isNew && !asksForPrivacy()) {
  beginHeadStart()
  carryCallsBy(async (spec, data) => readAnswer(spec, await askAhead(questionOf(spec, data, asker))))
  void begin()
}
