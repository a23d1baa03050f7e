import { computed, shallowRef } from 'vue'
import { keepInWindow, readInWindow } from '@/kit/device/storage'
import { pause } from '@/kit/timing'
import { pageAddress, readAddress } from './address'
import { makeOpened, newId, runHooks, type Opened } from './opened'
import { findPage, type Page, type PageSpec } from './page'
import { holdBackSecondTap } from './secondTap'

/**
 * The stack of pages, kept in step with the browser's history. Each entry of the app's history is one layer: a page,
 * or something open over a page (a dialog, a sheet), which has no address. What history says is on top is on top, so
 * the browser's back button, a reload and a typed address all take the same way as the app's own steps.
 */
interface Layer {
  id: string
  address?: string
}

let home: PageSpec
let layers: Layer[] = []
const stack = shallowRef<Opened[]>([])
const tabs = shallowRef<Opened[]>([])
const closers = new Map<string, () => void>()

export const topPage = computed(() => stack.value.at(-1))
/** The page that the way back leads to. */
export const pageBelow = computed(() => stack.value.at(-2))
export const isRoot = (page: Opened) => stack.value[0] === page

/** The page that was left last, as long as it can be seen. */
const leftPage = shallowRef<Opened>()

function slideOut(page: Opened) {
  if (page.page?.tab) return
  page.slides = 'out'
  leftPage.value = page
}

/** Lets go of it once it is out of sight. */
export const removeLeft = (page: Opened) => {
  if (leftPage.value === page) leftPage.value = undefined
}

/** Whoever changes his mind meanwhile has it back as it was. */
function takeBack(page: Opened) {
  removeLeft(page)
  page.slides = undefined
  page.answer = undefined
}

/** The tabs that were opened and what stands in the stack; pages below a reloaded one begin when they are reached. */
export const drawnPages = computed(
  () => [...new Set([...tabs.value, ...stack.value, leftPage.value])].filter((page) => page?.wasShown) as Opened[],
)

/** A step back through history ends later than it is asked for, so whatever moves pages waits for its turn. */
let turn: Promise<unknown> = Promise.resolve()
function inTurn<Result>(step: () => Result | Promise<Result>) {
  const done = turn.then(step)
  turn = done.catch(() => undefined)
  return done
}

/** Hears of a step through history that the app takes itself, instead of `followHistory`. */
let endStep: (() => void) | undefined

/** Moves through history. Tells whether that led to another place of the app: the browser may refuse. */
async function travel(go: () => NavigationResult | void) {
  const hasArrived = await new Promise<boolean>((resolve) => {
    endStep = () => resolve(true)
    const { committed, finished } = go() ?? {}
    for (const end of [committed, finished]) end?.catch(() => resolve(false))
    setTimeout(() => resolve(false), 3000)
  })
  endStep = undefined
  return hasArrived
}

/**
 * Goes back in history without showing what lies on the way: also the steps that were taken inside web pages, which
 * stand in the same history.
 */
async function stepBack(steps: number) {
  if (steps <= 0) return
  const remaining = layers.slice(0, -steps)
  const isThere = () => !(history.state?.layers.length > remaining.length)

  const { navigation } = window
  const entry = navigation?.entries()[navigation.currentEntry!.index - steps]
  if (entry) await travel(() => navigation.traverseTo(entry.key))
  // Otherwise nobody knows how many there are, nor hears of a step that only a web page takes. From an entry of the
  // app's own, though, every step leads to another one.
  else
    for (let far = steps; !isThere(); far = 1) {
      history.pushState(history.state, '')
      if (!(await travel(() => history.go(-1 - far)))) break
      // The web page arrives later than the app, and takes the browser's count of the steps back to there.
      if (!isThere()) await pause(50)
    }
  // Browsers forget the beginning of a long history.
  if (!isThere()) writeHistory(remaining, 'replaceState')
}

const writeHistory = (written: Layer[], how: 'pushState' | 'replaceState') =>
  history[how]({ layers: written }, '', written.findLast((layer) => layer.address)?.address)

