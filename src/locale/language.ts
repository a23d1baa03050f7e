import { lastingRecord } from '@/kit/device/storage'

export type Language = 'en' | 'zh' | 'vn'

/** The record with the language that the user has chosen. */
export const CHOSEN = lastingRecord('locale')

/** The language at the start: the one that the user has chosen, or the phone's. */
export const firstLanguage = () => languageOf(localStorage.getItem(CHOSEN) || navigator.language || 'en')

export function languageOf(value: string): Language {
  const name = value.toLowerCase()
  if (/zh|chinese/.test(name)) return 'zh'
  if (name.includes('en')) return 'en'
  return name.includes('vn') ? 'vn' : 'en'
}

/** The locale for services and reports. They know no Vietnamese, and get English instead. */
export const localeOf = (language: Language) => (language === 'zh' ? 'zh-CN' : 'en')
