import { vi } from 'vitest'
import type { Demo } from '#demo/createDemo'
import { startApp } from './startApp'

/** Reloads the app. Unlike another start, that doesn't let it remove what it keeps for this window. */
export function reloadApp(demo: Demo) {
  const kept: Partial<Record<string, string>> = { ...sessionStorage }
  vi.stubGlobal('sessionStorage', { getItem: (key: string) => kept[key] ?? null, setItem() {}, removeItem() {} })
  return startApp({ keepAddress: true, demo })
}
