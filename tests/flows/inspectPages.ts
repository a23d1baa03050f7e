type Inspected = typeof window & { axe: typeof import('axe-core'); checkedLooks?: Set<string> }

/**
 * Opens pages one after the other, and answers their faults. All of this runs in the browser, beside the app and axe, since
 * asking for each step from outside takes much longer.
 */
export async function inspectPages({ routes, patience }: { routes: string[]; patience: number }) {
  /** A text that is only a key, or that lacks a value. */
  const incomplete = /.*(\bundefined\b|\bnull\b|\bNaN|\[object |\{\w*\}|^[a-z]\w*(\.\w+)+$).*/gim

  /** Rules that axe checks only when asked to. */
  const alsoChecked = [
    'empty-heading',
    'heading-order',
    'label-content-name-mismatch',
    'landmark-main-is-top-level',
    'landmark-no-duplicate-main',
    'landmark-unique',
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
    return [...texts.matchAll(incomplete)].map(([text]) => `Incomplete text: ${text}`)
  }

  async function findBarriers(page: HTMLElement) {
    // Many pages differ only in their title and in the id that they get when they open.
    const look = page.outerHTML.replaceAll(document.title, '').replace(/id="foot-.*?"/, '')
    if (checkedLooks.has(look)) return []
    const { violations } = await inspected.axe.run(
      { include: [['.page:not([inert])'], ['dialog[open]']] },
      {
        iframes: false,
        resultTypes: ['violations'],
        rules: Object.fromEntries(alsoChecked.map((rule) => [rule, { enabled: true }])),
        runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
      },
    )
    if (!violations.length) checkedLooks.add(look)
    return violations.flatMap(({ id, nodes }) =>
      nodes.map(({ failureSummary, html }) => `${id}: ${html.slice(0, 200)} ${failureSummary}`),
    )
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
