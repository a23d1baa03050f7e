import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

it('starts', async () => {
  const { screen, user } = await startApp()
  await screen.findByText('Home')
  await user.click(screen.getByText('Me'))
  await screen.findByText('Sign In')
  console.log(document.title, location.hash)
})
it('starts again', async () => {
  const { screen, user } = await startApp({ locale: 'zh-CN' })
  await user.click(await screen.findByText('我的'))
  console.log(document.title, location.hash)
})
