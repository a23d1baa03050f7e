// A rule for the linter (see .oxlintrc.json): which folder of src/ may import from which.
import { dirname, relative, resolve, sep } from 'node:path'

const src = resolve(import.meta.dirname, '../src')
const demo = resolve(import.meta.dirname, '../demo')

// Each folder may use the ones before it.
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

const within = (folder, path) => path === folder || path.startsWith(folder + sep)
const topFolder = (path) => {
  const [first, ...rest] = relative(src, path).split(sep)
  return rest.length || order.includes(first) ? first : ''
}

function target(file, name) {
  if (name.startsWith('@/')) return resolve(src, name.slice(2))
  if (name.startsWith('#demo/')) return resolve(demo, name.slice(6))
  if (name.startsWith('.')) return resolve(dirname(file), name)
}

function fault(file, name) {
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

export default {
  meta: { name: 'imports' },
  rules: {
    direction: {
      create(context) {
        const check = ({ source }) => {
          const message = typeof source?.value === 'string' && fault(context.filename, source.value)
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
    },
  },
}
