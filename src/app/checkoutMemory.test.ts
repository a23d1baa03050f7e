/*
 * Runs the checkout memory store in a started app, following the delivery choices of two
 * restaurants through partial updates and then through the clearing of one order.
 */
import { expect, it } from 'vitest'
import { startApp } from '../../tests/startApp'

it('keeps a date and a time for each restaurant until its order is sent', async () => {
  await startApp()
  const memory = (await import('./checkoutMemory')).useCheckoutMemory()
  const [today, tomorrow] = [{ value: '2027-01-01' }, { value: '2027-01-02' }]
  const noon = { time: '12:00', desc: '12:00' }
  memory.rememberDate(101, { deliveryDate: today, deliveryTime: noon })
  memory.rememberDate(102, { deliveryDate: today })
  memory.rememberDate(102, { deliveryTime: noon })
  // A date without a time drops the noon of 101, whereas the time alone for 102 kept its date.
  memory.rememberDate(101, { deliveryDate: tomorrow })
  expect(memory.lastDeliveryDate).toEqual({
    101: { deliveryDate: tomorrow, deliveryTime: undefined },
    102: { deliveryDate: today, deliveryTime: noon },
  })
  memory.$patch({ email: 'mei@example.com', remarks: { order: 'No coriander', rider: 'Ring twice' } })
  // Remarks and email are shared by all restaurants, so they empty too, but 102 keeps its delivery
  // choice.
  memory.forgetOrder(101)
  expect(Object.keys(memory.lastDeliveryDate)).toEqual(['102'])
  expect(memory).toMatchObject({ email: '', remarks: { order: '', rider: '' } })
})
