import { expect } from 'vitest'
import { restaurants } from '../../demo/world/catalogue/known.ts'
import { flow } from './flow.ts'
import { signInWithPassword } from './onPhone.ts'

/** Routes, with a text that their pages show once they are loaded. */
const routes = {
  'pages/index/index': '1st order %',
  [`pages/restaurant/index?id=${restaurants.cloudHill}`]: 'Choose',
  'pages/my/login': 'Request OTP',
  'pages/my/sign': 'Request OTP',
  'pages/address/newd': 'Building Types',
  'pages/address/search': 'Current location',
  'pages/my/index': 'Recruit Riders',
  'activity2/pages/seckill/seckill': 'On-going',
  'child/pages/doubleEleven/index': 'Min S$20 to use',
  'festival/pages/midautom/index': 'Add to Cart',
  'child/pages/monthlyCard/detail?avid=4': 'Subscribe Now',
}
const routesOfUsers = {
  'pages/order/history': 'Snow Lantern Dumplings',
  'child/pages/vip/index': 'Redeem',
  'pages/my-information/svip/sVipDetail': 'SVIP benefits',
  'child/pages/vip/pullNew/pullNew': 'New number',
  'user/pages/vip/subscribe-term': '3.10',
}

/** Finds what is cut off at the side of the page, where the user can't scroll to it, and texts that leave their element. */
function findCutOff() {
  const body = document.querySelector('.page:not([inert]) .page-body')!
  function isTooLong(text: ChildNode) {
    const range = document.createRange()
    range.selectNode(text)
    return range.getBoundingClientRect().right > text.parentElement!.getBoundingClientRect().right + 1
  }
  return [...body.querySelectorAll('*')]
    .filter((element) => {
      const { left, right, width } = element.getBoundingClientRect()
      if (!width) return false
      const texts = [...element.childNodes].filter((child) => child instanceof Text)
      if (getComputedStyle(element).overflowX === 'visible' && texts.some(isTooLong)) return true
      if (left > -1 && right < innerWidth + 1) return false
      let around = element.parentElement!
      while (getComputedStyle(around).overflowX === 'visible') around = around.parentElement!
      return around === body
    })
    .map(({ className, tagName, textContent }) => `${tagName}.${className}: ${textContent.slice(0, 40)}`)
}

flow('everything fits on the narrowest phone, even in large letters', async ({ page, ...hands }) => {
  const { front, open } = hands
  await page.setViewportSize({ width: 320, height: 640 })
  await page.addStyleTag({ content: 'body { -webkit-text-size-adjust: 140% !important }' })
  const found: Record<string, string[]> = {}
  async function inspect(routes: Record<string, string>) {
    for (const [route, loaded] of Object.entries(routes)) {
      await open(route)
      await front.getByText(loaded).first().waitFor()
      const cutOff = await page.evaluate(findCutOff)
      if (cutOff.length) found[route] = cutOff
    }
  }
  await inspect(routes)
  await open('pages/my/login')
  await signInWithPassword(hands, '91234567')
  await inspect(routesOfUsers)
  expect(found).toEqual({})
})
