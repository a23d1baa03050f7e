import { lastingRecord } from '@/kit/device/storage'

export type Language = 'en' | 'zh' | 'vn'

/** Where the device keeps the language that its user chose. */
export const CHOSEN = lastingRecord('locale')

/** The language that the app starts in: the one chosen before, else the device's. */
export const firstLanguage = () => languageOf(localStorage.getItem(CHOSEN) || navigator.language || 'en')

export function languageOf(value: string): Language {
  const name = value.toLowerCase()
  if (/zh|chinese/.test(name)) return 'zh'
  if (name.includes('en')) return 'en'
  return name.includes('vn') ? 'vn' : 'en'
}

/** How services and reports are told of it. They know no Vietnamese: its readers count as English ones. */
export const localeOf = (language: Language) => (language === 'zh' ? 'zh-CN' : 'en')
