import type { SavedCard } from '@/checkout/pay/services'
import type { Bilingual } from '../../server/language.ts'
import { people } from '../../world/catalogue/known.ts'

/** The saved cards, by user. */
export const createSavedCards = () =>
  new Map<number, Bilingual<SavedCard>[]>([
    [
      people.linMei,
      [
        { id: 'card-lin-mei-1', brand: 'visa', last4Digits: '4242', cardType: { en: 'Credit', zh: '信用卡' } },
        { id: 'card-lin-mei-2', brand: 'mastercard', last4Digits: '5100', cardType: { en: 'Debit', zh: '借记卡' } },
      ],
    ],
    [
      people.arjun,
      [{ id: 'card-arjun-1', brand: 'visa', last4Digits: '1881', cardType: { en: 'Debit', zh: '借记卡' } }],
    ],
  ])
