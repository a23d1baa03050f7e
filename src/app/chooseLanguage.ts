import { homePage } from '@/home/routes'
import { showActionSheet } from '@/kit/dialogs'
import { relaunch } from '@/kit/pages'
import { language, setLocale, t } from '@/locale'

const languages = [
  { language: 'en', locale: 'en', name: 'English' },
  { language: 'zh', locale: 'zh-CN', name: '简体中文' },
  { language: 'vn', locale: 'vn', name: 'Tiếng Việt' },
] as const

/** Lets the user choose the app's language. The app restarts at home, so that the services' texts come in it, too. */
export async function chooseLanguage() {
  const index = await showActionSheet({
    title: t('app.language'),
    actions: languages.map(({ name }) => name),
    chosen: languages.findIndex((one) => one.language === language.value),
  })
  if (index === undefined) return
  if (await setLocale(languages[index]!.locale)) await relaunch(homePage)
}
