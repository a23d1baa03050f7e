import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'
import { hostOf, mayOpen } from './mayOpen'
import { boxarooHome } from './partners'

it.each([
  ['http://localhost/customer/static/membership.html#zh', 'inside'],
  ['http://policies.localhost/', 'inside'],
  ['https://elsewhere.net/?next=http://localhost/', 'outside'],
  ['https://localhost.elsewhere.net/', 'outside'],
  ['https://localhost@elsewhere.net/', 'outside'],
  ['http://localhost/guideVisit/?url=https://elsewhere.net/', 'outside'],
  ['http://localhost//guide%56isit/?url=https://elsewhere.net/', 'outside'],
  ['javascript:alert("http://localhost/")', undefined],
  ['data:text/html,http://localhost/', undefined],
  ['http://localhost/customer/#/pages/index/index', undefined],
  ['https://', undefined],
  ['', undefined],
  [undefined, undefined],
])('%s opens %s', (link, where) => {
  expect(mayOpen(link)).toBe(where)
})

it.each([
  ['https://elsewhere.net/?url=http://localhost/', 'elsewhere.net'],
  ['http://localhost/guideVisit/?url=https://elsewhere.net/', 'elsewhere.net'],
])('names the host that %s leads to', (link, host) => {
  expect(hostOf(link)).toBe(host)
})

it('opens a web address that is not encoded', async () => {
  const address = 'https://elsewhere.net/a?b=1&c=2%263'
  const { screen } = await startApp({ at: `pages/index/banner?link=${address}` })
  expect((await screen.findByRole('link', { name: 'Open in browser' })).getAttribute('href')).toBe(address)
})

it("gives the sister product only the user's id, name and picture", () => {
  const user = { userId: 7, nickName: '林 & 100% #1', avatarUrl: '', mobile: '91234567', accessToken: 'secret' }
  const { origin, searchParams } = new URL(boxarooHome(user, 'sister.example', 'app&co')!)
  expect([origin, searchParams.get('boxarooSource')]).toEqual(['https://sister.example', 'app&co'])
  expect(JSON.parse(searchParams.get('userInfo')!)).toEqual({ userId: 7, nickName: '林 & 100% #1', avatarUrl: '' })

  expect(boxarooHome({}, 'sister.example', 'app')).toBe('https://sister.example/home?boxarooSource=app')
})
