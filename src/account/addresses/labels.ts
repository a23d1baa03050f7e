import type { MessageKey } from '@/locale'

/** The index in this list is what an address has as its `addressLabel`. */
export const addressLabels: readonly MessageKey[] = [
  'address.labels.home',
  'address.labels.company',
  'address.labels.school',
  'address.labels.hotel',
]
