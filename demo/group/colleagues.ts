/*
 * Supplies made-up members for group orders and makes their choices. `nextColleagues` finds or
 * creates their users, marked by an account prefix that `isColleague` looks for later. `choiceOf`
 * picks dishes with random numbers seeded by user and group, and `cartLine` gives them the form in
 * which a member's own lines are kept.
 */
import type { SentLine } from '../checkout/lines.ts'
import { lineOf } from '../orders/made/lineOf.ts'
import { bestSellers, type CatalogueDish, dishesOn, isForGroups } from '../world/catalogue/menu.ts'
import { randomFrom } from '../world/pictures/random.ts'
import type { World } from '../world/world.ts'
import type { Choice, Group } from './groups.ts'

/** Made-up people, who join group orders and choose by themselves. */
const names = [
  'Kai',
  'Grace',
  'Jia Yi',
  'Ah Seng',
  'Priya',
  '小林',
  'Hafiz',
  'Mei Qi',
  'Old Wang',
  'Nurul',
  'Zhi Hao',
  'Vera',
  'Suresh',
  '阿敏',
  'Boon',
  'Hana',
  'Thomas',
  'Aisyah',
  'Yun',
  'Kelvin',
  'Lily from Accounts',
  'Omar',
  'Pei Shan',
  'Jun',
  '大刘',
  'Ravi',
  'Siti',
  'Duc',
  'Ying',
  'Captain Lim',
]

const remarks = ['No chilli, please', '多给一双筷子', 'Less ice', '', '', '', '']

/**
 * With an empty name this gives the bare prefix, which `isColleague` compares with.
 */
const accountOf = (name: string) => `colleague:${name}`

/** The first colleagues who aren't in a group yet. */
export function nextColleagues({ users }: World, count: number, { members = [] }: Partial<Group> = {}) {
  // The first call adds everybody on the list, whatever the count. Later calls find them by
  // account, so they keep their ids.
  const everybody = names.map(
    (nickName) =>
      users.byAccount([accountOf(nickName)])
      ?? users.add(
        { nickName, avatarUrl: `/pictures/avatar/${encodeURIComponent(nickName)}`, isNewUser: false },
        { accounts: [accountOf(nickName)] },
      ),
  )
  // Gives fewer than `count` once most colleagues are in the group.
  return everybody
    .map(({ info }) => info.userId)
    .filter((id) => members.every(({ userId }) => userId !== id))
    .slice(0, count)
}

/**
 * The user has to exist, or reading the accounts throws.
 */
export const isColleague = ({ users }: World, userId: number) =>
  users.byId(userId)!.accounts.some((account) => account.startsWith(accountOf('')))

/** Dishes whose options a colleague understands: they take the first of each kind. */
const isSimple = ({ goodsStock, items = [], type }: CatalogueDish) =>
  goodsStock !== 0
  && !type
  && items.every(({ maxNumber, minNumber, mustSelectNumber }) => !maxNumber && !minNumber && !mustSelectNumber)

function cartLine(
  world: World,
  userId: number,
  { detailList = [], dishId, items = [], restaurantId }: CatalogueDish,
): SentLine {
  // Takes the first size, if there are sizes, and the first option of each kind, so no kind may be
  // empty.
  const names = [detailList[0]?.detailName, ...items.map(({ itemList }) => itemList[0]!.itemName)]
  const as = names.flatMap((name) => name?.en ?? [])
  const { dish, price, sent } = lineOf(world, userId, [restaurantId, dishId, 1, { as }])
  return {
    ...sent,
    image: dish.dishThumbs ?? dish.dishImgs,
    dishPrice: price,
    payAmount: price,
    totalAmount: price.toFixed(2),
    havePriceDishItems: sent.dishItems.filter(({ itemPrice }) => itemPrice),
    noPriceDishItems: sent.dishItems.filter(({ itemPrice }) => !itemPrice),
  }
}

/** One or two popular dishes of a restaurant, with what every order there needs. */
export function choiceOf(world: World, { orderTransactionId, restaurants }: Group, userId: number): Choice {
  // The same user in the same group gets the same choice each time.
  const { pick } = randomFrom(`${userId} in ${orderTransactionId}`)
  const { menu, record } = pick(restaurants.slice(0, 3))
  const dishes = dishesOn(menu)
  const liked = bestSellers(
    dishes.filter((dish) => isForGroups(dish) && isSimple(dish)),
    12,
  )
  const needed = dishes.filter(({ dishId }) => record.mandatoryDishs?.includes(dishId))
  // Both picks can hit the same dish, or one that is needed anyway. The set then keeps it once.
  return {
    lines: [...new Set([...needed, pick(liked), pick(liked)])].map((dish) => cartLine(world, userId, dish)),
    orderRemark: pick(remarks),
    driverRemark: '',
  }
}
