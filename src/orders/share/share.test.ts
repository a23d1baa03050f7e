import { expect, it, onTestFinished, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

it("an order is shared with a greeting in the user's language, which stays chosen", async () => {
  const { press, screen, show, signIn } = await startApp({ locale: 'zh-CN' })
  await signIn('91234567')
  const { default: ShareOrderSheet } = await import('./ShareOrderSheet.vue')
  const { h, ref } = await import('vue')
  const open = ref(true)
  show({
    render: () => [
      h(
        'button',
        {
          onClick: () => {
            open.value = true
          },
        },
        'Again',
      ),
      h(ShareOrderSheet, {
        orderTransactionId: 601,
        open: open.value,
        'onUpdate:open': (now: boolean) => {
          open.value = now
        },
      }),
    ],
  })
  await screen.findByText('朋友，照顾好自己，再忙也要好好吃饭哦~')
  await press('爱情')
  await press('取消')
  await press('Again')

  const link = 'http://localhost/customer/#/pages/order-detail/index?shareId=10001&orderTransactionId=601'
  await press('复制链接')
  await screen.findByText('复制成功')
  expect(await navigator.clipboard.readText()).toBe(`亲亲，暂时用美味代替我给你幸福的感觉~ ${link}`)

  const send = vi.fn<typeof navigator.share>().mockResolvedValue()
  Object.assign(navigator, { share: send })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'share'))
  await press('微信好友')
  expect(send).toHaveBeenCalledWith(
    expect.objectContaining({ text: '亲亲，暂时用美味代替我给你幸福的感觉~', url: link }),
  )
})

it('a visitor signs in to get a poster', async () => {
  const { press, show } = await startApp()
  show((await import('./MothersDayShare.vue')).default)
  await press('Generate poster')
  await vi.waitFor(() => expect(location.hash).toContain('pages/my/login'))
})

it("the Mother's Day poster has the user's code, and can be tried again when drawing it fails", async () => {
  const drawPoster = vi
    .fn<typeof import('@/app/share/drawPoster').drawPoster>()
    .mockRejectedValueOnce(new Error('No network'))
    .mockResolvedValue('data:image/png;base64,AA')
  vi.doMock('@/app/share/drawPoster', () => ({ drawPoster }))
  onTestFinished(() => void vi.doUnmock('@/app/share/drawPoster'))
  const { press, screen, show, signIn } = await startApp()
  await signIn('91234567')
  show((await import('./MothersDayShare.vue')).default)
  await press('Generate poster')
  await screen.findByText(/^The picture couldn't be loaded/)
  await press('Generate poster')
  const poster = await screen.findByAltText<HTMLImageElement>(/^It's Mother's Day/)
  expect(poster.src).toBe('data:image/png;base64,AA')
  expect(JSON.stringify(drawPoster.mock.lastCall)).toContain('/mothersday/codes/10001')
})
