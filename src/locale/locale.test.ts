import { describe, expect, it, vi } from 'vitest'
import { pause } from '@/kit/timing'
import { meTab, startApp } from '../../tests/startApp'

describe('the language of the start', () => {
  it.each([
    ['zh-CN', 'en-US', 'zh', 'zh-CN', '点餐'],
    ['', 'zh-Hans-CN', 'zh', 'zh-CN', '点餐'],
    ['', 'vi-VN', 'vn', 'en', 'Đặt món'],
    ['vn', 'zh-CN', 'vn', 'en', 'Đặt món'],
    ['', 'vi', 'en', 'en', 'Home'],
    ['', 'fr-FR', 'en', 'en', 'Home'],
  ])(
    'for the choice "%s" on a phone in %s is %s, and %s for the services',
    async (stored, device, language, locale, home) => {
      vi.spyOn(navigator, 'language', 'get').mockReturnValue(device)
      const { screen } = await startApp({ at: meTab, locale: stored as 'vn' })
      await screen.findByText(home)
      const shown = await import('@/locale')
      expect([shown.language.value, shown.locale.value]).toEqual([language, locale])
    },
  )
})

it('a new language changes the texts on the screen, and the app starts in it again', async () => {
  const { demo, screen, user } = await startApp({ at: meTab })
  await user.click(await screen.findByText('Language'))
  await user.click(screen.getByText('Tiếng Việt'))
  await screen.findByText('Của tôi')
  expect(document.documentElement.lang).toBe('vi')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/index/index'))

  const again = await startApp({ at: meTab, demo, locale: localStorage.getItem('locale') as 'vn' })
  await again.screen.findByText('Siêu thị')
})

it("the app keeps its language if the texts of the new one can't be loaded", async () => {
  vi.doMock('virtual:messages/vn/rest', () => {
    throw new Error('No network')
  })
  const { press, screen } = await startApp({ at: meTab })
  await press(/^Language/)
  await press('Tiếng Việt')
  await screen.findByText('Request Failed')
  await press('Sign in')
  await screen.findByText('Sign in with password')
  vi.doUnmock('virtual:messages/vn/rest')
})

it('the app remembers the language that was chosen last, even if an earlier one loads later', async () => {
  vi.doMock('virtual:messages/vn/rest', async () => {
    await pause(100)
    return vi.importActual('virtual:messages/vn/rest')
  })
  await startApp()
  const { language, setLocale } = await import('@/locale')
  await Promise.all([setLocale('vn'), setLocale('zh-CN')])
  expect([language.value, localStorage.getItem('locale')]).toEqual(['zh', 'zh-CN'])
  vi.doUnmock('virtual:messages/vn/rest')
})

describe('a bilingual record', () => {
  it.each([
    ['en', { name: '担担面', nameEn: 'Dandan noodles' }, 'Dandan noodles'],
    ['zh-CN', { name: '担担面', nameEn: 'Dandan noodles' }, '担担面'],
    ['vn', { name: '担担面', nameEn: 'Dandan noodles' }, 'Dandan noodles'],
    ['vn', { name: '担担面', nameEn: 'Dandan noodles', nameVn: 'Mì Dandan' }, 'Mì Dandan'],
    ['en', { name: '担担面', nameEn: '' }, '担担面'],
    ['zh-CN', null, ''],
  ] as const)('is read in %s from %o as "%s"', async (locale, record, name) => {
    await startApp({ locale })
    const { localized } = await import('@/locale')
    expect(localized(record, 'name')).toBe(name)
  })
})
