import { expect, it, vi } from 'vitest'
import { computed, defineComponent, h, reactive } from 'vue'
import { restaurants } from '#demo/world/catalogue/known'
import type { CartItem } from '@/app/carts'
import { startApp } from '../../../tests/startApp'
import type { Order } from '../profile'
import type { PromotionCode } from '../routes'

const lines = [{ dishId: 1, restaurantId: restaurants.cloudHill, dishCount: 1, payAmount: 40 } as CartItem]

/** The two rows at the checkout of a $40 order that is picked up. */
async function startRows() {
  const app = await startApp()
  await app.signIn('91234567')
  const { useWallet } = await import('@/app/wallet')
  const { priceOf } = await import('../price/price')
  const { restaurantPrice } = await import('../price/rules')
  const { default: RedPacketRow } = await import('./RedPacketRow.vue')
  const { default: PromotionCodeRow } = await import('./PromotionCodeRow.vue')

  const wallet = useWallet()
  await wallet.load()
  const draft = reactive({ redPackets: [] as number[], code: undefined as PromotionCode | undefined })
  const setCode = (code?: PromotionCode) => {
    draft.code = code
  }
  const price = computed(() => priceOf(lines, undefined, { ...draft, way: 'pickup' }, wallet, restaurantPrice))
  app.show(
    defineComponent(() => () => {
      const shared = { order: { lines, price: price.value } as Order, currency: '$' }
      return [
        h(RedPacketRow, {
          ...shared,
          modelValue: draft.redPackets,
          'onUpdate:modelValue': (choice) => {
            draft.redPackets = choice
          },
          code: draft.code,
          'onUpdate:code': setCode,
        }),
        h(PromotionCodeRow, { ...shared, modelValue: draft.code, 'onUpdate:modelValue': setCode }),
      ]
    }),
  )
  return { ...app, draft }
}

it('uses the first red packet that fits, until the user chooses another one or none', async () => {
  const { button, field, press, screen, user } = await startRows()
  await press(/Coupons −\$4/)
  const first = await field(/Cloud Hill/)
  expect(first.checked).toBe(true)
  screen.getByText('For orders from S$80 after discounts')
  screen.getByText('Not valid at this time of day')
  // It has expired.
  expect(screen.queryByText('Lunch')).toBeNull()

  await user.click(await field(/Silver member/))
  expect(first.checked).toBe(false)
  await press('Confirm')
  await press(/Coupons −\$3/)
  await press("Don't Use")
  await button(/Coupons 2 Available/)
})

it('swaps a promotion code for a red packet, and back, if the user agrees', async () => {
  const { button, demo, draft, field, press, screen, type, user } = await startRows()
  const code = { code: 'noodles5', promotionAmount: 5 }
  await press('Promo Code')
  await press('Confirm')
  await type('Promo Code', 'LASTYEAR')
  await press('Confirm')
  await screen.findByText('This code has expired')
  demo.faults.set('promotion/code', { kind: 'drop', times: 1 })
  await type('Promo Code', code.code)
  await press('Confirm')
  await screen.findByText('Request Failed')
  await press('Confirm')
  await press('Close')
  await button(/noodles5 −\$5/)

  const openRedPackets = async () => {
    await press(/Coupons 2 Available/)
    await press('Confirm')
  }
  await openRedPackets()
  await press("Don't Use")
  await button(/Coupons 2 Available/)
  expect(draft.code).toEqual(code)

  await openRedPackets()
  await user.click(await field(/Silver member/))
  await press('Confirm')
  await button(/Coupons −\$3/)
  await vi.waitFor(() => expect(draft.code).toBeUndefined())
})
