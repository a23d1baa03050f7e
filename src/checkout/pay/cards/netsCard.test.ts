import { expect, it } from 'vitest'
import { startApp } from '../../../../tests/startApp'

it('a NETS card counts as removed only once the services have removed it', async () => {
  const { button, demo, open, press, screen, signIn } = await startApp()
  await signIn('91234567')
  const { netsCardPage } = await import('../../routes')
  void open(netsCardPage)
  await press('Add New Payment Methods')
  await press('DBS 4471')
  await button(/DBS.*4471.*05\/2031/)

  demo.faults.set('/delete', { kind: 'fail', times: 1 })
  await press('Remove Card')
  await screen.findByText('Delete failed, please try again.')
  await button(/DBS.*4471/)
  await press('Remove Card')
  await screen.findByText('Card removed')
  expect(await button('Add New Payment Methods')).toBeDefined()
})
