import { build, type Plugin, type Rolldown } from 'vite'

/**
 * Builds a script of its own from the app's code, and puts it into the page, where it runs before the app comes. It takes
 * only what it needs of each module, and none of the stores.
 */
export function headStart(file: string): Plugin {
  let script = ''
  return {
    name: 'head-start',
    apply: 'build',
    async configResolved({ build: { target }, define, mode, resolve: { alias }, root }) {
      const rolldownOptions = {
        input: file,
        output: { format: 'iife' },
        external: /\.vue$|^virtual:/,
        treeshake: {
          moduleSideEffects: false, propertyReadSideEffects: false, manualPureFunctions: ['defineStore', 'reactive'],
        },
      } as const
      const { output } = await build({
        configFile: false,
        define, mode, root,
        logLevel: 'warn',
        resolve: { alias },
        build: { target, write: false, rolldownOptions },
      }) as Rolldown.RolldownOutput
      script = output[0].code
    },
    // Ahead of the styles, for which scripts wait.
    transformIndexHtml: (html) => html.replace('</title>', (title) => `${title}\n    <script>${script.trim()}</script>`),
  }
}
