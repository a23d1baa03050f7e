import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

const QUESTIONS = 'helpcenter/questions/get'

it('the help centre answers frequent questions and leads to the others', async () => {
  const { demo, open, press, screen, user } = await startApp()
  const { helpCentrePage } = await import('../routes')
  demo.faults.set(QUESTIONS, { kind: 'drop', times: 1 })
  void open(helpCentrePage)
  await press('Refresh')

  const answers = () => [...document.querySelectorAll('details')].map((question) => question.open)
  const first = await screen.findByText('My order is late. What can I do?')
  expect(answers()).toEqual([true, false, false, false, false, false])
  await user.click(screen.getByText('Where is my refund?'))
  expect(answers()).toEqual([true, false, false, true, false, false])
  await user.click(first)
  expect(answers()).toEqual([false, false, false, true, false, false])

  await press('My order')
  const tab = await screen.findByRole('tab', { selected: true })
  expect(tab.textContent?.trim()).toBe('My order')
  await screen.findByText('How do I cancel an order?', { selector: '.page:not([inert]) *' })
})

it('the questions belong to the tab that was tapped last, and a category without any says so', async () => {
  const { demo, screen, user } = await startApp({ at: 'issue/pages/commonIssue' })
  await screen.findByText('No questions here yet')
  expect(screen.queryByRole('tab', { selected: true })).toBeNull()

  demo.faults.set(QUESTIONS, { kind: 'delay', milliseconds: 60, times: 1 })
  await user.click(screen.getByRole('tab', { name: 'Delivery fee' }))
  await vi.waitFor(() => expect(demo.faults.size).toBe(0))
  expect(screen.queryByText('No questions here yet')).toBeNull()
  await user.click(screen.getByRole('tab', { name: 'Ordering' }))
  await screen.findByText('Can I order for later?')
  await new Promise((resolve) => {
    setTimeout(resolve, 80)
  })
  expect(screen.queryByText('How is the delivery fee worked out?')).toBeNull()
  screen.getByText('Can I order for later?')
})
