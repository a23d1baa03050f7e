import { createApp } from 'vue'
import App from '@/App.vue'
import { asksForPrivacy } from '@/account/privacy/agreement'
import { startApp } from '@/app/launch'
import { startCalls } from '@/app/services/calls'
import { waitForHeadStart } from '@/app/services/headStart'
import { createStores, forgetFormerUser } from '@/app/stores'
import { homePage } from '@/home/routes'
import { watchUse } from '@/kit/device/inUse'
import { readStored } from '@/kit/device/storage'
import { watchPictures } from '@/kit/media/watchPictures'
import { fetchCode, startPages } from '@/kit/pages'
import { idle, pause } from '@/kit/timing'
import { allTexts, startLocale } from '@/locale'
import '@/look.css'
import { storefrontPage } from '@/restaurant/routes'
import * as tabPages from '@/tabPages'

// A link can lead to a page of any folder.
import.meta.glob('./*/routes.ts', { eager: true })

/** About how long the app's first page needs the network for itself, in ms. */
const FIRST_LOAD = 3000

/** A top-level `await` would never end: the code that it waits for imports this file, and waits for it in turn. */
async function start() {
  watchUse()
  startCalls()
  watchPictures()
  await startLocale()
  if (asksForPrivacy()) {
    await allTexts()
    await (await import('@/account/privacy/askForPrivacy')).askForPrivacy()
  }
  forgetFormerUser()
  await startPages(homePage)
  await waitForHeadStart()
  const app = createApp(App).use(createStores())
  startApp()
  app.mount('#app')
  if (matchMedia('(any-pointer: fine)').matches)
    void import('@/kit/mouse').then(({ moveRowsByMouse }) => moveRowsByMouse())
  void keepUpToDate().catch(() => undefined)
  void continueGroup().catch(() => undefined)
  void fetchNextPages().catch(() => undefined)
}

async function keepUpToDate() {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return
  await pause(FIRST_LOAD)
  await (await import('@/kit/device/update')).keepOnDevice()
}

/** Users who are in a group order hear on every page how it goes on. */
async function continueGroup() {
  const isInGroup = ({ orderTransactionId }: { orderTransactionId: number }) => orderTransactionId
  if (!readStored('groupOrder', isInGroup)) return
  await pause(FIRST_LOAD)
  const { useGroup } = await import('@/group/useGroup')
  await useGroup().refresh()
}

/** Loads the pages that most people open next, before they tap. */
async function fetchNextPages() {
  await pause(FIRST_LOAD)
  // On the first visit the service worker is fetching them all right now.
  if (!navigator.serviceWorker?.controller) await pause(FIRST_LOAD)
  await allTexts()
  if (import.meta.env.DEV) return
  for (const page of [storefrontPage, ...Object.values(tabPages)]) {
    await idle()
    await fetchCode(page)
  }
}

void start()
