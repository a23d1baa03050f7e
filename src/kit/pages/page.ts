import type { Component } from 'vue'
import type { TextKey } from '@/kit/texts'

/** The bar above a page: the yellow one, the plain one on the ground colour, or colours of the page's own. */
export type Bar = 'brand' | 'plain' | { background: string; text: 'black' | 'white' }

export interface PageSpec {
  /** The route, as shared links and the services' records know it. */
  path: string
  /** The title until the page sets another; the app's name where none is given, an empty bar for ''. */
  title?: TextKey | ''
  bar?: Bar
  /** The page draws its own bar. */
  ownBar?: true
  /** Pulling the page down runs its refresh hook. */
  refresh?: true
  /** The page itself doesn't scroll, only what is inside it. */
  fixed?: true
  /** One of the tab pages: a root that stays alive while others are shown. */
  tab?: true
  /** The page's own background, where it isn't the common one. */
  background?: string
  /** What its opener hands over beside the address is there after a reload too. It has to be plain data. */
  keepsState?: true
  /** The app may start with it: it needs no texts but the first ones. */
  first?: true
  /** Fetches the page's code. A page without it has its address, but isn't open yet. */
  load?: () => Promise<{ default: Component }>
}

declare const types: unique symbol

/** A page with the types of what it takes, what it answers, and what its opener may hand over beside the address. */
export interface Page<Takes extends object = {}, Answer = void, State = undefined> extends PageSpec {
  readonly [types]?: { takes: Takes; answer: Answer; state: State }
}

const pages = new Map<string, PageSpec>()

export function definePage<Takes extends object = {}, Answer = void, State = undefined>(
  spec: PageSpec,
): Page<Takes, Answer, State> {
  pages.set(spec.path, spec)
  return spec
}

export const findPage = (path: string) => pages.get(path)

/** What a page reads of its query: every value is the text that stands in the address. */
export type Read<Takes extends object> = {
  readonly [Key in keyof Takes]: Takes[Key] extends infer Value extends string | number | boolean | undefined
    ? Value extends undefined
      ? undefined
      : `${Exclude<Value, undefined>}`
    : never
}
