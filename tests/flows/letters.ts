import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'

const roboto = createRequire(import.meta.url).resolve('@fontsource-variable/roboto/index.css')
const embed = (file: string) => `url(data:font/woff2;base64,${readFileSync(join(dirname(roboto), file), 'base64')})`

/**
 * The letters of most phones, as styles. With them, texts are equally wide on every machine, whatever fonts it has. Chinese
 * letters come from the machine, since they are squares in every font.
 */
export const letters = `
  ${readFileSync(roboto, 'utf8').replaceAll(/url\((.*?)\)/g, (_, file) => embed(file))}
  :root { --font: 'Roboto Variable', 'PingFang SC', 'Noto Sans CJK SC', 'Noto Sans SC', sans-serif }`
