import { computed, ref, shallowRef } from 'vue'
import { storeText } from '@/kit/device/storage'
import { showToast } from '@/kit/dialogs'
import { provideTexts } from '@/kit/texts'
import type { ListKey, MessageKey } from './keys'
import { CHOSEN, firstLanguage, languageOf, localeOf, type Language } from './language'

export { sentence } from './sentence'
export type { ListKey, MessageKey }

declare module '@/kit/texts' {
  interface KnownTexts {
    key: MessageKey
  }
}

type Table = Record<string, string | string[]>
type Part = () => Promise<{ default: Table }>

/** For each language, the texts of the app's first page, and all others. */
const tables: Record<Language, Part[]> = {
  en: [() => import('virtual:messages/en/first'), () => import('virtual:messages/en/rest')],
  zh: [() => import('virtual:messages/zh/first'), () => import('virtual:messages/zh/rest')],
  vn: [() => import('virtual:messages/vn/first'), () => import('virtual:messages/vn/rest')],
}

const table = shallowRef<Table>({})

/** The language of the texts on the screen. */
export const language = ref<Language>('en')

/** The locale for services and reports. */
export const locale = computed(() => localeOf(language.value))

const find = (key: MessageKey) => table.value[key] as string | undefined

/** A text, with values for its `{places}`. */
export function t(key: MessageKey, values: Record<string, string | number> = {}) {
  const text = find(key)
  if (text === undefined) console.warn(`Text missing: ${key}`)
  return text?.replace(/{(\w+)}/g, (place, name: string) => String(values[name] ?? place)) ?? ''
}

/** A text that a rule answers without looking it up. The screen does that: `t(...wording)`. */
export type Wording = Parameters<typeof t>

export const list = (key: ListKey) => (table.value[key] ?? []) as readonly string[]

let allLoaded: Promise<void> | undefined

/** Waits until all texts are loaded, not only those that the app starts with. */
export const allTexts = () => allLoaded ?? showAll(chosen)

/** Loads all texts of a language. If that fails, the screen keeps its texts, and the next call of `allTexts` tries again. */
function showAll(next: Language) {
  const loading = show(next, tables[next])
  allLoaded = loading
  loading.catch(() => {
    if (allLoaded !== loading) return
    allLoaded = undefined
    chosen = language.value
  })
  return loading
}

// A page may open before the text of its title has loaded.
provideTexts((key) => find(key) ?? '', allTexts)

/** The language that the screen changes to when its texts have loaded. */
let chosen: Language = 'en'

async function show(next: Language, parts: Part[]) {
  chosen = next
  const loaded = await Promise.all(parts.map((load) => load()))
  if (chosen !== next) return
  table.value = Object.assign({}, ...loaded.map(({ default: texts }) => texts))
  language.value = next
  document.documentElement.lang = { en: 'en', zh: 'zh-CN', vn: 'vi' }[next]
}

export function startLocale() {
  const first = firstLanguage()
  return show(first, tables[first].slice(0, 1))
}

/** Changes the language and remembers the choice. Answers whether its texts could be loaded. */
export async function setLocale(value: 'en' | 'zh-CN' | 'vn') {
  const next = languageOf(value)
  try {
    await showAll(next)
  } catch {
    showToast(t('tips.requestFailed'), { icon: 'error' })
    return false
  }
  // The user may have chosen another one while the texts were loading.
  if (chosen !== next) return false
  storeText(CHOSEN, value)
  return true
}

/**
 * Reads a field that a record has in several languages: `name` is Chinese, `nameEn` English, and some records have
 * `nameVn`. If the user's language is missing, another one is shown.
 */
export function localized<Field extends string>(
  record: { [Key in Field | `${Field}En` | `${Field}Vn`]?: string | null } | null | undefined,
  field: Field,
) {
  const { [field]: zh, [`${field}En` as const]: en, [`${field}Vn` as const]: vn } = record ?? ({} as never)
  const order = { zh: [zh, en], en: [en, zh], vn: [vn, en, zh] }[language.value]
  return order.find(Boolean) ?? ''
}
