import { readInWindow } from '@/kit/device/storage'
import { goHome } from '@/kit/pages'
import { WINDOW_USER } from './record'

/** Changes the user of the stores. Open pages may still show the former user's things, so they are closed. */
export function switchUser(changeStores: () => void) {
  const hadUser = readInWindow(WINDOW_USER, Boolean)
  changeStores()
  if (hadUser) void goHome()
}
