import { computed, shallowReactive } from 'vue'
import { toggle } from '@/app/services/toggle'
import { useSession } from '@/app/session'
import type { Dish } from '@/restaurant/services'
import { likeDish } from './services'

type Liked = Pick<Dish, 'dishId' | 'userFavoriteCount' | 'favoriteScore'>

/** The likes of a dish, as reactive state. */
export const likesOf = (dish: Liked) => shallowReactive(dish)

/** Likes a dish, or removes the like. */
export function toggleLike(dish: Liked) {
  const likes = likesOf(dish)
  const isLiked = computed({
    get: () => Boolean(likes.userFavoriteCount),
    set(isLiked) {
      if (isLiked === Boolean(likes.userFavoriteCount)) return
      likes.userFavoriteCount = Number(isLiked)
      likes.favoriteScore = (likes.favoriteScore ?? 0) + (isLiked ? 1 : -1)
    },
  })
  return toggle(
    isLiked,
    async (isLiked) => {
      const { ok } = await likeDish(
        { userId: useSession().userId, dishId: dish.dishId, favoriteScore: isLiked ? 1 : -1 },
        { otherwise: 'tips.requestFailed' },
      )
      return ok
    },
    likes,
  )
}
