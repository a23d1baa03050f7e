import { computed, shallowRef } from 'vue'
import { keepInWindow, readInWindow } from '@/kit/device/storage'
import {
  canAddEntry,
  endOwnStep,
  goBack,
  nextEntry,
  noteMove,
  storedLayers,
  storeLayers,
  travel,
  type Layer,
} from './history'
import { makeOpened, newId, runHooks, type Opened } from './opened'
import { findPage, type Page, type PageSpec } from './page'
import { pageAddress, readAddress } from './pageAddress'
import { holdBackSecondTap, watchTaps } from './secondTap'
import { wasSwiped, watchTouches } from './swipe'

/**
 * The stack of pages, which mirrors the browser's history: the history decides what is on top. So the browser's back button,
 * a reload and a typed address work just like the app's own steps.
 */
let layers: Layer[] = []
/** Where every way back ends. */
let home: PageSpec
const stack = shallowRef<Opened[]>([])
const tabs = shallowRef<Opened[]>([])
/** They close what is open over a page, by the ids of their layers. */
const closers = new Map<string, () => void>()
/** What has opened over a page without a tap, each with the layer below it. It can't have an entry in the history. */
const withoutEntry = new Map<string, string>()

export const topPage = computed(() => stack.value.at(-1))
/** The page that the way back leads to. */
export const pageBelow = computed(() => stack.value.at(-2))
export const isRoot = (page: Opened) => stack.value[0] === page

/** The page that the user has just left, while it slides out. */
const leavingPage = shallowRef<Opened>()

function slideOut(page: Opened) {
  if (page.page?.tab) return
  page.slides = 'out'
  leavingPage.value = page
}

/** Removes a page that has slid out. */
export const removeLeavingPage = (page: Opened) => {
  if (leavingPage.value === page) leavingPage.value = undefined
}

/** Keeps a page that was sliding out, as the user went forward again. */
function keepLeavingPage(page: Opened) {
  removeLeavingPage(page)
  page.slides = undefined
  page.answer = undefined
}

/** All tabs that were opened, and the pages in the stack. After a reload, pages below the top start when they are reached. */
export const drawnPages = computed(
  () => [...new Set([...tabs.value, ...stack.value, leavingPage.value])].filter((page) => page?.wasShown) as Opened[],
)

/** A step back through history takes a while. So everything that moves pages waits for its turn. */
let turn: Promise<unknown> = Promise.resolve()
function inTurn<Result>(step: () => Result | Promise<Result>) {
  const done = turn.then(step)
  turn = done.catch(() => undefined)
  return done
}

/** Resolves once all pages that were about to open or close have done so. */
export const pagesAtRest = () => inTurn(() => undefined)

/** Leaves so many layers in the history. */
const stepBack = async (steps: number) => {
  if (steps > 0) await goBack(steps, layers.slice(0, -steps))
}

/** Takes new layers, and closes what was open over a page and isn't among them. */
function setLayers(next: Layer[]) {
  const lost = layers.filter(({ id }) => !next.some((layer) => layer.id === id))
  layers = next
  for (const { id } of lost) closers.get(id)?.()
  const isPageLost = lost.some(({ address }) => address !== undefined)
  for (const [id, below] of withoutEntry) {
    if (!lost.some((layer) => layer.id === below)) continue
    // If only a window below it has closed, it stays open over the page.
    if (isPageLost) closers.get(id)?.()
    else withoutEntry.set(id, next.at(-1)!.id)
  }
}

async function removeTopLayer() {
  await stepBack(1)
  setLayers(storedLayers()!)
}

/** Takes a step of the app: changes the history, and then the pages. */
function moveTo(next: Layer[], how: 'pushState' | 'replaceState', opened?: Opened) {
  setLayers(next)
  storeLayers(layers, how)
  if (opened) updatePages(opened)
}

/** A page's state is stored apart, since nobody can clear the browser's history. */
const stateKey = (id: string) => `state-${id}`

function layerOf({ id, address, page, state }: Opened): Layer {
  if (page?.keepsState) keepInWindow(stateKey(id), state)
  return { id, address }
}

