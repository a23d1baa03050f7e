import { sentence, t } from '@/locale'

/** The choices: none, one to ten, or more. The choice is remembered by its index. */
export const tablewareTexts = () => [
  t('cart.wareless'),
  ...Array.from({ length: 10 }, (_, index) => sentence(index + 1, t('cart.tablewareUnit'))),
  t('cart.tableware10'),
]
