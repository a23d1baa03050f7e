import { hasCents } from '@/app/money'

/** What somebody types, as far as it can be an amount. */
export function typedAmount(text: string, currency: string) {
  const typed = text.normalize('NFKC')
  if (!hasCents(currency)) return typed.replace(/\D/g, '')
  return typed
    .replace(/[,。]/g, '.')
    .replace(/[^\d.]/g, '')
    .match(/^\d*\.?\d{0,2}/)![0]
}
