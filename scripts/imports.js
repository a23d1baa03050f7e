// Rules for the linter (see .oxlintrc.json): who may import what.
import { dirname, relative, resolve, sep } from 'node:path'

const src = resolve(import.meta.dirname, '../src')
const demo = resolve(import.meta.dirname, '../demo')

/** Each folder may use the ones before it. */
const order = [
  'kit',
  'locale',
  'app',
  'components',
  'account',
  'restaurant',
  'home',
  'checkout',
  'orders',
  'wallet',
  'group',
  'mall',
  'membership',
  'booking',
  'campaigns',
  'me',
]

/** What the demo may take from the app beside types. */
const facts = [
  'app/foodieCards.ts',
  'app/orders/fees.ts',
  'app/orders/records.ts',
  'app/place/countries.ts',
  'app/shops/records.ts',
].map((file) => resolve(src, file))

const within = (folder, path) => path === folder || path.startsWith(folder + sep)
const topFolder = (path) => {
  const [first, ...rest] = relative(src, path).split(sep)
  return rest.length || order.includes(first) ? first : ''
}

/** The path that an import leads to; nothing for a package. */
function target(file, name) {
  if (name.startsWith('@/')) return resolve(src, name.slice(2))
  if (name.startsWith('#demo/')) return resolve(demo, name.slice(6))
  if (name.startsWith('.')) return resolve(dirname(file), name)
}

function wrongDirection(file, name) {
  const path = target(file, name)
  if (!path) return
  if (within(demo, path)) return 'The app knows nothing of the demo server.'
  if (!within(src, path)) return 'The app imports only from src/ and from packages.'

  const from = topFolder(file)
  const to = topFolder(path)
  if (from === to) return
  if (!name.startsWith('@/')) return `Write '@/${relative(src, path).replaceAll(sep, '/')}': this leaves its folder.`
  if (/\/routes(\.ts)?$/.test(name)) return

  const missing = [from, to].find((folder) => folder && !order.includes(folder))
  if (missing) return `src/${missing} has no place in the order of folders yet: give it one in scripts/imports.js.`
  if (!to) return `Nothing imports ${name}: the files right in src/ start the app.`
  if (from && order.indexOf(to) > order.indexOf(from)) {
    return (
      `${from}/ comes before ${to}/ and can't use it: open its pages through @/${to}/routes, `
      + `or move what both need to ${from}/ or an earlier folder.`
    )
  }
}

function importedPage(file, name) {
  if (name.endsWith('Page.vue') && !file.endsWith('routes.ts')) {
    return "Open a page by its entry in routes.ts. An import would load it with this file's code."
  }
}

const isType = ({ importKind, specifiers }) =>
  importKind === 'type' || (specifiers?.length && specifiers.every(({ importKind }) => importKind === 'type'))

function ruleOfApp(file, name, node) {
  const path = target(file, name)
  if (path && within(src, path) && !isType(node) && !facts.includes(path)) {
    return (
      'The demo takes only types and a few facts from the app (see scripts/imports.js). '
      + 'It works everything out itself: with the same rules, both would make the same mistake.'
    )
  }
}

/** A rule that looks at every import, and answers what is wrong with it. */
const forImports = (faultOf) => ({
  create(context) {
    const check = (node) => {
      const { source } = node
      const message = typeof source?.value === 'string' && faultOf(context.filename, source.value, node)
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      TSImportType: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
})

export default {
  meta: { name: 'imports' },
  rules: {
    direction: forImports(wrongDirection),
    pages: forImports(importedPage),
    demo: forImports(ruleOfApp),
  },
}
