/*
 * Gathers what home may pop up: an urgent notice, an app update, welcome gifts, and leave to show
 * a promotion. The notice and the update are asked for together, as an extra part of home. Once
 * that try is done, both are set and only then is a gift looked for, so `mayPromote` stays false
 * until the news is in.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import type { Outcome } from '@/components/list/outcome'
import { platform } from '@/kit/device/phone'
import { appVersion } from '@/kit/device/versions'
import { locale } from '@/locale'
import { useHomePart } from '../city'
import { missingVersions } from '../update/missing'
import { getLastVersion, getUrgentNotice, type AppUpdateInfo, type UrgentNotice } from './services'
import { useWelcomeGifts } from './useWelcomeGifts'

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
  // A failed reply counts as no news, and the outcome is still ok. So if one request fails, the
  // other's answer is still shown, and gifts and promotions still get their turn.
  return {
    ok: true,
    data: {
      notice: notice.ok && notice.data?.notification ? notice.data : undefined,
      update: version.ok && version.data?.updateType ? version.data : undefined,
    },
  }
}

export function usePopups() {
  const notice = shallowRef<UrgentNotice>()
  const update = shallowRef<AppUpdateInfo>()
  const { firstLoginPicture, newUserPicture, hadGift, loadGift } = useWelcomeGifts()
  const hasNews = ref(false)
  const isPromotionOver = ref(false)

  const { data: news, lastTry } = useHomePart(askForNews, { isExtra: true })
  watch(lastTry, (state) => {
    if (state !== 'done') return
    notice.value = news.value?.notice
    // A later load without an update keeps the one found before, whereas the notice is replaced
    // even by nothing.
    update.value = news.value?.update ?? update.value
    hasNews.value = true
    loadGift()
  })

  return {
    notice,
    update: computed({
      get: () => (missingVersions.has(update.value?.versionName) ? undefined : update.value),
      set: (next) => {
        update.value = next
      },
    }),
    firstLoginPicture,
    newUserPicture,
    /** A user who got a gift isn't bothered with a promotion too. */
    mayPromote: computed(() => hasNews.value && !hadGift.value && !isPromotionOver.value),
    isPromotionOver,
  }
}
