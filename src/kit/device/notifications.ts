import { lastingRecord, storeText } from './storage'

const PUSH_ID = lastingRecord('cid')

/** The id under which the notification service knows this installation. */
export function pushClientId() {
  const known = localStorage.getItem(PUSH_ID)
  if (known) return known
  const made = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  storeText(PUSH_ID, made)
  return made
}

export const clearBadge = () => void navigator.clearAppBadge?.().catch(() => undefined)