/** Closes what was open over a page and is gone with the new layers. */
function setLayers(next: Layer[]) {
  const lost = layers.filter(({ id }) => !next.some((layer) => layer.id === id))
  layers = next
  for (const { id } of lost) closers.get(id)?.()
}

/** A step that the app takes: history and pages follow. */
function moveTo(next: Layer[], how: 'pushState' | 'replaceState', opened?: Opened) {
  setLayers(next)
  writeHistory(layers, how)
  if (opened) updatePages(opened)
}

/** What was handed over isn't for the history, which nobody can clear. */
const stateKey = (id: string) => `state-${id}`

function layerOf({ id, address, page, state }: Opened): Layer {
  if (page?.keepsState) keepInWindow(stateKey(id), state)
  return { id, address }
}

/** Makes the pages follow the layers: keeps what is alive, lets go of what is gone, and tells the pages of it. */
function updatePages(opened?: Opened) {
  const before = stack.value
  const was = topPage.value
  const left = leftPage.value
  const alive = [...tabs.value, ...before, left, opened].filter((page) => page !== undefined)
  const next = layers.flatMap(({ id, address }) => {
    if (address === undefined) return []
    return alive.find((page) => page.id === id) ?? makeOpened(address, id, readInWindow(stateKey(id), Boolean))
  })
  if (left && next.includes(left)) takeBack(left)
  const gone = before.filter((page) => !next.includes(page))
  const top = next.at(-1)!

  top.wasShown = true
  if (top.page?.tab && !tabs.value.includes(top)) {
    tabs.value = [...tabs.value.filter((tab) => tab.path !== top.path), top]
  }
  stack.value = next
  if (was !== top) {
    if (was) hide(was)
    // One that slides in covers it instead.
    if (was && gone.includes(was) && !opened?.slides) slideOut(was)
    show(top, Boolean(gone[0]?.answer))
    holdBackSecondTap()
  }
  for (const page of gone) page.settle?.(page.answer?.value)
}

function hide(page: Opened) {
  page.shown = false
  runHooks(page, 'hide')
}

function show(page: Opened, answered = false) {
  page.shown = true
  runHooks(page, 'show', answered)
}

async function followHistory() {
  if (history.state?.layers) setLayers(history.state.layers)
  else arriveByAddress()
  // What was open over a page and is closed by now, or lost by a reload, left an entry behind: it is passed over.
  while (layers.length > 1 && layers.at(-1)!.address === undefined && !closers.has(layers.at(-1)!.id)) {
    await stepBack(1)
    setLayers(history.state.layers)
  }
  updatePages()
}

/** An address that the browser brings stands above what is open; a tab's stands alone. */
function arriveByAddress() {
  const opened = makeOpened(readAddress(location.hash).path ? location.hash : pageAddress(home.path))
  moveTo([...(opened.page?.tab ? [] : layers), layerOf(opened)], 'replaceState')
}

/** Starts with the page that the address bar names, or with `first`, the page that every way back ends at. */
export function startPages(first: PageSpec) {
  home = first
  history.scrollRestoration = 'manual'
  addEventListener('popstate', () => (endStep ? endStep() : void inTurn(followHistory)))
  document.addEventListener('visibilitychange', () => {
    const page = topPage.value
    if (!page || page.shown !== document.hidden) return
    if (document.hidden) hide(page)
    else show(page)
  })
  return inTurn(followHistory)
}

type Given<Takes extends object, State> = {} extends Takes
  ? [query?: Takes, state?: State]
  : [query: Takes, state?: State]

const openedFor = (page: PageSpec, query?: object, state?: unknown) =>
  Object.assign(makeOpened(pageAddress(page.path, query), undefined, state), { slides: page.tab ? undefined : 'in' })

