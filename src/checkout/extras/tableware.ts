import { sentence, t } from '@/locale'

/** What there is to choose: nothing, one to ten, or more. An order remembers the place of its choice. */
export const tablewareTexts = () => [
  t('cart.wareless'),
  ...Array.from({ length: 10 }, (_, index) => sentence(index + 1, t('cart.tablewareUnit'))),
  t('cart.tableware10'),
]
