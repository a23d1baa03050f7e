import type { Component } from 'vue'
import type { TextKey } from '@/kit/texts'

/** The bar above a page: yellow, in the colour of the page's ground, or with its own colours. */
export type Bar = 'brand' | 'plain' | { background: string; text: 'black' | 'white' }

export interface PageSpec {
  /** The route. Shared links and records of the services contain it, so it never changes. */
  path: string
  /** The title until the page sets another one. Without it the bar has the app's name, and with '' it is empty. */
  title?: TextKey | ''
  bar?: Bar
  /** The page draws its own bar. */
  ownBar?: true
  /** Pulling the page down runs its refresh hook. */
  refresh?: true
  /** The page doesn't scroll as a whole, only parts of it do. */
  fixed?: true
  /** The page is a tab. It stays alive while others are shown, and nothing is below it. */
  tab?: true
  background?: string
  /** The `state` that the opener hands over survives a reload. It has to be plain data. */
  keepsState?: true
  /**
   * What the page can't do without: names from its query, or `state`. Without one of them, the page shows the text that
   * stands here, and a button that leads on.
   */
  needs?: Record<string, TextKey>
  /** The page needs only the first texts, so the app can start with it quickly. */
  first?: true
  /** Fetches the page's component. A page without it says that it isn't open yet. */
  load?: () => Promise<{ default: Component }>
}

declare const types: unique symbol

/** A page with the types of its query, of its answer, and of the state that its opener may hand over. */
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

/** A page's query as the page reads it: all values are texts, as in the address. */
export type Read<Takes extends object> = {
  readonly [Key in keyof Takes]: Takes[Key] extends infer Value extends string | number | boolean | undefined
    ? Value extends undefined
      ? undefined
      : `${Exclude<Value, undefined>}`
    : never
}
