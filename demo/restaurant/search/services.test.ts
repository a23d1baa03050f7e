// @vitest-environment node
import { expect, it, test } from 'vitest'
import type { SearchAnswer, SearchWords } from '@/restaurant/search/services'
import { createDemo } from '../../createDemo.ts'
import { phoneOn } from '../../phone.ts'
import { bothOf } from '../../server/language.ts'
import { restaurants } from '../../world/catalogue/known.ts'

/**
 * Shared by all tests here, so what one leaves in the world stays for the next. Most search as
 * visitors, whose words are not remembered.
 */
const demo = createDemo()
const services = 'vavavuredirer/wxapi/analysis'

/**
 * Asks as a visitor on a new phone each time. The query is spread last, so a test can replace
 * pageNum.
 */
async function search(keyword: string, query: object = {}, locale?: 'zh-CN'): Promise<SearchAnswer> {
  return (await phoneOn(demo, { locale }).get(`${services}/restaurant/filter/v2`, { keyword, pageNum: 0, ...query }))
    .data
}
/**
 * An answer without hits has null for its restaurants, which becomes an empty list here.
 */
const names = ({ restaurants }: SearchAnswer) => restaurants?.map(({ restaurantName }) => restaurantName) ?? []

// Covers plurals, Chinese, typing mistakes and words split differently. "dumplngs" loses its s and
// has seven letters, which allows one mistake, the missing i. In "dumpilngs" two letters are
// swapped, which also counts as one.
it.each([
  ['dumplings', /dumpling/i],
  ['Dumpling', /dumpling/i],
  ['饺子', /饺/],
  ['dumplngs', /dumpling/i],
  ['dumpilngs', /dumpling/i],
  ['hot pot', /hotpot|hot pot/i],
  ['dan dan noodles', /dandan/i],
  ['水煮肉', /水煮/],
  ['beef noodles', /beef.*noodle|noodle.*beef/i],
])('finds %s, and nothing else', async (word, meant) => {
  const found = await search(word)
  expect(found.findResult).toBe(1)
  for (const { dishList, restaurantId, restaurantName } of found.restaurants!) {
    const { cuisines } = demo.world.catalogue.byId(restaurantId)!.record
    const foundDishes = dishList?.map(({ dishName }) => dishName) ?? []
    // A restaurant may be found by its name, its cuisine or a dish, so one match among them is
    // enough. The dishes listed as found must each match on their own.
    expect([restaurantName, ...cuisines.map(bothOf), ...foundDishes].join()).toMatch(meant)
    for (const dishName of foundDishes) expect(dishName).toMatch(meant)
  }
})

test('In both languages the same restaurants are found, the best first', async () => {
  // Neither search sets a locale, so both answers give names in the same language and can be
  // compared.
  const [english, chinese] = [await search('dumplings'), await search('饺子')]
  expect(names(english)[0]).toContain('Snow Lantern Dumplings')
  expect(names(chinese)[0]).toBe(names(english)[0])
})

// Blanks and signs leave no words to search for, and a search without words matches nothing. The
// last two do have words, but no name comes close enough.
test.each(['', ' ', '?!', 'xyzzy', '没有的东西'])('Nothing is found for "%s"', async (word) => {
  expect(await search(word)).toMatchObject({ findResult: 0, restaurants: null })
})

test('A page has twenty restaurants, and none comes twice', async () => {
  const pages = [await search('rice'), await search('rice', { pageNum: 1 }), await search('rice', { pageNum: 9 })]
  // The first page is full, the second may have any length, and the tenth lies past the end.
  expect(pages.map((page) => names(page).length)).toEqual([20, expect.any(Number), 0])
  const all = pages.flatMap(names)
  expect(new Set(all).size).toBe(all.length)
})

test('In a restaurant only its dishes are found, and its name finds its best sellers', async () => {
  const inside = { restaurantId: restaurants.fiveHundredDishes }
  const { restaurants: found = [] } = await search('tofu', inside)
  expect(found).toMatchObject([{ restaurantId: restaurants.fiveHundredDishes, dishListR: null }])
  // Inside a restaurant the matching dishes are not cut to ten, as they are in a city's results.
  expect(found[0]!.dishList!.length).toBeGreaterThan(10)
  // No dish matches here, only the restaurant's name, so its ten best sellers come in the other
  // list.
  const [itself] = (await search('Hundred Flavours', inside)).restaurants!
  expect(itself).toMatchObject({ dishList: null })
  expect(itself!.dishListR).toHaveLength(10)
  expect(await search('durian pizza', inside)).toMatchObject({ findResult: 0 })
})

test('The mall finds goods and shops', async () => {
  const ask = async (keyword: string): Promise<SearchAnswer> =>
    (await phoneOn(demo).get(`${services}/shop/filter`, { keyword })).data
  expect(await ask('white peony')).toMatchObject({ findResult: 1, shopList: [{ goodsList: [{ goodsPrice: 24.8 }] }] })
  // Only the shop's name matches, so its goods are offered instead. Up to ten would be shown; this
  // shop has nine.
  expect((await ask('茶梯')).shopList![0]!.goodsListR).toHaveLength(9)
  // The mall's search looks through shops alone, so a restaurant's dish is not found.
  expect(await ask('dandan noodles')).toMatchObject({ findResult: 0 })
})

test('Users get back the words that they searched for, in the city and in each restaurant, the newest first', async () => {
  // Only signed-in users have a history, so this phone needs a number.
  const phone = phoneOn(demo, { mobile: '91234567' })
  const find = (keyword: string, query: object = {}) =>
    phone.get(`${services}/restaurant/filter/v2`, { keyword, pageNum: 0, ...query })
  const words = async (query: object = {}, of = phone): Promise<SearchWords> =>
    (await of.get(`${services}/dish/keywords/hot`, query)).data
  const inside = { restaurantId: restaurants.cloudHill }
  // The same word in other capitals counts as a repeat: the later spelling replaces the first and
  // moves to the front.
  for (const word of ['Tofu', '面', 'tofu']) await find(word)
  await find('fish', inside)
  expect((await words()).historySearchWords).toEqual(['tofu', '面'])
  // Words searched inside a restaurant are kept apart from those of the city, in both directions.
  expect((await words(inside)).historySearchWords).toEqual(['fish'])
  expect((await words({}, phoneOn(demo))).historySearchWords).toBeNull()
  // The locale goes into the query here, while the phone's header still says "en".
  expect((await words({ locale: 'zh-CN' })).hotSearchWords).toContain('饺子')
})
