import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { delimiter, join } from 'node:path'
import { chromium, type BrowserContextOptions } from 'playwright-core'

/** The phone that the app is designed for, somewhere in the city. */
export const phone = {
  viewport: { width: 375, height: 812 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
  locale: 'en-SG',
  timezoneId: 'Asia/Singapore',
  geolocation: { latitude: 1.2816, longitude: 103.8441 },
  permissions: ['geolocation'],
} satisfies BrowserContextOptions

/** The panels of an address bar that nobody sees, and Playwright's own list, which this one replaces. */
const unneeded = [
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'SpareRendererForSitePerProcess',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'LensOverlay',
  'MediaRouter',
  'PaintHolding',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'OptimizationHints',
  'NetworkTimeServiceQuerying',
  'AimEnabled',
  'PreconnectToSearch',
]

const launching = (...more: string[]) => ({
  executablePath: findChromium(),
  args: ['--disable-gpu', '--disable-quic', `--disable-features=${unneeded}`, ...more],
})

export const launchChromium = () => chromium.launch(launching())

/** For several processes, each with `chromium.connect()`. It loads no pictures; its other settings are Playwright's. */
export const serveChromium = () =>
  chromium.launchServer(
    launching(
      '--blink-settings=primaryHoverType=2,'
        + 'availableHoverTypes=2,primaryPointerType=4,availablePointerTypes=4,imagesEnabled=false',
    ),
  )

/** The one that the setting CHROMIUM names, else one that is installed, else one that is installed now. */
function findChromium() {
  return process.env.CHROMIUM || onPath() || downloaded() || installFromDebian() || download()
}

function onPath() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome']
    .flatMap((name) => folders.map((folder) => join(folder, name)))
    .find((path) => existsSync(path))
}

const downloaded = () => [chromium.executablePath()].find((path) => existsSync(path))

function installFromDebian() {
  const debian = existsSync('/etc/os-release') && /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'))
  if (!debian || process.getuid?.() !== 0) return
  console.log("Installing Chromium from Debian's packages ...")
  const apt = (...args: string[]) =>
    execFileSync('apt-get', ['-qq', ...args], {
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      stdio: ['ignore', 'ignore', 'inherit'],
    })
  apt('update')
  apt('install', '--yes', '--no-install-recommends', 'chromium', 'fonts-noto-cjk')
  return onPath()
}

function download() {
  console.log('Downloading Chromium ...')
  const cli = createRequire(import.meta.url)
    .resolve('playwright-core/package.json')
    .replace('package.json', 'cli.js')
  execFileSync(process.execPath, [cli, 'install', '--no-shell', 'chromium'], { stdio: 'inherit' })
  return chromium.executablePath()
}
