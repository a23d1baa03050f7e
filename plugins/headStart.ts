import { build, type Plugin, type Rolldown } from 'vite'

/**
 * Builds a script from parts of the app's code and puts it into the page, where it runs while the app itself is being
 * fetched. It holds only what it needs of each module, and none of the stores. It also knows the files with the first texts.
 */
export function headStart(file: string): Plugin {
  let script = ''
  let base = ''
  return {
    name: 'head-start',
    apply: 'build',
    async configResolved({ base: at, build: { target }, define, mode, resolve: { alias }, root }) {
      base = at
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
        mode,
        root,
        logLevel: 'warn',
        resolve: { alias },
        build: { target, write: false, rolldownOptions },
      })) as Rolldown.RolldownOutput
      script = output[0].code
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle }) {
        const chunks = Object.values(bundle!).filter((file) => file.type === 'chunk')
        const texts = chunks.flatMap(({ facadeModuleId, fileName }) => {
          const language = facadeModuleId && /messages\/(\w+)\/first$/.exec(facadeModuleId)?.[1]
          return language ? [[language, base + fileName]] : []
        })
        const named = script.trim().replace('__FIRST_TEXTS__', JSON.stringify(Object.fromEntries(texts)))
        // Ahead of the styles, for which scripts wait.
        return html.replace('</title>', (title) => `${title}\n    <script>${named}</script>`)
      },
    },
  }
}
