import type { CatalogueDish } from '../../world/catalogue/menu.ts'

/** Which dishes each user likes. */
export function createLikes() {
  const likes = new Map<number, Set<number>>()
  const of = (dishId: number) => likes.get(dishId) ?? new Set<number>()

  function set(userId: number, dishId: number, isLiked: boolean) {
    const users = of(dishId)
    if (isLiked) users.add(userId)
    else users.delete(userId)
    likes.set(dishId, users)
  }

  /** A dish with the number of its likes, and whether this user likes it. */
  function shownTo<Shown extends CatalogueDish>(userId: number, dish: Shown): Shown {
    const users = of(dish.dishId)
    return {
      ...dish,
      favoriteScore: (dish.favoriteScore ?? 0) + users.size,
      userFavoriteCount: users.has(userId) ? 1 : 0,
    }
  }
  return { set, shownTo }
}
