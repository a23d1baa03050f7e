import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Manifest } from 'vite'

/** Reads the built app in a folder, and which of its files load together. */
export function readBuild(folder: string) {
  const read = (file: string) => readFileSync(join(folder, file))
  const manifest = JSON.parse(read('.vite/manifest.json').toString()) as Manifest

  /** The files of these modules and of all their imports. Dynamic imports count only in modules that `later` accepts. */
  function filesOf(modules: string[], later: (module: string) => boolean = () => false) {
    const reached = new Set(modules)
    for (const module of reached) {
      const chunk = manifest[module]
      if (!chunk) throw new Error(`The build has no file for ${module}`)
      const next = [...(chunk.imports ?? []), ...(later(module) ? (chunk.dynamicImports ?? []) : [])]
      for (const one of next) reached.add(one)
    }
    return new Set([...reached].flatMap((module) => [manifest[module]!.file, ...(manifest[module]!.css ?? [])]))
  }

  const modules = Object.keys(manifest)
  return {
    read,
    filesOf,
    entries: modules.filter((module) => manifest[module]!.isEntry),
  }
}
