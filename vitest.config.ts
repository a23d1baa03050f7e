import { defineConfig, mergeConfig } from 'vitest/config'
import { patience } from './tests/patience.ts'
import app from './vite.config.ts'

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
            execArgv: ['--import', new URL('tests/clock.js', import.meta.url).href],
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
      expect: { poll: { timeout: patience } },
      testTimeout: Math.max(60_000, 5 * patience),
      hookTimeout: Math.max(60_000, 5 * patience),
    },
  }),
)
