/*
 * Checks that a failed answer about a shop's country isn't kept: the first request is dropped, and
 * the second call has to ask again and succeed.
 */
import { expect, it } from 'vitest'
import { restaurants } from '#demo/world/catalogue/known'
import { startApp } from '../../tests/startApp'

it('the country of a shop is asked for again after a failure', async () => {
  const { demo } = await startApp()
  const { countryOfShop } = await import('./countryOfShop')
  demo.faults.set('restaurant/vip/info/v2', { kind: 'drop', times: 1 })
  expect(await countryOfShop(restaurants.inKualaLumpur)).toMatchObject({ ok: false })
  expect(await countryOfShop(restaurants.inKualaLumpur)).toMatchObject({ ok: true, data: 'MY' })
})
