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

/**
 * Only `npm run build` takes the operator's settings, which start with `VITE_`. The app of `npm start`, of the tests and with
 * live reload always talks to the demo services, even where settings for real services lie around.
 */
export const operatorSettings = (): Plugin => ({
  name: 'operator-settings',
  config: (_, { mode }) => ({ envPrefix: mode === 'production' ? 'VITE_' : 'DEMO_' }),
  configResolved({ env }) {
    // Without any settings, the build is one for the demo services.
    if (!Object.keys(env).some((name) => name.startsWith('VITE_'))) return
    // Other environments than the real one have their socket at the domain.
    const hasSocket = (env.VITE_ENVIRONMENT ?? 'qor') !== 'qor'
    const missing = needed.filter((name) => !env[name] && !(hasSocket && name === 'VITE_SOCKET_HOST'))
    if (missing.length) throw new Error(`For real services, the app also needs these settings: ${missing.join(', ')}`)
  },
})
