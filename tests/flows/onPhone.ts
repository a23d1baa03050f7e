import type { Browser, BrowserContextOptions, Locator, Page } from 'playwright-core'
import { phone } from '../../scripts/chromium.ts'
import { letters } from './letters.ts'

/** What a user can do and see on a page in a browser. */
export interface Hands {
  /** The page in front. */
  front: Locator
  /** Presses a button of the page in front, or of the dialog over it. */
  press(name: string | RegExp): Promise<void>
  /** Taps anything else. */
  tap(what: Locator): Promise<void>
  fill(label: string | RegExp, text: string): Promise<void>
  /** Goes to a page of the app, by what stands after `#/` in its address. */
  open(route: string): Promise<unknown>
  /** Waits for a short message. It may be gone before a busy machine looks, so messages are remembered. */
  told(text: string): Promise<unknown>
}

/** A phone of its own, on which nobody has opened the app yet. */
export async function takePhone(browser: Browser, options?: BrowserContextOptions) {
  const context = await browser.newContext({ ...phone, ...options })
  await context.addInitScript(addLetters, letters)
  await context.addInitScript(rememberMessages)
  return context
}

export function handsOn(page: Page, origin: string): Hands {
  let lastTap = 0
  async function tap(what: Locator) {
    // The app takes two taps at once for a double tap.
    await page.waitForTimeout(Math.max(lastTap + 400 - Date.now(), 0))
    await what.click()
    lastTap = Date.now()
  }
  return {
    front: page.locator('.page:not([inert])'),
    tap,
    press: (name) =>
      tap(page.locator('.page:not([inert]), dialog[open]').getByRole('button', { name, exact: true }).last()),
    fill: (label, text) => page.locator('.page:not([inert])').getByLabel(label, { exact: true }).fill(text),
    open: (route) => page.goto(`${origin}/customer/#/${route}`),
    told: (text) => page.waitForFunction((text) => (window as Listening).messages?.has(text), text),
  }
}

/** Runs in the browser, before the app does. */
function addLetters(letters: string) {
  const styles = new CSSStyleSheet()
  styles.replaceSync(letters)
  document.adoptedStyleSheets = [styles]
}

type Listening = typeof window & { messages?: Set<string> }

/** Runs in the browser, before the app does. */
function rememberMessages() {
  const messages = ((window as Listening).messages = new Set())
  new MutationObserver(() => messages.add(document.querySelector('.toast')?.textContent.trim() ?? '')).observe(
    document,
    { characterData: true, childList: true, subtree: true },
  )
}

/** Signs one of the demo's people in, from the page to sign in, in English. */
export async function signInWithPassword({ fill, press, told }: Hands, mobile: string) {
  await press('Sign in with password')
  await fill('Mobile', mobile)
  await fill('Password', 'noodles88')
  await press('Sign In')
  await told('Signed in successfully')
}
