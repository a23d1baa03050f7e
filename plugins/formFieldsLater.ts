import { createRequire } from 'node:module'
import type { Plugin } from 'vite'

/**
 * Keeps Vue's code for `v-model` on form fields out of the start, where no page needs it. Vue has it in the same file as
 * everything else, so the pages with fields take it from a second copy of that file, of which the build keeps only this part.
 */
export function formFieldsLater(): Plugin {
  const vue = createRequire(import.meta.url).resolve('@vue/runtime-dom/dist/runtime-dom.esm-bundler.js')
  return {
    name: 'form-fields-later',
    apply: 'build',
    transform: {
      filter: { id: /\.vue\b/, code: 'vModel' },
      handler(code) {
        const fields: string[] = []
        const others = code.replace(/(vModel\w+ as \w+),?/g, (_, field) => {
          fields.push(field)
          return ''
        })
        return { code: `import { ${fields} } from ${JSON.stringify(`${vue}?fields`)}\n${others}`, map: null }
      },
    },
  }
}
