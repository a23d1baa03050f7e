import type { Restaurant } from '@/app/shops'
import { sentence, t } from '@/locale'

/** Whether at least one of the restaurants has tableware to give. */
export const givesTableware = (shops: Partial<Pick<Restaurant, 'provideTableware'>>[]) =>
  !shops.length || shops.some(({ provideTableware }) => provideTableware !== 'N')

/** The choices: none, one to ten, or more. The choice is remembered by its index. */
export const tablewareTexts = () => [
  t('cart.wareless'),
  ...Array.from({ length: 10 }, (_, index) => sentence(index + 1, t('cart.tablewareUnit'))),
  t('cart.tableware10'),
]
