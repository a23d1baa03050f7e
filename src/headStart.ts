// Sends a new visitor's first requests while the app's code is still loading. The build puts this script into the document.
// Where the app would send the very same request, it uses the answer to this one.
import { asksForPrivacy } from '@/account/privacy/agreement'
import type { AdBanner } from '@/app/ads'
import { getPlaceAt } from '@/app/place/locate'
import { cityKeyOf, storedPlace } from '@/app/place/store'
import { askAhead, beginHeadStart } from '@/app/services/headStart'
import { firstHosts, pictureAt } from '@/app/services/hostConfig'
import { sendCallsWith } from '@/app/services/http'
import { questionOf, readAnswer, type Caller } from '@/app/services/wire'
import { SIGN_IN_RECORD } from '@/app/session/record'
import { enterAsVisitor } from '@/app/session/services'
import { cityStorageKey, homePath } from '@/home/names'
import { getBanners, getCampaign, getCategoryIcons, getFestivalCards, getStartupAds } from '@/home/services'
import { platform } from '@/kit/device/phone'
import { getPosition } from '@/kit/device/position'
import { eachHas, readStored } from '@/kit/device/storage'
import { startsAt } from '@/kit/pages/pageAddress'
import { firstLanguage, localeOf, type Language } from '@/locale/language'

/** The address of the first texts in each language, as the build fills it in. */
declare const __FIRST_TEXTS__: Record<Language, string>

function fetchTexts() {
  const link = document.createElement('link')
  Object.assign(link, { rel: 'modulepreload', href: __FIRST_TEXTS__[firstLanguage()] })
  document.head.append(link)
}

const caller: Caller = { hosts: firstHosts, accessToken: '', place: storedPlace(), locale: localeOf(firstLanguage()) }

/** The first banner is the largest thing on the screen. */
function fetchPicture(banners?: AdBanner[]) {
  const first = banners?.[0]
  if (first && first.action !== 'media') new Image().src = pictureAt(firstHosts, first.adImage)
}

async function startVisit() {
  const { locale, place } = caller
  const entered = enterAsVisitor(place)
  if (!startsAt(homePath)) return

  const position = getPosition()
  const visitor = await entered
  if (!visitor.ok || !visitor.data) return
  caller.accessToken = visitor.data.accessToken
  void getStartupAds()

  const here = { ...place, ...(await position) }
  const located = await getPlaceAt({ markers: here, userId: 0, isLocate: 'N' })
  if (!located.ok || !located.data?.countryCode) return
  caller.place = { ...here, ...located.data }

  void getCategoryIcons()
  void getFestivalCards()
  void getCampaign({ type: 'page_11' })
  const banners = await getBanners({ locale, platform: platform() })
  if (banners.ok) fetchPicture(banners.data)
}

/** Everything else of home is on the device already, and more requests would only delay it. */
function fetchKeptPicture() {
  const record = cityStorageKey('banner', cityKeyOf(caller.place, firstHosts))
  if (startsAt(homePath)) fetchPicture(readStored<AdBanner[]>(record, eachHas('adImage')))
}

if (import.meta.env.PROD) fetchTexts()
if (!asksForPrivacy()) {
  if (caller.place.countryCode) {
    fetchKeptPicture()
  } else if (!localStorage.getItem(SIGN_IN_RECORD)) {
    beginHeadStart()
    sendCallsWith(async (spec, data) => readAnswer(spec, await askAhead(questionOf(spec, data, caller))))
    window.headStartEnds = startVisit()
  }
}
