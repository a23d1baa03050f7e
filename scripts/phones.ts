// Finds features in scripts, templates and styles that the oldest phones lack (vite.config.ts names their browsers). For
// scripts, it looks at the types of all expressions. The data says since which version a browser has a feature.
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'
import { parse as parseStyle } from 'postcss'
import ts from 'typescript'
import { parse } from 'vue/compiler-sfc'
import config from '../vite.config.ts'

interface Since {
  version_added: string | false
  version_removed?: string
  prefix?: string
  alternative_name?: string
  flags?: object[]
}
type Feature = { [part: string]: Feature | undefined } & {
  __compat?: { support: { [browser: string]: Since | Since[] | undefined } }
}
const browsers: Record<'api' | 'css' | 'html' | 'javascript', Feature> = createRequire(import.meta.url)(
  '@mdn/browser-compat-data',
)

/** Features that the app can do without. */
const dispensable = new Set([
  // The app checks for these, and does something else without them.
  'requestIdleCallback',
  'Window.navigation',
  'Navigation.currentEntry',
  'Navigation.entries',
  'Navigation.traverseTo',
  'NavigationHistoryEntry.index',
  'NavigationHistoryEntry.key',
  'PopStateEvent.hasUAVisualTransition',
  // These only decorate, or make something faster.
  '<img fetchpriority>',
  '-webkit-touch-callout',
  'cursor',
  'scrollbar-width',
  'text-spacing-trim',
  'text-wrap',
  'content-visibility',
  'contain-intrinsic-size',
  'field-sizing',
  'field-sizing: content',
  'resize',
  'resize: none',
])

const oldest = (config.build!.target as string[]).map((target) => {
  const [, name, version] = /^([a-z]+)([\d.]+)$/.exec(target)!
  return { name: ({ chrome: 'chrome_android', safari: 'safari_ios' } as const)[name!]!, version: Number(version) }
})

/** The files that use a feature which a phone lacks. */
const lacking = new Map<string, Set<string>>()
const note = (file: string, name: string) => lacking.set(name, (lacking.get(name) ?? new Set()).add(file))

function check(file: string, name: string, feature: Feature | undefined) {
  const support = feature?.__compat?.support
  if (!support || dispensable.has(name)) return
  const has = ({ name, version }: (typeof oldest)[number]) =>
    [support[name]].flat().some(
      (since) =>
        since?.version_added
        && !since.flags
        && !since.alternative_name
        // The build adds prefixes to styles.
        && (!since.prefix || since.prefix.startsWith('-'))
        && parseFloat(since.version_added.replace('≤', '')) <= version
        && !(parseFloat(since.version_removed!) <= version),
    )
  if (!oldest.every(has)) note(file, name)
}

const root = resolve(import.meta.dirname, '..')
const scripts = new Map<string, string>()
const templates = new Map<string, string>()
const styles = new Map<string, string>()

for (const file of ts.sys.readDirectory(resolve(root, 'src'), ['.ts', '.vue', '.css'], ['**/*.test.ts'])) {
  const text = readFileSync(file, 'utf8')
  if (file.endsWith('.vue')) {
    const { scriptSetup, styles: blocks, template } = parse(text).descriptor
    templates.set(file, template?.content ?? '')
    scripts.set(`${file}.ts`, scriptSetup?.content ?? '')
    styles.set(file, blocks.map(({ content }) => content).join('\n'))
  } else {
    ;(file.endsWith('.css') ? styles : scripts).set(file, text)
  }
}

function checkScripts() {
  const {
    api,
    javascript: { builtins },
  } = browsers
  const { options } = ts.parseJsonConfigFileContent(
    ts.readConfigFile(resolve(root, 'tsconfig.json'), ts.sys.readFile).config,
    ts.sys,
    root,
  )
  const host = ts.createCompilerHost(options)
  const { fileExists, readFile } = host
  host.fileExists = (file) => scripts.has(file) || fileExists(file)
  host.readFile = (file) => scripts.get(file) ?? readFile(file)
  const program = ts.createProgram([...scripts.keys()], options, host)
  const types = program.getTypeChecker()

  const kindsOf = (type: ts.Type): string[] =>
    [type.symbol?.name, ...(type.getBaseTypes() ?? []).flatMap(kindsOf)].filter(Boolean)

  function checkMember(file: string, of: ts.Node, name: string) {
    const type = types.getApparentType(types.getNonNullableType(types.getTypeAtLocation(of)))
    for (const kind of [...kindsOf(type), of.getText()]) {
      const feature = api[kind]?.[name] ?? api[kind]?.[`${name}_static`] ?? builtins![kind]?.[name]
      if (feature) return check(file, `${kind}.${name}`, feature)
    }
  }

  /** Whether a name is a global of the browser, not a member of something. */
  const isGlobal = (node: ts.Node) =>
    types
      .getSymbolAtLocation(node)
      ?.declarations?.some(
        (declared) => !ts.isTypeElement(declared) && program.isSourceFileDefaultLibrary(declared.getSourceFile()),
      )

  function visit(node: ts.Node, file: string) {
    if (ts.isTypeNode(node)) return
    if (ts.isPropertyAccessExpression(node)) checkMember(file, node.expression, node.name.text)
    else if (ts.isBindingElement(node) && ts.isObjectBindingPattern(node.parent)) {
      checkMember(file, node.parent, (node.propertyName ?? node.name).getText())
    } else if (ts.isIdentifier(node) && isGlobal(node)) check(file, node.text, api[node.text] ?? api.Window![node.text])
    ts.forEachChild(node, (child) => visit(child, file))
  }
  for (const file of scripts.keys()) visit(program.getSourceFile(file)!, file.replace('.vue.ts', '.vue'))
}

function checkTemplates() {
  const { elements, global_attributes: everywhere } = browsers.html
  for (const [file, text] of templates) {
    let tag = ''
    for (const [, begun, name] of text.matchAll(/<([a-z]\w*)|\s:?([a-z]+)(?=[\s=>])/g)) {
      if (begun) check(file, `<${(tag = begun)}>`, elements![tag])
      else if (elements![tag]) check(file, `<${tag} ${name}>`, elements![tag]![name!] ?? everywhere![name!])
    }
  }
}

function checkStyles() {
  const { 'at-rules': atRules, properties, selectors, types } = browsers.css
  for (const [file, text] of styles) {
    parseStyle(text).walk((node) => {
      if (node.type === 'atrule') check(file, `@${node.name}`, atRules![node.name])
      if (node.type === 'rule') {
        for (const [name] of node.selector.matchAll(/(?<=:)[a-z-]+/g)) check(file, `:${name}`, selectors![name])
      }
      if (node.type !== 'decl') return
      const property = properties![node.prop]
      if (!property && !node.prop.startsWith('-')) note(file, node.prop)
      check(file, node.prop, property)
      if (dispensable.has(node.prop)) return
      for (const [, space] of node.value.matchAll(/(\w+)\(from /g)) {
        check(file, `${space}(from …)`, types!.color![space!]!.relative_syntax)
      }
      for (const [word] of node.value.matchAll(/[a-z][\w-]*/g)) {
        check(file, `${node.prop}: ${word}`, property?.[word] ?? types![word] ?? types!.color![word])
      }
    })
  }
}

checkScripts()
checkTemplates()
checkStyles()
for (const [name, files] of lacking) console.error(`Not on every phone: ${name}\n  ${[...files].join('\n  ')}`)
if (lacking.size) process.exitCode = 1
