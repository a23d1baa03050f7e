import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('saves who gets an order in China', async () => {
  const { open, press, screen, type, user } = await startApp()
  const { chinaAddressPage } = await import('../routes')
  void open(chinaAddressPage)
  await press('Save')
  await screen.findByText('Please input name')
  await type(/^Name/, '王芳')
  await type(/^Tel/, '1380013800')
  await press('Save')
  await screen.findByText('Please input correct phone number')
  await type(/^Tel/, '+86 138 0013 8000')
  await press('Save')
  await screen.findByText('Please input address')
  expect(localStorage.getItem('__chinese_address')).toBeNull()

  await user.type(screen.getByLabelText(/^Address/, { selector: 'textarea' }), '上海市静安区南京西路1号')
  await press('Save')
  await screen.findByText('Saved successfully')
  expect(JSON.parse(localStorage.getItem('__chinese_address')!)).toEqual({
    consignee: '王芳',
    mobile: '13800138000',
    delivery_address: '上海市静安区南京西路1号',
  })
})
