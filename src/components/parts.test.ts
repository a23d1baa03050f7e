import { expect, it, vi } from 'vitest'
import { defineComponent, h, type Component } from 'vue'
import { pause } from '@/kit/timing'
import { startApp } from '../../tests/startApp'
import type { Outcome } from './list/outcome'

/** Shows a component on a page of its own. */
async function show(load: () => Promise<{ default: Component }>, props: object, onTap = () => undefined as void) {
  const app = await startApp()
  const part = (await load()).default
  app.show(defineComponent(() => () => h('div', { onClick: onTap }, h(part, props))))
  return app
}

it("a tap on the badge explains a restaurant's own delivery, and doesn't open the restaurant", async () => {
  const tap = vi.fn<() => void>()
  const { press, screen } = await show(() => import('./shop/SelfDeliveryBadge.vue'), {}, tap)
  await press('Self-run Merchants')
  await screen.findByText(/^Delivery by restaurant does not enjoy/)
  expect(tap).not.toHaveBeenCalled()
})

it('a list loads pages until the screen is full', async () => {
  // The screen has room for ten rows. A busy phone reports two states at once: the one before, and the present one.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(private readonly report: (changes: { isIntersecting: boolean }[]) => void) {}
      observe() {
        const isIntersecting = document.querySelectorAll('li').length < 10
        setTimeout(() => this.report([{ isIntersecting: !isIntersecting }, { isIntersecting }]))
      }
      disconnect() {}
    },
  )
  const ask = vi.fn<(page: number) => Promise<Outcome<number[]>>>(async () => ({ ok: true, data: [1, 2, 3] }))
  const { screen } = await show(async () => {
    const { default: ListFoot } = await import('./list/ListFoot.vue')
    const { usePagedList } = await import('./list/usePagedList')
    return {
      default: defineComponent(() => {
        const { entries, state, loadMore } = usePagedList(ask)
        return () => [entries.value.map(() => h('li')), h(ListFoot, { state: state.value, onMore: loadMore })]
      }),
    }
  }, {})
  await vi.waitFor(() => expect(screen.getAllByRole('listitem')).toHaveLength(12))
  await pause(50)
  expect(ask.mock.calls).toEqual([[1], [2], [3], [4]])
})