/** Updates the pages from the layers: keeps those that are alive, drops the others, and runs their hooks. */
function updatePages(opened?: Opened, isSwiped = false) {
  const oldStack = stack.value
  const oldTop = topPage.value
  const leaving = leavingPage.value
  const alive = [...tabs.value, ...oldStack, leaving, opened].filter((page) => page !== undefined)
  const next = layers.flatMap(({ id, address }) => {
    if (address === undefined) return []
    return alive.find((page) => page.id === id) ?? makeOpened(address, id, readInWindow(stateKey(id), Boolean))
  })
  if (leaving && next.includes(leaving)) keepLeavingPage(leaving)
  const closed = oldStack.filter((page) => !next.includes(page))
  const top = next.at(-1)!

  top.wasShown = true
  if (top.page?.tab && !tabs.value.includes(top)) {
    tabs.value = [...tabs.value.filter((tab) => tab.path !== top.path), top]
  }
  stack.value = next
  if (oldTop !== top) {
    if (oldTop) hide(oldTop)
    // Where a new page slides in, it covers the old one. A page that was swiped away is gone already.
    if (oldTop && closed.includes(oldTop) && !opened?.slides && !isSwiped) slideOut(oldTop)
    show(top, Boolean(closed[0]?.answer))
    holdBackSecondTap()
  }
  for (const page of closed) page.giveAnswer?.(page.answer?.value)
}

function hide(page: Opened) {
  page.shown = false
  runHooks(page, 'hide')
}

function show(page: Opened, answered = false) {
  page.shown = true
  runHooks(page, 'show', answered)
}

/** After a step back by the user: closes what has opened over the page by itself, and stays on the page. */
async function closeTopWithoutEntry() {
  const [id] = [...withoutEntry].findLast(([, below]) => below === layers.at(-1)!.id) ?? []
  const steps = layers.length - (storedLayers() ?? layers).length
  if (!id || steps <= 0) return false
  closers.get(id)!()
  return travel(() => history.go(steps))
}

/** Shows the pages that the history has, after the browser has moved in it. */
async function showHistory(isSwiped = false) {
  noteMove(layers)
  const stored = storedLayers()
  if (stored) setLayers(stored)
  else openTypedAddress()
  // A dialog that was closed or lost in a reload leaves an entry behind. It is skipped.
  while (layers.length > 1 && layers.at(-1)!.address === undefined && !closers.has(layers.at(-1)!.id)) {
    await removeTopLayer()
  }
  updatePages(undefined, isSwiped)
}

/** A typed address closes what is open over the pages, and opens its page above them. A tab replaces them all. */
function openTypedAddress() {
  for (const close of closers.values()) close()
  const opened = makeOpened(readAddress(location.hash).path ? location.hash : pageAddress(home.path))
  moveTo([...(opened.page?.tab ? [] : layers), layerOf(opened)], 'replaceState')
}

/** Starts with the page in the address bar, or with `first`, where every way back ends. */
export function startPages(first: PageSpec) {
  home = first
  history.scrollRestoration = 'manual'
  watchTaps()
  watchTouches()
  addEventListener('popstate', (event) => {
    if (endOwnStep()) return
    void inTurn(async () => (await closeTopWithoutEntry()) || showHistory(wasSwiped(event)))
  })
  document.addEventListener('visibilitychange', () => {
    const page = topPage.value
    if (!page || page.shown !== document.hidden) return
    if (document.hidden) hide(page)
    else show(page)
  })
  return inTurn(showHistory)
}

type Given<Takes extends object, State> = {} extends Takes
  ? [query?: Takes, state?: State]
  : [query: Takes, state?: State]

const openedFor = (page: PageSpec, query?: object, state?: unknown) =>
  Object.assign(makeOpened(pageAddress(page.path, query), undefined, state), { slides: page.tab ? undefined : 'in' })

/** Opens a page above the others. The promise gives its answer, or `undefined` when the user leaves without one. */
export function open<Takes extends object, Answer, State>(
  page: Page<Takes, Answer, State>,
  ...[query, state]: Given<Takes, State>
): Promise<Answer | undefined> {
  if (page.tab) return switchTab(page).then(() => undefined)
  return new Promise((resolve) => {
    void inTurn(async () => {
      const opened = openedFor(page, query, state)
      opened.giveAnswer = resolve as (answer: unknown) => void
      moveTo([...layers, layerOf(opened)], await nextEntry(), opened)
    })
  })
}

