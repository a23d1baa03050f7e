/*
 * Lists the vouchers that a member's level opens, and puts claimed ones into the user's wallet.
 * `for` and `claim` share the set `claimed` and build its keys with the same `keyOf`, so a claim
 * shows up as obtained in the next list. Sums are written once in Singapore dollars, and `feeIn`
 * turns them into the money of the user's country.
 */
import type { MemberVoucher } from '@/membership/levels/services'
import type { User } from '../../account/users.ts'
import type { Bilingual } from '../../server/language.ts'
import { insist } from '../../server/refusal.ts'
import { over } from '../../wallet/redPackets.ts'
import { writtenTime } from '../../world/calendar.ts'
import { currencyIn, feeIn } from '../../world/money.ts'
import type { World } from '../../world/world.ts'

const texts = {
  completeFirst: { en: 'Please complete your profile first', zh: '请先完善会员信息' },
  notForYou: { en: "This voucher isn't for your level", zh: '您的会员等级无法领取该优惠券' },
  claimedBefore: { en: 'You have this voucher already', zh: '您已领取过该优惠券' },
}

/** The vouchers of each month. `worth` and `least` are in Singapore dollars. */
const offers = [
  { promotionId: 501, fromLevel: 1, name: { en: 'Delivery', zh: '配送费红包' }, useWay: '1', worth: 1, least: 15 },
  {
    promotionId: 502,
    fromLevel: 2,
    name: { en: 'Silver treat', zh: '白银好食红包' },
    useWay: '2',
    worth: 3,
    least: 25,
  },
  { promotionId: 503, fromLevel: 3, name: { en: 'Gold dinner', zh: '黄金晚餐红包' }, useWay: '2', worth: 5, least: 40 },
  { promotionId: 504, fromLevel: 4, name: { en: 'Grand feast', zh: '盛宴红包' }, useWay: '2', worth: 10, least: 60 },
]

/** The vouchers that members can claim once a month. */
export function createMonthlyVouchers({ clock, countries, sockets, wallets }: World) {
  // Nothing is removed from this set. A claim stops counting because the month in the key changes.
  const claimed = new Set<string>()
  // The month is that of the user's country, so a new one begins at local midnight. User 7
  // claiming 501 in March 2025 gives `7/2025-03/501`.
  const keyOf = ({ userId, countryCode }: User['info'], promotionId: number) =>
    [userId, writtenTime(countryCode, clock.now()).slice(0, 7), promotionId].join('/')

  return {
    // Offers above the level are left out, not marked: level 2 gets 501 and 502 only.
    for: ({ info }: User, level: number) =>
      offers
        .filter(({ fromLevel }) => fromLevel <= level)
        .map(({ promotionId, name, worth }): Bilingual<MemberVoucher> => ({
          promotionId,
          name,
          amount: feeIn(info.countryCode, worth),
          obtained: claimed.has(keyOf(info, promotionId)) ? 'Y' : 'N',
        })),
    // All checks come before the first change, so a refused claim leaves the set and the wallet as
    // they were.
    claim({ info, isMember }: User, level: number, promotionId: number) {
      const offer = offers.find((one) => one.promotionId === promotionId)
      // An unknown id, `NaN` included, finds no offer and is refused like a level that is too low.
      // After this check `offer` is known to exist.
      insist(offer && offer.fromLevel <= level, texts.notForYou)
      insist(isMember, texts.completeFirst)
      const key = keyOf(info, promotionId)
      insist(!claimed.has(key), texts.claimedBefore)
      claimed.add(key)
      const { name, useWay, worth, least, fromLevel } = offer
      const { countryCode, userId } = info
      // The 30 days count from the claim, so a voucher claimed late in a month can still be used
      // in the next one, beside that month's voucher.
      wallets.of(userId).give({
        name,
        useWay,
        balance: feeIn(countryCode, worth),
        days: 30,
        promotionDesc: { en: 'A gift for your level', zh: '会员等级礼遇' },
        useConditions: over(feeIn(countryCode, least), currencyIn(countryCode, countries)),
        obtainWay: `memberVoucherForLevel${fromLevel}`,
      })
      sockets.push(userId)
    },
  }
}
