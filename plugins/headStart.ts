import { build, type Plugin, type Rolldown } from 'vite'

/**
 * Builds a script of its own and puts it into the document, where it runs while the app's code is still loading. It contains
 * only those parts of each module that it uses, and none of the stores.
 */
export function headStart(file: string): Plugin {
  let script = ''
  let base = ''
  return {
    name: 'head-start',
    apply: 'build',
    async configResolved(config) {
      base = config.base
      const { define, envDir, envPrefix, mode, root } = config
      const rolldownOptions = {
        input: file,
        output: { format: 'iife' },
        external: /\.vue$|^virtual:/,
        treeshake: {
          moduleSideEffects: false,
          propertyReadSideEffects: false,
          manualPureFunctions: ['defineStore', 'reactive'],
        },
      } as const
      const { output } = (await build({
        configFile: false,
        define,
        envDir,
        envPrefix,
        mode,
        root,
        logLevel: 'warn',
        resolve: { alias: config.resolve.alias },
        build: { target: config.build.target, write: false, rolldownOptions },
      })) as Rolldown.RolldownOutput
      script = output[0].code
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle }) {
        const chunks = Object.values(bundle!).filter((file) => file.type === 'chunk')
        const firstTexts = chunks.flatMap(({ facadeModuleId, fileName }) => {
          const language = facadeModuleId && /messages\/(\w+)\/first$/.exec(facadeModuleId)?.[1]
          return language ? [[language, base + fileName]] : []
        })
        const code = script.trim().replace('__FIRST_TEXTS__', JSON.stringify(Object.fromEntries(firstTexts)))
        // It comes before the styles, because scripts wait for styles above them.
        return html.replace('</title>', (title) => `${title}\n    <script>${code}</script>`)
      },
    },
  }
}
