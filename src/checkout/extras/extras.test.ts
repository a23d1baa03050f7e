/*
 * Drives the tip card and the remarks row in a started app by pressing and typing, then checks the
 * state behind them. `startRows` binds both rows to `draft` and `memory`, so a test can read what
 * a row emitted and can also change it from outside.
 */
import { expect, it, vi } from 'vitest'
import { defineComponent, h, reactive } from 'vue'
import { startApp } from '../../../tests/startApp'

/** The tip card and the remarks row of a checkout. */
async function startRows({ hasRider = true } = {}) {
  const app = await startApp()
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'SG', city: 'Singapore' })
  const { useCheckoutMemory } = await import('@/app/checkoutMemory')
  const memory = useCheckoutMemory()
  const TipCard = (await import('./TipCard.vue')).default
  const RemarksRow = (await import('./RemarksRow.vue')).default
  const draft = reactive({ tip: 0 })
  app.show(
    defineComponent(() => () => [
      h(TipCard, {
        modelValue: draft.tip,
        'onUpdate:modelValue': (tip) => {
          // Writing to the reactive draft renders the card again with its own answer, as `v-model`
          // would.
          draft.tip = tip
        },
        countryCode: 'SG',
        currency: '$',
      }),
      h(RemarksRow, {
        hasRider,
        modelValue: memory.remarks,
        'onUpdate:modelValue': (remarks) => {
          memory.remarks = remarks
        },
      }),
    ]),
  )
  return { ...app, draft, memory }
}

it('a tip can be one of the usual amounts or any other, and be taken back', async () => {
  const { button, draft, press, screen, type } = await startRows()
  await press('$2')
  expect(draft.tip).toBe(2)
  // A second press on the chosen amount takes the tip back.
  await press('$2')
  expect(draft.tip).toBe(0)

  await press('Other')
  await press('Confirm')
  await screen.findByText('Please enter the amount of the tip', { selector: '[role=alert]' })
  // 750 stands for a lost decimal point: it needs a second yes, and after Cancel the field takes
  // 7.50.
  await type(/amount of the tip/, '750')
  await press('Confirm')
  await screen.findByText('Do you really want to tip $750?')
  await press('Cancel')
  await type(/amount of the tip/, '7.50')
  await press('Confirm')
  await button('$7.50')
  expect(draft.tip).toBe(7.5)

  // The typed amount has taken the place of "Other" on the button, and pressing it restores both
  // the label and a tip of 0.
  await press('$7.50')
  expect(draft.tip).toBe(0)
  await button('Other')
})

it("a link can't name the currency of a tip", async () => {
  const { field, screen } = await startApp({ at: 'pages/tippingInput/index?currency=Gold&usual=1' })
  // Waits for the page first, because the absence of "Gold" proves nothing before it is drawn.
  await field(/amount of the tip/)
  expect(screen.queryByText('Gold')).toBeNull()
})

it('asks the rider to leave the food at the door unless the user writes something else', async () => {
  const { memory, press, screen, user } = await startRows()
  const atDoor = 'Contact-less delivery, please place at the doorstep'
  await press(/^Remark/)
  await press('Non Spicy')
  await press('Confirm')
  await vi.waitFor(() => expect(memory.remarks).toEqual({ order: 'Non Spicy', rider: atDoor }))

  await press(/^Remark/)
  // The phrase is already in the remark, so this press removes it and the typed words stand alone.
  await press(atDoor)
  await user.type(await screen.findByRole('textbox', { name: 'for riders' }), 'Blue door^')
  await press('Confirm')
  await vi.waitFor(() => expect(`${memory.remarks.rider}`).toBe('Blue door^'))
  expect(memory.remarks.order).toBe('Non Spicy')

  // A remark that was emptied stays empty; the usual phrase isn't put back.
  memory.remarks.rider = ''
  await press(/^Remark/)
  expect(await screen.findByRole('textbox', { name: 'for riders' })).toHaveProperty('value', '')
})

it('has no remark for a rider when the order is picked up', async () => {
  const { memory, press, screen } = await startRows({ hasRider: false })
  await press(/^Remark/)
  await press('Less Spicy')
  expect(screen.queryByRole('textbox', { name: 'for riders' })).toBeNull()
  await press('Confirm')
  await vi.waitFor(() => expect(memory.remarks).toEqual({ order: 'Less Spicy', rider: '' }))
})
