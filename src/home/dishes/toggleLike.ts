import { shallowReactive } from 'vue'
import { useSession } from '@/app/session'
import type { Dish } from '@/restaurant/services'
import { likeDish } from '../services'

type Liked = Pick<Dish, 'dishId' | 'userFavoriteCount' | 'favoriteScore'>

/** How much a dish is liked, for a screen that follows the changes. */
export const likesOf = (dish: Liked) => shallowReactive(dish)

function show(likes: Liked, isLiked: boolean) {
  if (isLiked === Boolean(likes.userFavoriteCount)) return
  likes.userFavoriteCount = Number(isLiked)
  likes.favoriteScore = (likes.favoriteScore ?? 0) + (isLiked ? 1 : -1)
}

/** The dishes of which the service is being told. */
const telling = new WeakSet<Liked>()

/**
 * Likes a dish, or takes that back. It shows at once, and is undone where the service doesn't learn of it. The service hears
 * of one change after the other, so that the last one holds.
 */
export async function toggleLike(dish: Liked) {
  const likes = likesOf(dish)
  let known = Boolean(likes.userFavoriteCount)
  show(likes, !known)
  if (telling.has(likes)) return
  telling.add(likes)
  while (known !== Boolean(likes.userFavoriteCount)) {
    const { ok } = await likeDish({
      userId: useSession().userId, dishId: dish.dishId, favoriteScore: known ? -1 : 1,
    })
    if (ok) known = !known
    else show(likes, known)
  }
  telling.delete(likes)
}
