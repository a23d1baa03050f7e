import { expect, it } from 'vitest'
import { isOwn } from './links'
import { hostsOf } from './services/hostConfig'

it.each([
  ['https://qor.example.com/customer/static/membership.html', true],
  ['https://example.com', true],
  ['https://elsewhere.net/?next=example.com', false],
  ['https://example.com.elsewhere.net/', false],
  ['https://notexample.com/', false],
  ['javascript:alert("example.com")', false],
])('%s opens inside the app: %s', (address, opensInside) => {
  expect(isOwn(address, ['example.com'])).toBe(opensInside)
})

it.each([
  ['qor', 'https://qor.example.com/divudodu/wxapi/', 0, 'wss://sockets.example.com/'],
  ['qorsit2', 'https://qorsit2.example.com/divudodu/wxapi/', 2, 'wss://qorsit2.example.com:8400/'],
])('the services of %s', (key, apiAddress, mpShareType, wssAddress) => {
  const hosts = { domain: 'example.com', socketHost: 'sockets.example.com', origin: 'https://app.example.com' }
  expect(hostsOf(key, hosts)).toMatchObject({ apiAddress, mpShareType, wssAddress, host: key })
})
