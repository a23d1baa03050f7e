import type { Component } from 'vue'
import { allTexts } from '@/kit/texts'
import type { PageSpec } from './page'

const fetched = new WeakMap<PageSpec, Component>()

/** The component of a page, if it was fetched. */
export const codeOf = (page: PageSpec) => fetched.get(page)

/** Fetches the component of a page, and the texts that it needs. */
export async function fetchCode(page: PageSpec) {
  const [{ default: component }] = await Promise.all([page.load!(), page.first || allTexts()])
  fetched.set(page, component)
  return component
}

/** Fetches the code of a page that may soon open. If that fails, the page fetches it itself. */
export const fetchAhead = (page: PageSpec) => fetchCode(page).catch(() => undefined)
