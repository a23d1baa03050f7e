// @vitest-environment node
import { expect, test } from 'vitest'
import { createDemo } from '../createDemo.ts'

const { fetch } = createDemo()
/**
 * `encodeURI` escapes the Chinese and the angle brackets but leaves slashes and the question mark,
 * so a path can bring its own query.
 */
const draw = async (path: string) => (await fetch(encodeURI(`/pictures${path}`))).text()

test.each(['dish/soup', 'icon/tea', 'table/duck', 'photo/fish', 'goods/tin', 'logo', 'storefront', 'avatar'])(
  '%s is always the same for the same name, and another for another',
  async (kind) => {
    const first = await draw(`/${kind}/云山小馆`)
    expect(await draw(`/${kind}/云山小馆`)).toBe(first)
    expect(await draw(`/${kind}/Lantern Lane`)).not.toBe(first)
  },
)

test.each([
  'storefront',
  'label',
  'poster/newYear/375/812',
  'advert/banner/duck',
  'advert/popup/crab',
  'advert/heading/wok',
])('A name cannot smuggle code into %s', async (kind) => {
  // A plain slash would split the name into two parts of the path, so it is written as `%2F`.
  const code = '<script>alert(1)<%2Fscript>'
  const picture = await draw(`/${kind}/${code}?text=${code}`)
  // Without this check, an error page would pass the next one too.
  expect(picture).toContain('</svg>')
  expect(picture).not.toContain('<script')
})

test.each(['beyond_with_title', 'card-default', 'buy-vip-card-success'])('There is a picture %s', async (name) => {
  expect(await draw(`/resource/user-vip/${name}.png`)).toContain('</svg>')
})
