/*
 * Compares the endpoints that the app declares with the routes of the demo. The mocked declaring
 * functions collect each spec in `endpoints` while the app's modules load, so all the imports must
 * finish before the list is read. Both sides are then reduced to a method and a path with neutral
 * parameter names.
 */
import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { expect, test, vi } from 'vitest'
import type { EndpointSpec } from '@/app/services/http'
import { createDemo, subsystems } from './createDemo.ts'

/** What the app's endpoints ask for. */
const endpoints = vi.hoisted(() => [] as EndpointSpec[])
// Vitest moves this call above the imports, so the factory can only use `endpoints` because that
// is hoisted too.
vi.mock('@/app/services/http', async (original) => {
  const declare = (spec: EndpointSpec) => endpoints.push(spec)
  return { ...(await original<object>()), endpoint: declare, listEndpoint: declare }
})

const modules = import.meta.glob(['../src/**/*.ts', '!**/*.test.ts'])
const hasEndpoints = (file: string) =>
  /\b(endpoint|listEndpoint|oncePerIntent)\b/.test(readFileSync(resolve(import.meta.dirname, file), 'utf8'))

/** A service as the app and the demo both write it. They may have other names for the values in its path. */
const nameOf = (method: string, path: string) => `${method} ${path.replaceAll('//', '/').replace(/:\w+/g, ':value')}`

test('The demo has every service that the app calls', async () => {
  const { firstHosts } = await import('@/app/services/hostConfig')
  await import('@/app/services/http')
  await Promise.all(Object.entries(modules).map(([file, load]) => hasEndpoints(file) && load()))
  const called = endpoints.map(({ base, get, post, delete: remove }) => {
    const method = get === undefined ? (post === undefined ? 'DELETE' : 'POST') : 'GET'
    return nameOf(method, new URL(firstHosts[base] + (get ?? post ?? remove)).pathname)
  })

  const { world } = createDemo()
  const routes = subsystems.flatMap(({ services }) => services?.(world).routes ?? [])
  const played = new Set(routes.map(({ method, path }) => nameOf(method, path)))
  // An empty list would pass the next check without proving anything.
  expect(called).not.toEqual([])
  expect(called.filter((service) => !played.has(service))).toEqual([])
})