/** Replaces the page on top. Its opener gets the answer of the new page. */
export function replace<Takes extends object, Answer, State>(
  page: Page<Takes, Answer, State>,
  ...[query, state]: Given<Takes, State>
) {
  return inTurn(async () => {
    const at = layers.findLastIndex((layer) => layer.address)
    await stepBack(layers.length - 1 - at)
    const opened = openedFor(page, query, state)
    const replaced = topPage.value!
    opened.giveAnswer = replaced.giveAnswer
    replaced.giveAnswer = undefined
    moveTo([...layers.slice(0, at), layerOf(opened)], 'replaceState', opened)
  })
}

/** Closes all pages, and opens this one above a tab: the way back leads to the tab. */
export function openAbove<Takes extends object, Answer, State>(
  tab: PageSpec,
  page: Page<Takes, Answer, State>,
  ...[query, state]: Given<Takes, State>
) {
  return inTurn(async () => {
    await stepBack(layers.length - 1)
    const below = tabs.value.find(({ path }) => path === tab.path) ?? openedFor(tab)
    const opened = openedFor(page, query, state)
    moveTo([layerOf(below)], 'replaceState')
    moveTo([...layers, layerOf(opened)], await nextEntry(), opened)
  })
}

/** Closes all pages, even the tabs, and starts again with this one. */
export function relaunch<Takes extends object, Answer, State>(
  page: Page<Takes, Answer, State>,
  ...[query, state]: Given<Takes, State>
) {
  return inTurn(() => startAgain(openedFor(page, query, state)))
}

async function startAgain(opened: Opened) {
  await stepBack(layers.length - 1)
  tabs.value = []
  moveTo([layerOf(opened)], 'replaceState', opened)
}

/** Closes the pages above the present tab, and shows another tab as it was left. */
export function switchTab(page: PageSpec) {
  return inTurn(async () => {
    const opened = tabs.value.find((tab) => tab.path === page.path) ?? openedFor(page)
    if (layers.length === 1 && topPage.value === opened) return
    await stepBack(layers.length - 1)
    moveTo([layerOf(opened)], 'replaceState', opened)
  })
}

/**
 * Closes a page and those above it. From the first page there is no way back: a tab leaves the app, as the phone's own
 * back button does, and a page that a link has opened leads home.
 */
async function close(page: Opened) {
  const at = layers.findIndex(({ id }) => id === page.id)
  if (at < 0) return false
  if (at > 0) {
    await stepBack(layers.length - at)
    await showHistory()
  } else if (page.page?.tab) history.go(-layers.length)
  else await startAgain(openedFor(home))
  return true
}

/** Leaves a page. Answers whether it was still open. */
export const leave = (page: Opened) => inTurn(() => close(page))

/** Leaves so many pages from the top. The first page stays, unless it is the only one. */
export const back = (depth = 1) =>
  inTurn(() => close(stack.value[Math.max(stack.value.length - depth, 1)] ?? stack.value[0]!))

export const goHome = () => relaunch(home)

/** Opens an address from a link or from a record of the services. `state` is what its page gets beyond the address. */
export function openAddress(address: string, state?: unknown): Promise<unknown> {
  const { path, query } = readAddress(address)
  return open(findPage(path) ?? { path }, query, state)
}

/** Removes the query from a page's address. A page does this when a reload mustn't act on the query again. */
export const forgetQuery = ({ id, path }: Opened) =>
  inTurn(() => {
    moveTo(
      layers.map((layer) => (layer.id === id ? { ...layer, address: pageAddress(path) } : layer)),
      'replaceState',
    )
  })

/**
 * Adds a layer for something that is open over a page, so that the back button closes it first. Returns a function that
 * removes the layer.
 */
export function addLayer(close: () => void) {
  const id = newId()
  closers.set(id, close)
  void inTurn(() => {
    if (!closers.has(id)) return
    if (canAddEntry()) moveTo([...layers, { id }], 'pushState')
    else withoutEntry.set(id, layers.at(-1)!.id)
  })
  return () => {
    withoutEntry.delete(id)
    if (!closers.delete(id)) return
    void inTurn(async () => {
      if (layers.at(-1)?.id !== id) return
      await removeTopLayer()
    })
  }
}
