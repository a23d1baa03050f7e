import { ref, shallowRef } from 'vue'
import { pictureAddress } from '@/app/hostConfig'
import { latest } from '@/app/http'
import { usePlace } from '@/app/place'
import { FIRST_LOGIN, useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import { readStored } from '@/kit/device/storage'
import { appVersion } from '@/kit/device/versions'
import { locale } from '@/locale'
import { onRound } from '../city'
import { getLastVersion, getUrgentNotice, type AppUpdateInfo, type UrgentNotice } from '../services'
import { loadPicture } from './loadPicture'
import { claimRedPackets } from './redPackets'

/** Visitors are invited to sign in once in each run of the app. */
let wasInvited = false

const pictureOf = (name: string) => loadPicture(pictureAddress(`resource/${name}.png`))

const askOperator = latest(() => Promise.all([
  getUrgentNotice({ locale: locale.value }),
  getLastVersion({
    appName: 'Vorlo',
    platform: platform(),
    version: appVersion.versionName,
    versionCode: appVersion.versionCode,
    locale: locale.value,
  }),
]))

/** What wants to open over the home. Pictures that are all there is to see have been loaded by then. */
export function usePopups() {
  const session = useSession()
  const place = usePlace()
  const notice = shallowRef<UrgentNotice>()
  const update = shallowRef<AppUpdateInfo>()
  const firstLoginPicture = ref<string>()
  const newUserPicture = ref<string>()
  /** Unknown until the home stands; there is one, if any. */
  const promotionMayCome = ref<boolean>()

  async function welcomeUser() {
    void claimRedPackets()
    if (!readStored(FIRST_LOGIN)) return
    const language = locale.value === 'zh-CN' ? 'zh_CN' : 'en'
    firstLoginPicture.value = await pictureOf(`newuser/${place.countryCode}/${language}`)
  }

  async function inviteVisitor() {
    if (wasInvited) return
    wasInvited = true
    newUserPicture.value = await pictureOf(`users/newUserWindow20220425${locale.value === 'en' ? '-en' : ''}`)
  }

  onRound(async () => {
    const answers = await askOperator()
    if (!answers) return
    const [told, version] = answers
    notice.value = told.ok && told.data?.notification ? told.data : undefined
    if (version.ok && version.data?.updateType) update.value = version.data
    promotionMayCome.value ??= true
    if (session.isSignedIn) void welcomeUser()
    else if (session.isVisitor) void inviteVisitor()
  })

  return { notice, update, firstLoginPicture, newUserPicture, promotionMayCome }
}
