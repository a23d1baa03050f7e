/** What the browser tells of the phone, and what the app is on it. */
import { lastingRecord, readStored, store, storeText } from './storage'

const agent = navigator.userAgent

export const platform = () => (/iPhone|iPad|iPod/.test(agent) ? 'ios' : 'android')

/** The phone in the words of its browser: model, system and language. */
export function systemInfo() {
  const [, system = '', model = ''] = /\(([^;)]*;?[^;)]*);?\s*([^;)]*)/.exec(agent) ?? []
  return { model: model.trim() || platform(), system: system.trim(), language: navigator.language }
}

/** The build number is the version's digits. */
export const appVersion = { versionName: __APP_VERSION__, versionCode: Number(__APP_VERSION__.replaceAll('.', '')) }

const UPDATES = lastingRecord('hotUpdateVersion')

/** The names of the versions that the user had the app install; nothing where there are none. */
export const installedUpdates = () => readStored<string[]>(UPDATES)
export const noteUpdate = (name: string) => store(UPDATES, [...installedUpdates() ?? [], name])

const PUSH_ID = lastingRecord('cid')

/** The id under which the notification service knows this installation. */
export function pushClientId() {
  const known = localStorage.getItem(PUSH_ID)
  if (known) return known
  const made = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('')
  storeText(PUSH_ID, made)
  return made
}

export const clearBadge = () => void navigator.clearAppBadge?.().catch(() => undefined)
