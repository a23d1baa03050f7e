type Inspected = typeof window & { axe: typeof import('axe-core'); checkedLooks?: Set<string> }

interface Inspection {
  routes: string[]
  messageKeys: string[]
  patience: number
}

/**
 * Opens pages one after the other, and answers their faults. All of this runs in the browser, beside the app and axe, since
 * asking for each step from outside takes much longer.
 */
export async function inspectPages({ routes, messageKeys, patience }: Inspection) {
  /** A text that lacks a value, or tells of a failure although all services answer. */
  const incomplete = /.*(\bundefined\b|\bnull\b|\bNaN|\[object |\{\w*\}|^Loading failed$).*/gim

  /** Rules that axe checks only when asked to. */
  const alsoChecked = [
    'empty-heading',
    'heading-order',
    'label-content-name-mismatch',
    'landmark-main-is-top-level',
    'landmark-no-duplicate-main',
    'landmark-unique',
    'region',
  ]

  const inspected = window as Inspected
  /** Many pages look the same, such as those that aren't open yet. Their accessibility is checked only once. */
  const checkedLooks = (inspected.checkedLooks ??= new Set())

  const errors: string[] = []
  const report = (error: unknown) => errors.push(error instanceof Error ? error.stack! : String(error))
  const listening = new AbortController()
  addEventListener('error', ({ error }) => report(error), listening)
  addEventListener('unhandledrejection', ({ reason }) => report(reason), listening)
  // Errors in the app's components come here, and texts that are missing.
  console.error = report
  console.warn = (warning: string) => {
    if (warning.startsWith('Text missing')) report(warning)
  }

  let callsUnderWay = 0
  const { fetch } = window
  window.fetch = async (...call) => {
    callsUnderWay++
    try {
      const response = await fetch(...call)
      await response.clone().arrayBuffer()
      return response
    } finally {
      callsUnderWay--
    }
  }

  const pause = (milliseconds: number) =>
    new Promise((resolve) => {
      setTimeout(resolve, milliseconds)
    })
  const pageInFront = () => document.querySelector<HTMLElement>('.page:not([inert])')!

  function isFinished(page: HTMLElement) {
    const body = page.querySelector<HTMLElement>('.page-body')!
    const isBlank = !body.innerText.trim() && !body.querySelector('iframe')
    // What is loading moves all the time.
    const isMoving = page.getAnimations({ subtree: true }).some(({ playState }) => playState === 'running')
    return !callsUnderWay && !isMoving && !isBlank
  }

  async function finishedPage() {
    for (const end = Date.now() + patience; Date.now() < end && !errors.length;) {
      const { outerHTML } = pageInFront()
      await pause(40)
      const page = pageInFront()
      if (isFinished(page) && page.outerHTML === outerHTML) return page
    }
  }

  function findIncompleteTexts() {
    const names = ['alt', 'aria-label', 'placeholder', 'title'].flatMap((name) =>
      [...document.querySelectorAll(`[${name}]`)].map((element) => element.getAttribute(name)),
    )
    const texts = [document.title, document.body.innerText, ...names].join('\n')
    return [
      ...[...texts.matchAll(incomplete)].map(([text]) => `Incomplete text: ${text}`),
      ...messageKeys.filter((key) => texts.includes(key)).map((key) => `A key instead of its text: ${key}`),
    ]
  }

  /** The part of a text that its page shows. Nothing if it floats over others, or is cut off. */
  function shownPart({ height, left, right, y }: DOMRect, element: Element, body: Element) {
    // Some fonts claim much room above and below their letters.
    const size = parseFloat(getComputedStyle(element).fontSize)
    let top = y + (height - size) / 2
    let bottom = top + size
    for (let around = element; around !== body; around = around.parentElement!) {
      const { overflowX, position } = getComputedStyle(around)
      if (position === 'sticky' || position === 'fixed') return
      if (overflowX === 'visible') continue
      const frame = around.getBoundingClientRect()
      left = Math.max(left, frame.left)
      right = Math.min(right, frame.right)
      top = Math.max(top, frame.top)
      bottom = Math.min(bottom, frame.bottom)
    }
    if (right > left && bottom > top) return { bottom, element, left, right, top }
  }

  /** Finds texts that lie on each other once the user has doubled the size of all letters. */
  function findCoveredTexts(page: HTMLElement) {
    document.body.style.setProperty('-webkit-text-size-adjust', '200%')
    const body = page.querySelector('.page-body')!
    const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT)
    const range = document.createRange()
    const parts: NonNullable<ReturnType<typeof shownPart>>[] = []
    while (texts.nextNode()) {
      const element = texts.currentNode.parentElement!
      if (!texts.currentNode.nodeValue!.trim() || !element.checkVisibility({ visibilityProperty: true })) continue
      range.selectNode(texts.currentNode)
      // A button covers others with all of itself.
      const boxes = element.matches('.btn') ? element.getClientRects() : range.getClientRects()
      for (const box of boxes) {
        const part = box.top < 2 * innerHeight && shownPart(box, element, body)
        if (part) parts.push(part)
      }
    }
    document.body.style.removeProperty('-webkit-text-size-adjust')
    // Lines of letters may touch.
    const covers = (one: (typeof parts)[0], other: (typeof parts)[0]) =>
      !one.element.contains(other.element)
      && !other.element.contains(one.element)
      && Math.min(one.right, other.right) - Math.max(one.left, other.left) > 3
      && Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > 4
    return parts.flatMap((one, place) =>
      parts
        .slice(place + 1)
        .filter((other) => covers(one, other))
        .map((other) => `In large letters, "${other.element.textContent}" covers "${one.element.textContent}"`),
    )
  }

  async function findBarriers(page: HTMLElement) {
    // Many pages differ only in their title and in the id that they get when they open.
    const look = page.outerHTML.replaceAll(document.title, '').replace(/id="foot-.*?"/, '')
    if (checkedLooks.has(look)) return []
    // Without the rest of the document, axe wouldn't notice what is outside of all landmarks.
    const { violations } = await inspected.axe.run(document, {
      iframes: false,
      resultTypes: ['violations'],
      rules: Object.fromEntries(alsoChecked.map((rule) => [rule, { enabled: true }])),
      runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
    })
    const barriers = violations.flatMap(({ id, nodes }) =>
      nodes.map(({ failureSummary, html }) => `${id}: ${html.slice(0, 200)} ${failureSummary}`),
    )
    barriers.push(...findCoveredTexts(page))
    if (!barriers.length) checkedLooks.add(look)
    return barriers
  }

  async function findFaults() {
    const page = await finishedPage()
    if (page) return [...findIncompleteTexts(), ...(await findBarriers(page))]
    return errors.length ? [] : ['The page stays blank, or goes on loading']
  }

  async function inspect(route: string) {
    // A tab closes the pages above it. This one shows little.
    location.hash = '#/pages/index/shop'
    await pause(0)
    errors.length = 0
    location.hash = `#/${route}`
    await pause(0)
    if (!(await findFaults()).length) return [...errors]
    // On a busy machine, a part of the page may have come late.
    await pause(1000)
    return [...(await findFaults()), ...errors]
  }

  const found: Record<string, string[]> = {}
  for (const route of routes) {
    const faults = await inspect(route)
    if (faults.length) found[route] = faults
  }
  listening.abort()
  window.fetch = fetch
  return found
}
