import { ref, shallowRef, watch } from 'vue'
import { usePlace } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import { FIRST_LOGIN, useSession } from '@/app/session'
import type { Outcome } from '@/components/list/useAsking'
import { platform } from '@/kit/device/phone'
import { readStored } from '@/kit/device/storage'
import { appVersion } from '@/kit/device/versions'
import { open, usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { newcomerRedPacketsPage } from '@/wallet/routes'
import { useCityPart } from '../city'
import { homePage } from '../routes'
import { loadPicture } from './loadPicture'
import { claimRedPackets } from './redPackets'
import { getLastVersion, getUrgentNotice, type AppUpdateInfo, type UrgentNotice } from './services'

/** Links of the campaign that wins new users lead to the home with this scene. */
const CAMPAIGN = 'a_1'

/** Visitors are invited to sign in once in each run of the app. */
let wasInvited = false

/** Whoever was given something in this run of the app is left in peace afterwards. */
let hadGift = false

const pictureOf = (name: string) => loadPicture(pictureAddress(`resource/${name}.png`))

async function askForNews(): Promise<Outcome<{ notice?: UrgentNotice; update?: AppUpdateInfo }>> {
  const [notice, version] = await Promise.all([
    getUrgentNotice({ locale: locale.value }),
    getLastVersion({
      appName: 'Vorlo',
      platform: platform(),
      version: appVersion.versionName,
      versionCode: appVersion.versionCode,
      locale: locale.value,
    }),
  ])
  return {
    ok: true,
    data: {
      notice: notice.ok && notice.data?.notification ? notice.data : undefined,
      update: version.ok && version.data?.updateType ? version.data : undefined,
    },
  }
}

/** What wants to open over the home. Pictures that are all there is to see have been loaded by then. */
export function usePopups() {
  const session = useSession()
  const place = usePlace()
  const {
    query: { scene },
    shown,
  } = usePage(homePage)
  const notice = shallowRef<UrgentNotice>()
  const update = shallowRef<AppUpdateInfo>()
  const firstLoginPicture = ref<string>()
  const newUserPicture = ref<string>()
  /** Unknown until the home stands; there is one, if any. */
  const promotionMayCome = ref<boolean>()

  /** Who follows the campaign for new users is shown what there was for him. */
  async function getRedPackets() {
    const packets = await claimRedPackets()
    if (scene === CAMPAIGN && packets.length && shown.value) void open(newcomerRedPacketsPage, { scene }, packets)
  }

  async function welcomeUser() {
    void getRedPackets()
    if (!readStored(FIRST_LOGIN, Boolean)) return
    const language = locale.value === 'zh-CN' ? 'zh_CN' : 'en'
    firstLoginPicture.value = await pictureOf(`newuser/${place.countryCode}/${language}`)
  }

  async function inviteVisitor() {
    if (wasInvited) return
    wasInvited = true
    newUserPicture.value = await pictureOf(`users/newUserWindow20220425${locale.value === 'en' ? '-en' : ''}`)
  }

  watch([firstLoginPicture, newUserPicture], (gifts) => {
    if (!gifts.some(Boolean)) return
    hadGift = true
    promotionMayCome.value = false
  })

  const { data: news, lastTry } = useCityPart(askForNews)
  watch(lastTry, (now) => {
    if (now !== 'done') return
    notice.value = news.value?.notice
    update.value = news.value?.update ?? update.value
    promotionMayCome.value ??= !hadGift
    if (session.isSignedIn) void welcomeUser()
    else if (session.isVisitor) void inviteVisitor()
  })

  return { notice, update, firstLoginPicture, newUserPicture, promotionMayCome }
}
