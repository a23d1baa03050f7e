import { shallowReactive } from 'vue'
import { useSession } from '@/app/session'
import type { Dish } from '@/restaurant/services'
import { likeDish } from '../services'

type Liked = Pick<Dish, 'dishId' | 'userFavoriteCount' | 'favoriteScore'>

/** How much a dish is liked, for a screen that follows the changes. */
export const likesOf = (dish: Liked) => shallowReactive(dish)

/** Likes a dish, or takes that back. It shows at once, and is undone where the service doesn't learn of it. */
export async function toggleLike(dish: Liked) {
  const likes = likesOf(dish)
  const count = (score: number) => {
    likes.userFavoriteCount = (likes.userFavoriteCount ?? 0) + score
    likes.favoriteScore = (likes.favoriteScore ?? 0) + score
  }
  const score = likes.userFavoriteCount ? -1 : 1
  count(score)
  const reply = await likeDish({ userId: useSession().userId, dishId: dish.dishId, favoriteScore: score })
  if (!reply.ok) count(-score)
}
