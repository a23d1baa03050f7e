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

/** Features to switch off. This list replaces Playwright's own, so it contains that, too. */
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

export const launchChromium = (...flags: string[]) => chromium.launch(launching(...flags))

/** A browser for several processes, which use `chromium.connect()`. It loads no pictures, which makes flows faster. */
export const serveChromium = () =>
  chromium.launchServer(
    launching(
      '--blink-settings=primaryHoverType=2,'
        + 'availableHoverTypes=2,primaryPointerType=4,availablePointerTypes=4,imagesEnabled=false',
    ),
  )

/** Finds the Chromium that CHROMIUM names, or one that is installed, or installs one. */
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
  // With the letters that phones have.
  apt('install', '--yes', '--no-install-recommends', 'chromium', 'fonts-noto-cjk', 'fonts-roboto-unhinted')
  return onPath()
}

function download() {
  console.log('Downloading Chromium ...')
  const cli = createRequire(import.meta.url)
    .resolve('playwright-core/package.json')
    .replace('package.json', 'cli.js')
  try {
    execFileSync(process.execPath, [cli, 'install', '--no-shell', 'chromium'], { stdio: 'inherit' })
  } catch {
    console.error("There is no Chromium here, and it can't be downloaded. Set CHROMIUM to the path of one.")
    process.exit(1)
  }
  return chromium.executablePath()
}
