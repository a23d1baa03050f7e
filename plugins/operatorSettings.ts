import type { Plugin } from 'vite'

/** What the app needs to talk to real services. */
const needed = [
  'VITE_SERVICE_DOMAIN',
  'VITE_SOCKET_HOST',
  'VITE_CHANNEL_TOKEN',
  'VITE_IMAGE_HOST',
  'VITE_MAP_HOST',
  'VITE_MAP_KEY',
  'VITE_TILE_ADDRESS',
  'VITE_PRIVACY_POLICY',
  'VITE_CHAT_APP_ID',
]

const isSetting = (name: string) => name.startsWith('VITE_')

/**
 * Only `npm run build` takes the operator's settings, which start with `VITE_`. The app of `npm start`, of the tests and with
 * live reload always talks to the demo services, even where settings for real services lie around.
 */
export const operatorSettings = (): Plugin => ({
  name: 'operator-settings',
  config(_, { mode }) {
    if (mode === 'production') {
      // A build that a test starts has settings of its own, and leaves the operator's files out.
      return { envPrefix: 'VITE_', envDir: process.env.VITEST ? false : undefined }
    }
    // The app reads them from the environment when it runs in a test.
    for (const name of Object.keys(process.env).filter(isSetting)) delete process.env[name]
    return { envPrefix: 'DEMO_' }
  },
  configResolved({ env }) {
    // Without any settings, the build is one for the demo services.
    if (!Object.keys(env).some(isSetting)) return
    // Other environments than the real one have their socket at the domain.
    const hasSocket = (env.VITE_ENVIRONMENT ?? 'qor') !== 'qor'
    const missing = needed.filter((name) => !env[name] && !(hasSocket && name === 'VITE_SOCKET_HOST'))
    if (missing.length) throw new Error(`For real services, the app also needs these settings: ${missing.join(', ')}`)
  },
})
