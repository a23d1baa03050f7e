import type { UserConfig } from 'vite'
import { expect, it, vi } from 'vitest'
import { operatorSettings } from './operatorSettings.ts'

const settings = {
  VITE_SERVICE_DOMAIN: 'example.com',
  VITE_SOCKET_HOST: 'news.example.com',
  VITE_CHANNEL_TOKEN: 'channel',
  VITE_IMAGE_HOST: 'pictures.example.com',
  VITE_MAP_HOST: 'maps.example.com',
  VITE_MAP_KEY: 'key',
  VITE_TILE_ADDRESS: 'https://tiles.example.com/{z}/{x}/{y}.png',
  VITE_PRIVACY_POLICY: 'https://example.com/privacy',
  VITE_CHAT_APP_ID: 'app',
}

/** Answers which settings a build with these ones lacks. */
function missingBeside(env: Record<string, string | undefined>) {
  const { configResolved } = operatorSettings() as { configResolved: (config: object) => void }
  try {
    configResolved({ env })
  } catch (error) {
    return (error as Error).message.split(': ')[1]
  }
}

it.each([
  ['all settings', settings, undefined],
  ['none, for the demo', {}, undefined],
  ['all but the domain', { ...settings, VITE_SERVICE_DOMAIN: undefined }, 'VITE_SERVICE_DOMAIN'],
  ['two empty ones', { ...settings, VITE_MAP_KEY: '', VITE_SOCKET_HOST: '' }, 'VITE_SOCKET_HOST, VITE_MAP_KEY'],
  ['no socket host in another environment', { ...settings, VITE_ENVIRONMENT: 'test', VITE_SOCKET_HOST: '' }, undefined],
])('a build names the settings that it lacks: with %s', (_, env, missing) => {
  expect(missingBeside(env)).toBe(missing)
})

it('only a build for real services takes settings from the environment', () => {
  vi.stubEnv('VITE_SERVICE_DOMAIN', 'example.com')
  type Config = (config: object, env: { mode: string }) => UserConfig
  const { config } = operatorSettings() as unknown as { config: Config }
  expect(config({}, { mode: 'production' }).envPrefix).toBe('VITE_')
  expect(process.env.VITE_SERVICE_DOMAIN).toBe('example.com')
  expect(config({}, { mode: 'test' }).envPrefix).not.toBe('VITE_')
  expect(process.env.VITE_SERVICE_DOMAIN).toBeUndefined()
})
