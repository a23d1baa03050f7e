import { expect, it } from 'vitest'
import { readAddress } from './pageAddress'

it.each([
  ['1st%20order%20%', '1st order %'],
  ['50%%20off', '50% off'],
  ['100%25', '100%'],
  ['%E6%B0%B4%E7%85%AE%', '水煮%'],
  // Cut off in the middle of a letter.
  ['%E6%B0', '%E6%B0'],
])('a link with "%s" means "%s"', (written, text) => {
  expect(readAddress(`#/pages/index/search?search=${written}`).query).toEqual({ search: text })
})

it.each([
  'pages/restaurant/index%3Fid%3D101%26areaName%3D%E9%B8%A1',
  'pages%2Frestaurant%2Findex%3Fid%3D101%26areaName%3D%25E9%25B8%25A1',
  'pages/restaurant/index?id=101&amp;areaName=%E9%B8%A1',
  'pages/restaurant/index/?id=101&areaName=%E9%B8%A1',
])('another app may have changed a link to "%s"', (written) => {
  expect(readAddress(`#/${written}`)).toEqual({ path: 'pages/restaurant/index', query: { id: '101', areaName: '鸡' } })
})

it.each([
  ['pages/index/index?search=7%E5%8F%B7&scene=rv_101', { search: '7号', scene: 'rv_101' }],
  ['pages/index/index', {}],
])('Chinese words right behind a link to "%s" are no part of it', (written, query) => {
  expect(readAddress(`#/${written}%EF%BC%8C%E5%BF%AB%E6%9D%A5`)).toEqual({ path: 'pages/index/index', query })
})
