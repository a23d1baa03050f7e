import { shallowReactive, type InjectionKey } from 'vue'
import { findPage, type PageSpec } from './page'
import { readAddress } from './pageAddress'

/** How a page came to the front: for the first time, or again, perhaps with an answer of the page above it. */
export interface Shown {
  first: boolean
  answered: boolean
}

export interface Hooks {
  show(answered: boolean): void
  hide(): void
  refresh(): unknown
  scroll(top: number): void
}

/** A page that stands in the stack. */
export interface Opened {
  readonly id: string
  readonly address: string
  readonly path: string
  readonly query: Record<string, string>
  /** Missing for a route that the app doesn't know. */
  readonly page: PageSpec | undefined
  readonly state: unknown
  /** The page is on top of the stack, and the app is in front. */
  shown: boolean
  /** The page was on top at least once. */
  wasShown: boolean
  /** The page's animation. Without one, it appears or disappears at once. */
  slides?: 'in' | 'out'
  /** The title that the page gave itself. */
  title: string | undefined
  /** The part that scrolls, once it is drawn. */
  scroller?: HTMLElement
  answer?: { value: unknown }
  /** Hands the answer to the page's opener. */
  giveAnswer?: (answer: unknown) => void
  hooks: { [Name in keyof Hooks]: Set<Hooks[Name]> }
  /** What takes longer than usual: for each such thing a function that tries it again. */
  readonly delays: Set<() => unknown>
}

export const openedKey: InjectionKey<Opened> = Symbol('the page around')

let count = 0
export const newId = () => `${Date.now().toString(36)}-${++count}`

export function makeOpened(address: string, id = newId(), state?: unknown): Opened {
  const { path, query } = readAddress(address)
  return shallowReactive<Opened>({
    id,
    address,
    path,
    query,
    state,
    page: findPage(path),
    shown: false,
    wasShown: false,
    title: undefined,
    hooks: { show: new Set(), hide: new Set(), refresh: new Set(), scroll: new Set() },
    delays: shallowReactive(new Set<() => unknown>()),
  })
}

/** Runs a page's hooks. An error in one of them is reported, and the others still run. */
export function runHooks<Name extends keyof Hooks>({ hooks }: Opened, name: Name, ...given: Parameters<Hooks[Name]>) {
  return [...hooks[name]].map((hook) => {
    try {
      return (hook as (...given: unknown[]) => unknown)(...given)
    } catch (error) {
      queueMicrotask(() => {
        throw error
      })
    }
  })
}
