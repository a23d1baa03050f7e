import { lastingRecord, storeText } from './storage'

const PUSH_ID = lastingRecord('cid')

/** The id under which the notification service knows this installation. */
export function pushClientId() {
  const stored = localStorage.getItem(PUSH_ID)
  if (stored) return stored
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  const id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  storeText(PUSH_ID, id)
  return id
}

export const clearBadge = () => void navigator.clearAppBadge?.().catch(() => undefined)
