// @vitest-environment node
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { builtApp } from './builtApp.ts'

/**
 * A small build in a folder of its own, so the test needs no real one. It has to be complete
 * before the first request.
 */
const folder = mkdtempSync(join(tmpdir(), 'built-'))
mkdirSync(join(folder, 'assets'))
writeFileSync(join(folder, 'index.html'), '<title>The app</title>')
writeFileSync(join(folder, 'sw.js'), '')
writeFileSync(join(folder, 'assets/main-1a2b.js'), 'export {}')
afterAll(() => rmSync(folder, { recursive: true }))

// The last row asks for a hashed file that is gone. Only successful answers get the header, so
// browsers aren't told to keep the 404 for a year.
test.each([
  ['/customer/', 200, 'no-cache'],
  ['/customer/sw.js', 200, 'no-cache'],
  ['/customer/assets/main-1a2b.js', 200, 'public, max-age=31536000, immutable'],
  ['/customer/assets/main-gone.js', 404, null],
])('%s answers %i and may be kept: %s', async (path, status, kept) => {
  const response = await builtApp(folder).request(path)
  expect([response.status, response.headers.get('cache-control')]).toEqual([status, kept])
})
