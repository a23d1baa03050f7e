import type { Component } from 'vue'
import { allTexts } from '@/kit/texts'
import type { PageSpec } from './page'

const fetched = new WeakMap<PageSpec, Component>()

/** A page's own code, where it is there already. */
export const codeOf = (page: PageSpec) => fetched.get(page)

/** Fetches it, and the texts that it needs. */
export async function fetchCode(page: PageSpec) {
  const [{ default: component }] = await Promise.all([page.load!(), page.first || allTexts()])
  fetched.set(page, component)
  return component
}
