// Installs the packages of the lock file, if any are missing. It runs before they are there, so it uses only Node.
import { execSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'

const root = resolve(import.meta.dirname, '..')

function packages(lockFile) {
  try {
    return JSON.parse(readFileSync(resolve(root, lockFile), 'utf8')).packages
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
