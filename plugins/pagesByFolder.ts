import type { Plugin } from 'vite'

/**
 * Keeps the start small however many pages the app has. Each page is an `import()` in its folder's `routes.ts`, and a built
 * `import()` lists all files that it loads. This plugin moves the imports of each folder into a file of their own, which
 * loads with the folder's first page. Only the pages `atHand` stay in the start.
 */
export function pagesByFolder({ atHand }: { atHand: string[] }): Plugin {
  const pagesOf = new Map<string, string[]>()
  return {
    name: 'pages-by-folder',
    apply: 'build',
    transform: {
      filter: { id: /\/src\/\w+\/routes\.ts$/ },
      handler(code, id) {
        const pages: string[] = []
        pagesOf.set(id, pages)
        const routes = code.replace(/\bimport\(.+?\/(\w+)\.vue.\)/g, (page, name: string) =>
          atHand.includes(name) ? page : `load(${pages.push(page) - 1})`,
        )
        return `${routes}\nconst load = (page) => import('./routes.ts?pages').then(({ pages }) => pages[page]())`
      },
    },
    load(id) {
      if (isPagesOfFolder(id))
        return `export const pages = [${pagesOf.get(id.split('?')[0]!)!.map((page) => `() => ${page}`)}]`
    },
  }
}

export const isPagesOfFolder = (module: string) => module.endsWith('/routes.ts?pages')
