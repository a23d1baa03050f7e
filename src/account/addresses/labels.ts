import type { MessageKey } from '@/locale'

/** An address stores the index in this list as its `addressLabel`. */
export const addressLabels: readonly MessageKey[] = [
  'address.labels.home',
  'address.labels.company',
  'address.labels.school',
  'address.labels.hotel',
]
