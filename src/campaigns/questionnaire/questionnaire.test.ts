/*
 * Answers the questionnaire in the whole app as a user who has signed in, with a reload before
 * sending. The reward is then counted in the wallet of the demo world.
 */
import { expect, it } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { people } from '#demo/world/catalogue/known'
import { reloadApp, startApp } from '../../../tests/startApp'

it('the answers to a partner outlast a reload, and bring one red packet', async () => {
  const demo = createDemo()
  const { openAddress, signIn, type } = await startApp({ demo })
  await signIn('91234567')
  void openAddress('child/pages/financial/insuranceQuestionnaire')
  const packets = () =>
    demo.world.wallets.of(people.linMei).redPackets.filter(({ name }) => name.en.startsWith('Curious'))
  await type(/^Name/, 'Mei')
  await type(/^Phone/, '91234567')
  await type(/^Email/, 'mei@example.com')
  const again = await reloadApp(demo)
  // Nothing is typed again after the reload. With the texts lost, `submit` would refuse the first
  // empty one.
  await again.press('Submit')
  await again.screen.findByText('We have your answers')
  expect(packets()).toHaveLength(1)
})
