import type { SavedCard } from '@/checkout/pay/services'
import type { World } from '../world/world.ts'

/** The cards that users paid with before. */
export const createSavedCards = ({ users }: World) => new Map<number, SavedCard[]>([
  [users.byMobile('91234567')!.info.userId, [
    { id: 'card-lin-mei-1', brand: 'visa', last4Digits: '4242', cardType: 'Credit 信用卡' },
    { id: 'card-lin-mei-2', brand: 'mastercard', last4Digits: '5100', cardType: 'Debit 借记卡' },
  ]],
  [users.byMobile('82345678')!.info.userId, [
    { id: 'card-arjun-1', brand: 'visa', last4Digits: '1881', cardType: 'Debit 借记卡' },
  ]],
])
