import { sentence, t } from '@/locale'

/** A promotion in words. The services answer such words, or only how many per cent are off. */
export function promotionText({ desc }: { desc: string }) {
  if (!/^\d+$/.test(desc)) return desc
  const label = t('shop.offprom')
  return label.startsWith('%') ? desc + label : sentence(label, desc)
}
