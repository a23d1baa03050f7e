// @vitest-environment node
import { build, type Rollup } from 'vite'
import { expect, it, onTestFinished, vi } from 'vitest'

async function builtFor(domain: string | undefined) {
  vi.stubEnv('VITE_SERVICE_DOMAIN', domain)
  const [built] = (await build({
    configFile: false,
    logLevel: 'silent',
    resolve: { alias: { '@': new URL('../..', import.meta.url).pathname } },
    build: {
      write: false,
      lib: { entry: new URL('accounts.ts', import.meta.url).pathname, formats: ['es'] },
      rolldownOptions: { external: /^@\// },
    },
  })) as Rollup.RollupOutput[]
  return built!.output[0].code
}

it('a build for real services contains no test accounts', async () => {
  onTestFinished(() => {
    vi.unstubAllEnvs()
  })
  expect(await builtFor(undefined)).toContain('new-friend')
  expect(await builtFor('example.com')).not.toContain('new-friend')
})
