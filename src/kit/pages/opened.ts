import { shallowReactive, type InjectionKey } from 'vue'
import { readAddress } from './address'
import { findPage, type PageSpec } from './page'

/** How a page comes to the front: for the first time, or again, perhaps because the page above it answered. */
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
  /** None for a route that the app doesn't know. */
  readonly page: PageSpec | undefined
  readonly state: unknown
  /** On top of the stack, with the app in front. The others keep their place and wait. */
  shown: boolean
  /** Was on top at least once. */
  wasShown: boolean
  /** How it comes or goes; without it, it is there or gone at once. */
  slides?: 'in' | 'out'
  /** The title that the page gave itself. */
  title: string | undefined
  /** The part that scrolls, once it is drawn. */
  scroller?: HTMLElement
  answer?: { value: unknown }
  settle?: (answer: unknown) => void
  hooks: { [Name in keyof Hooks]: Set<Hooks[Name]> }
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
  })
}

/** Runs a page's hooks. One that fails is reported and keeps nobody else from going on. */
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