/** Opens a page above the others. The promise is its answer: `undefined` when it is left without one. */
export function open<Takes extends object, Answer, State>(
  page: Page<Takes, Answer, State>,
  ...[query, state]: Given<Takes, State>
): Promise<Answer | undefined> {
  if (page.tab) return switchTab(page).then(() => undefined)
  return new Promise((resolve) => {
    void inTurn(() => {
      const opened = openedFor(page, query, state)
      opened.settle = resolve as (answer: unknown) => void
      moveTo([...layers, layerOf(opened)], 'pushState', opened)
    })
  })
}

/** Opens a page in the place of the one on top. Whoever waits for that one's answer gets the new one's. */
export function replace<Takes extends object, Answer, State>(
  page: Page<Takes, Answer, State>,
  ...[query, state]: Given<Takes, State>
) {
  return inTurn(async () => {
    const at = layers.findLastIndex((layer) => layer.address)
    await stepBack(layers.length - 1 - at)
    const opened = openedFor(page, query, state)
    const replaced = topPage.value!
    opened.settle = replaced.settle
    replaced.settle = undefined
    moveTo([...layers.slice(0, at), layerOf(opened)], 'replaceState', opened)
  })
}

/** Opens a page above a tab, in the place of all that was open: every way back leads there. */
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
    moveTo([...layers, layerOf(opened)], 'pushState', opened)
  })
}

/** Closes everything, the tabs too, and begins again with this page. */
export function relaunch<Takes extends object, Answer, State>(
  page: Page<Takes, Answer, State>,
  ...[query, state]: Given<Takes, State>
) {
  return inTurn(async () => {
    await stepBack(layers.length - 1)
    tabs.value = []
    const opened = openedFor(page, query, state)
    moveTo([layerOf(opened)], 'replaceState', opened)
  })
}

/** Shows a tab as it was left, and closes what stands above the present one. */
export function switchTab(page: PageSpec) {
  return inTurn(async () => {
    const opened = tabs.value.find((tab) => tab.path === page.path) ?? openedFor(page)
    if (layers.length === 1 && topPage.value === opened) return
    await stepBack(layers.length - 1)
    moveTo([layerOf(opened)], 'replaceState', opened)
  })
}

/**
 * Lets go of a page and of what stands above it. Under the first page there is nothing: a tab leaves the app, as the
 * phone's own back does; any other page, opened by a link, leads home.
 */
async function close(page: Opened) {
  const at = layers.findIndex(({ id }) => id === page.id)
  if (at < 0) return false
  if (at > 0) {
    await stepBack(layers.length - at)
    await followHistory()
  } else if (page.page?.tab) history.go(-layers.length)
  else void goHome()
  return true
}

/** Leaves a page. Tells whether it was still there to be left. */
export const leave = (page: Opened) => inTurn(() => close(page))

/** Leaves as many pages from the top; the first one stays, unless it is alone. */
export const back = (depth = 1) =>
  inTurn(() => close(stack.value[Math.max(stack.value.length - depth, 1)] ?? stack.value[0]!))

export const goHome = () => relaunch(home)

/** Opens an address as a link or a record of the services gives it. */
export function openAddress(address: string): Promise<unknown> {
  const { path, query } = readAddress(address)
  return open(findPage(path) ?? { path }, query)
}

/** Takes the query out of a page's address once it was acted on, so that a reload doesn't act on it again. */
export const forgetQuery = ({ id, path }: Opened) =>
  inTurn(() => {
    moveTo(
      layers.map((layer) => (layer.id === id ? { ...layer, address: pageAddress(path) } : layer)),
      'replaceState',
    )
  })

/** Puts what is open over a page on the way back: the back button closes it first. Returns what takes it off again. */
export function addLayer(close: () => void) {
  const id = newId()
  closers.set(id, close)
  void inTurn(() => {
    if (closers.has(id)) moveTo([...layers, { id }], 'pushState')
  })
  return () => {
    if (!closers.delete(id)) return
    void inTurn(async () => {
      if (layers.at(-1)?.id !== id) return
      await stepBack(1)
      setLayers(history.state.layers)
    })
  }
}
