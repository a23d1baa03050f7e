import { computed, ref, shallowRef } from 'vue'
import { storeText } from '@/kit/storage'
import { provideTexts } from '@/kit/texts'
import type { ListKey, MessageKey } from './keys'

export { sentence } from './sentence'
export type { ListKey, MessageKey }

declare module '@/kit/texts' {
  interface KnownTexts { key: MessageKey }
}

type Language = 'en' | 'zh' | 'vn'
type Table = Record<string, string | string[]>

const tables: Record<Language, () => Promise<{ default: Table }>> = {
  en: () => import('virtual:messages/en'),
  zh: () => import('virtual:messages/zh'),
  vn: () => import('virtual:messages/vn'),
}

const STORED = 'locale'
const table = shallowRef<Table>({})

/** The language of the texts on the screen. */
export const lg = ref<Language>('en')

/** The locale that services and reports are told. They know no Vietnamese: its readers count as English ones. */
export const locale = computed(() => (lg.value === 'zh' ? 'zh-CN' : 'en'))

export const t = (key: MessageKey) => (table.value[key] ?? '') as string

export const list = (key: ListKey) => (table.value[key] ?? []) as readonly string[]

provideTexts(t)

export function languageOf(value: string): Language {
  const name = value.toLowerCase()
  if (/zh|chinese/.test(name)) return 'zh'
  if (name.includes('en')) return 'en'
  return name.includes('vn') ? 'vn' : 'en'
}

async function show(language: Language) {
  table.value = (await tables[language]()).default
  lg.value = language
  document.documentElement.lang = { en: 'en', zh: 'zh-CN', vn: 'vi' }[language]
}

/** Starts in the language chosen before, else in the device's. */
export const startLocale = () => show(languageOf(localStorage.getItem(STORED) || navigator.language || 'en'))

/** Switches every text on the screen, and remembers the choice. */
export async function setLocale(value: 'en' | 'zh-CN' | 'vn') {
  await show(languageOf(value))
  storeText(STORED, value)
}

/**
 * The field of a bilingual record that suits the reader: `name` holds Chinese, `nameEn` English, and some records have
 * `nameVn`. Where the fitting one is empty, another is better than nothing.
 */
export function localized<Field extends string>(
  record: { [Key in Field | `${Field}En` | `${Field}Vn`]?: string | null } | null | undefined,
  field: Field,
) {
  const { [field]: zh, [`${field}En` as const]: en, [`${field}Vn` as const]: vn } = record ?? {} as never
  const order = { zh: [zh, en], en: [en, zh], vn: [vn, en, zh] }[lg.value]
  return order.find(Boolean) ?? ''
}
