import { expect, it, vi } from 'vitest'
import { cardScenes } from '#demo/campaigns/pictures/moon'
import { createDemo } from '#demo/createDemo'
import { letTimeFly } from '../../../tests/letTimeFly'
import { phoneAt, startApp } from '../../../tests/startApp'
import { slotsAround } from './slotsAround'

it('any wish reaches the friend who opens the link of the card', async () => {
  const wish = 'Tea & cake? 100% #yes 🥮'
  const { demo, openAddress, press, screen, user } = await startApp({
    at: 'festival/pages/midautom/make-card?orderTransactionId=12',
  })
  const message = 'Your card is saved'
  const { fetch } = demo
  const saved: unknown[] = []
  demo.fetch = async (input, init) => {
    if (!String(input).endsWith('card/save')) return fetch(input, init)
    saved.push(JSON.parse(String(init!.body)))
    return Response.json({ code: 2001, message })
  }
  await press('Edit')
  expect(document.activeElement).toBe(await screen.findByLabelText('Your wish'))
  await user.keyboard(`${wish}{Enter}`)
  await press('Done')
  await screen.findByText(message)
  expect(saved).toMatchObject([{ content: wish }])
  await press('Share it with the order')
  await press(/^Copy/)

  const [, route] = (await navigator.clipboard.readText()).split('#/')
  void openAddress(route!)
  await screen.findByRole('button', { name: 'See the order' })
  expect(screen.getAllByText(wish)).toHaveLength(2)
})

it('goods for China open with the country that they are sent to', async () => {
  const { press, screen, user } = await startApp({ at: 'festival/pages/midautom/index' })
  await user.click(await screen.findByLabelText('China'))
  await screen.findByText(/Shipping from China/)
  await press('Add to Cart')
  await vi.waitFor(() => expect(location.hash).toMatch(/shop\/detail\?id=\d+&deliveryArea=CN/))
})

it('a link opens with what is sent to the country where the user is', async () => {
  phoneAt(3.146, 101.711)
  const { screen } = await startApp({ at: 'festival/pages/midautom/index' })
  await screen.findAllByText(/Shipping from Malaysia/)
})

it('the goods wait for a sign-in that takes long', async () => {
  const fly = letTimeFly()
  const demo = createDemo()
  demo.faults.set('visitor/token', { kind: 'delay', milliseconds: 5000 })
  const { screen } = await startApp({ at: 'festival/pages/midautom/index', demo })
  await fly(() => screen.getAllByText(/Shipping from Singapore/))
})

const [firstCard, secondCard] = cardScenes.map((scene) => `http://localhost/images/mid-autumn/card/${scene}.png`)

it.each([
  [secondCard!, secondCard],
  ['http://localhost/images/uploads/scan-me-and-win', firstCard],
  ['../guideVisit/?url=https://elsewhere.net/photo.png', firstCard],
  ['https://elsewhere.net/photo.png', firstCard],
])('a received card with the picture %s shows %s', async (theme, shown) => {
  const at = `festival/pages/midautom/display-card?wish=Hello&theme=${encodeURIComponent(theme)}`
  const { screen } = await startApp({ at })
  const card = (await screen.findByText('Hello')).closest<HTMLElement>('.greeting')!
  await vi.waitFor(() => expect(card.style.backgroundImage).toBe(`url("${shown}")`))
})

it.each([
  [5, [0, 1, 2, -2, -1], [3, 2, 1, 1, 2]],
  [4, [0, 1, -2, -1], [2, 1, 0, 1]],
  [1, [0], [1]],
])('%i cards stand around the first one', (count, slots, levels) => {
  const cards = slotsAround(0, count)
  expect(cards.map(({ slot }) => slot)).toEqual(slots)
  expect(cards.map(({ level }) => level)).toEqual(levels)
})
