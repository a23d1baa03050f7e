import { hasCents } from '@/app/money'

/** Keeps the part of a typed text that can be an amount of money. */
export function typedAmount(text: string, currency: string) {
  const typed = text.normalize('NFKC')
  if (!hasCents(currency)) return typed.replace(/\D/g, '')
  return typed
    .replace(/[,。]/g, '.')
    .replace(/[^\d.]/g, '')
    .match(/^\d*\.?\d{0,2}/)![0]
}
