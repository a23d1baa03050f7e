import { spawn, type ChildProcess } from 'node:child_process'
import { once } from 'node:events'
import { existsSync } from 'node:fs'
import { createServer, type AddressInfo } from 'node:net'
import { delimiter, join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { patience } from '../patience.ts'

const folders = (process.env.PATH ?? '').split(delimiter)
/** The programs that WebKit needs here, and that aren't installed. */
export const missingForWebKit = ['WebKitWebDriver', 'Xvfb'].filter(
  (program) => !folders.some((folder) => existsSync(join(folder, program))),
)

async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  await once(server, 'close')
  return port
}

/** Repeats a step until it answers something. */
async function until<Result>(what: string, step: () => Promise<Result>): Promise<NonNullable<Result>> {
  for (const end = Date.now() + patience; ;) {
    const result = await step().catch((error: Error) => error)
    if (result && !(result instanceof Error)) return result
    if (Date.now() > end) throw new Error(`${what}: this never happened`, { cause: result })
    await pause(50)
  }
}

/** Starts WebKit on a screen that nobody sees. */
export async function startWebKit(origin: string) {
  const started: ChildProcess[] = []
  /** Each program leads a group, which contains what it starts. */
  function start(program: string, args: string[], env = {}) {
    const child = spawn(program, args, {
      detached: true,
      env: { ...process.env, ...env },
      stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
    })
    started.push(child)
    return child
  }
  const killAll = () => {
    process.off('exit', killAll)
    for (const { pid } of started.splice(0)) {
      try {
        process.kill(-pid!, 'SIGKILL')
      } catch {
        // It has ended by itself.
      }
    }
  }
  process.on('exit', killAll)

  try {
    const screen = start('Xvfb', ['-displayfd', '3', '-screen', '0', '1000x1000x24', '-nolisten', 'tcp'])
    const [display] = await once(screen.stdio[3]!, 'data')
    const port = await freePort()
    start('WebKitWebDriver', [`--port=${port}`], {
      DISPLAY: `:${String(display).trim()}`,
      GDK_BACKEND: 'x11',
      LIBGL_ALWAYS_SOFTWARE: '1',
      WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
    })
    const { close, ...user } = await openWindow(`http://127.0.0.1:${port}`, origin)
    return { ...user, stop: () => close().finally(killAll) }
  } catch (error) {
    killAll()
    throw error
  }
}

/** Opens a window, and answers what a user can do and see in it. */
async function openWindow(driver: string, origin: string) {
  async function ask(method: string, path: string, body?: object) {
    const response = await fetch(driver + path, {
      method,
      body: body && JSON.stringify(body),
      signal: AbortSignal.timeout(Math.ceil(patience)),
    })
    const { value } = await response.json()
    if (!response.ok) throw new Error(`${path}: ${value.message || value.error}`)
    return value
  }
  await until('The driver is ready', () => ask('GET', '/status'))
  const window = `/session/${(await ask('POST', '/session', { capabilities: {} })).sessionId}`

  const run = (script: string, ...args: unknown[]) => ask('POST', `${window}/execute/sync`, { script, args })
  const shows = (text: string) =>
    until(`The screen shows "${text}"`, () => run(`${inFront}; return front.textContent.includes(arguments[0])`, text))
  /** Finds a control by the start of its name, in the window or page in front, once it doesn't move any more. */
  const find = (tag: string, name: string): Promise<Record<string, string>> =>
    until(`There is a ${tag} "${name}"`, () => run(`${inFront}; ${findAtRest}`, tag, name))
  const act = (element: Record<string, string>, action: string, body = {}) =>
    ask('POST', `${window}/element/${Object.values(element)[0]}/${action}`, body)

  return {
    close: () => ask('DELETE', window),
    run,
    shows,
    open: (route: string) => ask('POST', `${window}/url`, { url: `${origin}/customer/#/${route}` }),
    reload: () => ask('POST', `${window}/refresh`, {}),
    /** Presses the browser's own back button. */
    goBack: () => ask('POST', `${window}/back`, {}),
    windows: (): Promise<string[]> => ask('GET', `${window}/window/handles`),
    fill: async (label: string, text: string) => act(await find('input', label), 'value', { text }),
    /** Presses until it hits: things may move meanwhile, and the app takes two presses at once for a double tap. */
    press: (name: string, tag = 'button') =>
      until(`"${name}" can be pressed`, async () => {
        const element = await find(tag, name)
        await run(watchPress, element)
        await act(element, 'click')
        return (await run('return window.hasHit')) || pause(400)
      }),
    /**
     * Taps a button twice. The second tap hits what has opened there, and says that it came soon, however long a busy
     * machine took. As on an iPhone, each tap says that it is the first.
     */
    async doubleTap(name: string, next: string) {
      const [x, y, time] = await run(placeAndTime, await find('button', name))
      await run(tap, x, y, time)
      await find('button', next)
      await run(tap, x, y, time + 200)
    },
  }
}

/** Stops a press that would hit something else, as the button has moved. */
const watchPress = `
  const [element] = arguments
  removeEventListener('click', window.watchPress, { capture: true })
  window.hasHit = false
  window.watchPress = (click) => {
    window.hasHit = element.contains(click.target) && !click.defaultPrevented
    if (!window.hasHit) click.stopPropagation()
  }
  addEventListener('click', window.watchPress, { capture: true, once: true })`

const placeAndTime = `
  const { x, y, width, height } = arguments[0].getBoundingClientRect()
  return [x + width / 2, y + height / 2, performance.now()]`

const tap = `
  const [clientX, clientY, timeStamp] = arguments
  const click = new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX, clientY })
  Object.defineProperty(click, 'timeStamp', { value: timeStamp })
  document.elementFromPoint(clientX, clientY).dispatchEvent(click)`

const inFront = `
  const front = [...document.querySelectorAll('dialog[open]')].at(-1) ?? document.querySelector('.page:not([inert])')`

const findAtRest = `
  const found = [...front.querySelectorAll(arguments[0])].find(
    (one) =>
      !one.disabled
      && (one.ariaLabel ?? one.labels?.[0]?.textContent ?? one.textContent).trim().startsWith(arguments[1]),
  )
  found?.scrollIntoView({ block: 'center', inline: 'center' })
  const moves = document.getAnimations().some(
    ({ effect, playState }) =>
      playState === 'running' && effect.getTiming().iterations !== Infinity && effect.target.contains(found),
  )
  return moves ? undefined : found`
