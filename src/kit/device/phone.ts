import { lastingRecord, storeText } from './storage'

const agent = navigator.userAgent

/** Newer iPads say that they are Macs, which have no touch screen. */
const isNewerIPad = /Macintosh/.test(agent) && navigator.maxTouchPoints > 1

export const platform = () => (isNewerIPad || /iPhone|iPad|iPod/.test(agent) ? 'ios' : 'android')

/** The phone's model, system and language, as its browser names them. */
export function systemInfo() {
  const [, system = '', model = ''] = /\(([^;)]*;?[^;)]*);?\s*([^;)]*)/.exec(agent) ?? []
  return { model: model.trim() || platform(), system: system.trim(), language: navigator.language }
}

const DEVICE_ID = lastingRecord('cid')

/** An id by which services recognise this installation. */
export function deviceId() {
  const stored = localStorage.getItem(DEVICE_ID)
  if (stored) return stored
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  const id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  storeText(DEVICE_ID, id)
  return id
}
