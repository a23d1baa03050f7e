import { readFileSync } from 'node:fs'
import { defineConfig, mergeConfig } from 'vitest/config'
import { BaseSequencer, type TestSpecification } from 'vitest/node'
import { patience } from './tests/patience.ts'
import app from './vite.config.ts'

const isForNode = ({ moduleId }: TestSpecification) =>
  readFileSync(moduleId, 'utf8').startsWith('// @vitest-environment node')

/** Tests without a document run first. A process ends when the next file needs another environment, and a new one is slow. */
class ByEnvironment extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    const sorted = await super.sort(files)
    return [...sorted.filter(isForNode), ...sorted.filter((file) => !isForNode(file))]
  }
}

export default mergeConfig(
  app,
  defineConfig({
    test: {
      projects: [
        {
          extends: true,
          test: {
            name: 'unit',
            include: ['{src,demo,plugins}/**/*.test.ts'],
            isolate: false,
            execArgv: [
              '--import',
              new URL('tests/clock.js', import.meta.url).href,
              // Each app that starts leaves much behind. With more room for new objects, less time goes into clearing it away.
              '--max-semi-space-size=64',
            ],
            setupFiles: 'tests/fresh.ts',
            environment: 'happy-dom',
            environmentOptions: {
              happyDOM: {
                url: 'http://localhost/customer/',
                settings: { disableIframePageLoading: true },
              },
            },
          },
        },
        {
          extends: true,
          test: {
            name: 'flows',
            include: ['tests/**/*.flow.ts'],
            globalSetup: 'tests/flows/setup.ts',
            // They share nothing but the browser, and a process that goes on needn't begin anew for each.
            isolate: false,
            maxWorkers: '50%',
          },
        },
      ],
      sequence: { sequencer: ByEnvironment },
      expect: { poll: { timeout: patience } },
      testTimeout: Math.max(60_000, 5 * patience),
      hookTimeout: Math.max(60_000, 5 * patience),
    },
  }),
)
