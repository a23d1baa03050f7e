import { sentence, t } from '@/locale'

/** The words on goods in a promotion. Services answer them whole, or only the number of per cent that are taken off. */
export function promotionText({ desc }: { desc: string }) {
  if (!/^\d+$/.test(desc)) return desc
  const label = t('shop.offprom')
  return label.startsWith('%') ? desc + label : sentence(label, desc)
}
