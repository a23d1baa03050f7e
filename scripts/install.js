// Checks which Node this is, and installs the packages of the lock file, if any are missing. It runs before they are there, so it
// uses only Node, and only what old versions know, too.
import { execSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))

const [major, minor] = process.versions.node.split('.').map(Number)
const isSupported = { 20: minor >= 19, 22: minor >= 12 }[major] ?? major >= 24
if (!isSupported) {
  console.error(
    `Vorlo needs Node.js 20.19 or later, 22.12 or later, or 24 and later. This is ${process.versions.node}.`,
  )
  process.exit(1)
}

function packages(lockFile) {
  try {
    return JSON.parse(readFileSync(root + lockFile, 'utf8')).packages
  } catch {
    return {}
  }
}

const installed = packages('node_modules/.package-lock.json')
const missing = Object.entries(packages('package-lock.json')).filter(
  ([path, { version, optional }]) => path && !optional && installed[path]?.version !== version,
)

if (missing.length) {
  console.log(`Installing ${missing.length} packages ...`)
  execSync('npm ci --include=dev --ignore-scripts --no-audit --no-fund', { cwd: root, stdio: 'inherit' })
}
