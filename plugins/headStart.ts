import { build, type Plugin, type Rolldown } from 'vite'

/**
 * Builds a script of its own from the app's code, and puts it into the page, where it runs before the app comes. It takes
 * only what it needs of each module, and none of the stores. The files that every start needs are named in the page too,
 * so that they come beside the app's code and not after it: the `home` group here, the first texts by the script.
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
        const home = chunks.find(({ name }) => name === 'home')!
        const texts = chunks.flatMap(({ facadeModuleId, fileName }) => {
          const language = facadeModuleId && /messages\/(\w+)\/first$/.exec(facadeModuleId)?.[1]
          return language ? [[language, base + fileName]] : []
        })
        const named = script.trim().replace('__FIRST_TEXTS__', JSON.stringify(Object.fromEntries(texts)))
        return {
          // Ahead of the styles, for which scripts wait.
          html: html.replace('</title>', (title) => `${title}\n    <script>${named}</script>`),
          tags: [
            { rel: 'modulepreload', href: base + home.fileName },
            ...[...home.viteMetadata!.importedCss].map((css) => ({ rel: 'stylesheet', href: base + css })),
          ].map((attrs) => ({ tag: 'link', attrs: { crossorigin: true, ...attrs }, injectTo: 'head' })),
        }
      },
    },
  }
}
