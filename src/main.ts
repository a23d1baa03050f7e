import '@/look.css'
import { createApp } from 'vue'
import App from '@/App.vue'
import { startCalls } from '@/app/calls'
import { startApp } from '@/app/launch'
import { createStores } from '@/app/stores'
import { asksForPrivacy } from '@/account/privacy'
import { homePage } from '@/home/routes'
import { startUpdates } from '@/kit/device/update'
import { hideMissingPictures } from '@/kit/media/pictures'
import { registerPages, startPages, startsAt, type PageSpec } from '@/kit/pages'
import { aWhile } from '@/kit/timing'
import { allTexts, startLocale } from '@/locale'

const routes = import.meta.glob<Record<string, PageSpec>>('./*/routes.ts', { eager: true })

/** Nothing at the top of this file may wait: what is fetched meanwhile needs it, and would wait for it in turn. */
async function start() {
  startUpdates()
  startCalls()
  hideMissingPictures()
  if (startsAt(homePage)) homePage.load!().catch(() => undefined)
  await startLocale()
  for (const pages of Object.values(routes)) registerPages(Object.values(pages))
  if (asksForPrivacy()) {
    await allTexts()
    await (await import('@/account/askForPrivacy')).askForPrivacy()
  }
  await startPages(homePage)
  const app = createApp(App).use(createStores())
  startApp()
  app.mount('#app')
  void aWhile().then(allTexts).catch(() => undefined)
}

void start()
