import type { Plugin } from 'vite'

/**
 * Keeps the first load as it is however many pages there are. Each page is an `import()` in its folder's `routes.ts`, and
 * in the built app an `import()` holds the names of all files that it brings. So those of a folder stand in a file of
 * their own, which comes with the first page of that folder that is opened. Only the pages `atHand` do without it.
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
