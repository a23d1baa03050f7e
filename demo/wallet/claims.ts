import type { GrantedPacket } from '@/app/wallet'
import type { Claimer } from '@/wallet/services'
import { CANCELLED } from '../../src/app/orders/records.ts'
import { friendAfter } from '../account/friends.ts'
import { isMeal, type Meal } from '../orders/orders.ts'
import type { Text, WithTexts } from '../server/language.ts'
import { insist } from '../server/refusal.ts'
import { writtenTime } from '../world/calendar.ts'
import { DAY } from '../world/clock.ts'
import { currencyIn, feeIn } from '../world/money.ts'
import { randomFrom } from '../world/pictures/random.ts'
import type { World } from '../world/world.ts'
import { anyRestaurant, over } from './redPackets.ts'

const texts = {
  cancelled: { en: 'This order was cancelled, and its red packet with it', zh: '订单已取消，红包已失效' },
  nothing: { en: 'There is no red packet for this order now', zh: '该订单暂无可领取的红包' },
  allOpened: { en: 'All five are gone. Be quicker next time!', zh: '手慢了，红包已被领完' },
  nobody: { en: 'Nobody shared this', zh: '分享人不存在' },
  own: { en: 'This one is for your friends', zh: '这是给好友的红包，快去分享吧' },
  openedBefore: { en: "You have opened this one. You'll find it under Coupons", zh: '您已领取过红包，可在账户中查看' },
  elsewhere: { en: "This red packet isn't available in your country", zh: '您账户所在的地区无法领取该红包' },
}

/** How many friends can open the red packet of an order. */
const FRIENDS = 5
/** The amount for a friend who was invited to the app, in Singapore dollars. */
const WELCOME = 5

/** A red packet that a user has just received. */
type Granted = WithTexts<GrantedPacket, 'desc' | 'name' | 'remark'>

type Person = Pick<Claimer, 'nickName' | 'avatarUrl'> & { userId?: number; countryCode: string }

/** A person who has opened a red packet. */
interface Claim extends Claimer {
  userId?: number
  /** The user who shared it. */
  owner: number
  /** Nothing for an invitation to the app. */
  orderId?: string
  /** In Singapore dollars. */
  worth: number
}

/** An order has a red packet for a day, as soon as the restaurant has received it. */
export const hasRedPacket = ({ placedAt, record: { orderStatus } }: Meal, now: number) =>
  orderStatus >= 2 && orderStatus !== CANCELLED && now - placedAt < DAY

/** Keeps account of the red packets that users share with friends. */
export function createClaims({ clock, countries, orders, sockets, users, wallets }: World) {
  const all: Claim[] = []
  const of = (owner: number, orderId?: string) =>
    all.filter((claim) => claim.owner === owner && claim.orderId === orderId)

  function give(userId: number, name: Text, worth: number): Granted {
    const { countryCode } = users.byId(userId)!.info
    const currencySign = currencyIn(countryCode, countries)
    const amount = feeIn(countryCode, worth)
    const useConditions = over(feeIn(countryCode, 15), currencySign)
    const { expireDate } = wallets
      .of(userId)
      .give({ name, useWay: '2', balance: amount, days: 14, promotionDesc: anyRestaurant, useConditions })
    return {
      name,
      amount,
      currencySign,
      remark: anyRestaurant,
      expireDate,
      useConditions: { desc: useConditions.desc },
    }
  }

  function addClaim(
    { nickName, avatarUrl, userId, countryCode }: Person,
    claim: Pick<Claim, 'owner' | 'orderId' | 'worth'>,
  ) {
    all.push({
      ...claim,
      userId,
      nickName,
      avatarUrl,
      issueDate: writtenTime(countryCode, clock.now()).slice(0, 16),
      currencySign: currencyIn(countryCode, countries),
      issueAmount: feeIn(countryCode, claim.worth),
    })
  }

  /** Opens the next part of an order's red packet. After the last one, the owner gets as much as the luckiest friend. */
  function openPart(owner: number, orderId: string, person: Person) {
    const order = orders.insistOwn(owner, orderId, isMeal)
    insist(order.record.orderStatus !== CANCELLED, texts.cancelled)
    insist(hasRedPacket(order, clock.now()), texts.nothing)
    insist(of(owner, orderId).length < FRIENDS, texts.allOpened)

    // The amount looks random, but is the same every time.
    const { next } = randomFrom(`${orderId}/${of(owner, orderId).length}`)
    const worth = 0.5 + Math.round(next() * 45) / 10
    addClaim(person, { owner, orderId, worth })
    const claims = of(owner, orderId)
    if (claims.length === FRIENDS) {
      give(
        owner,
        { en: 'As lucky as your friends', zh: '好友手气最佳奖励' },
        Math.max(...claims.map((claim) => claim.worth)),
      )
      sockets.push(owner)
    }
    return worth
  }

  return {
    of,
    /** Gives a user a part of the red packet of somebody's order. */
    openOrder(userId: number, owner: number, orderId: string, countryCode: string) {
      insist(userId !== owner, texts.own)
      insist(!of(owner, orderId).some((claim) => claim.userId === userId), texts.openedBefore)
      insist(wallets.in(countryCode, userId), texts.elsewhere)
      return give(
        userId,
        { en: 'From a friend', zh: '好友分享红包' },
        openPart(owner, orderId, users.byId(userId)!.info),
      )
    },
    /** Gives an invited user a red packet, once. */
    openInvitation(userId: number, owner: number) {
      insist(users.byId(owner), texts.nobody)
      insist(userId !== owner, texts.own)
      insist(!all.some((claim) => !claim.orderId && claim.userId === userId), texts.openedBefore)
      insist(wallets.in('SG', userId), texts.elsewhere)
      addClaim(users.byId(userId)!.info, { owner, worth: WELCOME })
      return give(userId, { en: 'Welcome gift', zh: '福利红包' }, WELCOME)
    },
    /** Gives red packets to a user who has none. */
    welcome: (userId: number) =>
      wallets.of(userId).redPackets.length
        ? []
        : [give(userId, { en: 'Welcome', zh: '新人红包' }, 3), give(userId, { en: 'Come again', zh: '回头客红包' }, 2)],
    /** Lets a made-up friend open a part. */
    letFriendOpen(orderId: string) {
      const owner = orders.find(orderId)?.userId ?? 0
      const countryCode = users.byId(owner)?.info.countryCode ?? ''
      openPart(owner, orderId, { ...friendAfter(of(owner, orderId).length), countryCode })
    },
    /** The orders whose red packets can be opened now. */
    open: () =>
      orders.meals
        .filter((order) => hasRedPacket(order, clock.now()))
        .map(({ record, userId }) => ({
          orderTransactionId: record.orderTransactionId,
          nickName: users.byId(userId)!.info.nickName,
          opened: of(userId, record.orderTransactionId).length,
        })),
  }
}
