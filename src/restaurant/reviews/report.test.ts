import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

async function openReport(query?: object) {
  const app = await startApp()
  const { reportReviewPage } = await import('../routes')
  const left = vi.fn<() => void>()
  void app.open(reportReviewPage, query).then(left)
  const submit = await app.screen.findByRole('button', { name: 'Submit' })
  const choose = (reason: string) => app.user.click(app.screen.getByRole('radio', { name: reason }))
  return { ...app, left, choose, submit: () => app.user.click(submit), sent: () => app.demo.world.reports.feedback }
}

it('a report contains the reason and what identifies the review', async () => {
  const { screen, choose, submit, sent, left } = await openReport({
    restaurantId: 101,
    nickName: 'Old Chen',
    commentDate: '2026-12-30',
    commentText: '100% cheaper & better at mine',
  })
  await choose('Abusive language')
  await choose('Advertising')
  await submit()
  await screen.findByText('Submitted')
  expect(sent()).toEqual([
    expect.objectContaining({
      feedback: [
        'Advertising',
        'restaurantId: 101',
        'nickName: Old Chen',
        'commentDate: 2026-12-30',
        'commentText: 100% cheaper & better at mine',
      ].join('\n'),
    }),
  ])
  await vi.waitFor(() => expect(left).toHaveBeenCalled())
})

it.each([
  ['refuse', 'Refused by a lever'],
  ['drop', 'Not submitted, please try again'],
] as const)('a report that the services %s shows the failure and keeps the reason', async (kind, said) => {
  const { demo, screen, choose, submit, sent, left } = await openReport()
  demo.faults.set('feedback/record', { kind })
  await choose('Fraud')
  await submit()
  await screen.findByText(said)
  expect([sent(), left.mock.calls]).toEqual([[], []])
  demo.faults.clear()
  await submit()
  await vi.waitFor(() => expect(sent()).toEqual([expect.objectContaining({ feedback: 'Fraud' })]))
})

it("a report without a reason isn't sent", async () => {
  const { demo, submit } = await openReport()
  await submit()
  expect(demo.calls.filter(({ path }) => path.includes('feedback'))).toEqual([])
})
