import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Manifest } from 'vite'

/** The built app in a folder: which of its files come with which. */
export function readBuild(folder: string) {
  const read = (file: string) => readFileSync(join(folder, file))
  const manifest = JSON.parse(read('.vite/manifest.json').toString()) as Manifest

  /** The files of these modules with all that they import; also with what they may fetch later, where `later` says so. */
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
    started: modules.filter((module) => manifest[module]!.isEntry),
  }
}
