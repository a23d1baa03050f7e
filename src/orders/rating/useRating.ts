/*
 * Holds the state of the rating form for one order and sends it. Each restaurant has its own state
 * from `useRestaurantRating`, while the rider and the recommended dishes are kept here. On submit,
 * missing stars are looked for first, then photos that aren't ready, and only then is everything
 * gathered into one request. If that fails, the order's current status decides whether the rating
 * counts as sent.
 */
import { computed, reactive } from 'vue'
import { getOrder, RATED } from '@/app/orders'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { back, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { rateOrderPage } from '../routes'
import { rateOrder, type OrderComment, type OrderToRate, type RecommendedDish } from './services'
import { useRestaurantRating, type MissingStars } from './useRestaurantRating'

/** The user's rating of an order: its rider, if it had one, its restaurants and their dishes. */
export function useRating({ orderDishLists, orderRestaurantList }: OrderToRate, hasRider: boolean) {
  const {
    query: { orderTransactionId },
    isOnTop,
  } = usePage(rateOrderPage)
  const { once, refuse, sending } = useForm()

  const rider = reactive({ score: 0, comment: '' })
  // Entries without an id get no form and no comment of their own.
  const restaurants = orderRestaurantList.filter(({ restaurantId }) => restaurantId).map(useRestaurantRating)
  /** A dish that was ordered in several ways stands here once. */
  const dishes = [...new Map(orderDishLists.map((dish) => [dish.dishId, dish])).values()]
  // Holds ids rather than dishes, as `dishes` has one entry for each id. `commentList` turns them
  // back into dishes.
  const recommendedIds = reactive(new Set<number>())

  // Goes from top to bottom and stops at the first gap, so the user is asked for one thing at a
  // time. Undefined means that nothing is missing.
  function findMissing(): MissingStars | undefined {
    if (hasRider && !rider.score) return ['rider', 'rating.rateRider']
    for (const restaurant of restaurants) {
      const missing = restaurant.findMissing()
      if (missing) return missing
    }
  }

  function commentList(): OrderComment[] {
    // The rider's entry borrows the data of the first restaurant, so the list must not be empty.
    const { restaurantId, restaurantName, imgBrand } = orderRestaurantList[0]!
    const recommended = dishes
      .filter(({ dishId }) => recommendedIds.has(dishId))
      .map(({ dishId, dishName, restaurantId }): RecommendedDish => ({ dishId, dishName, restaurantId, praised: 1 }))
    return [
      {
        commentType: 'rider',
        commentScore: rider.score,
        commentText: rider.comment,
        restaurantId,
        restaurantName,
        imgBrand,
        commentImgList: [],
      },
      ...restaurants.map(({ toComment }) => toComment(recommended)),
    ]
  }

  // If this request fails too, the order counts as not rated and the form stays open.
  async function isRatedByNow() {
    const latest = await getOrder({ orderTransactionId, ...localeAndPlatform() })
    return latest.ok && latest.data.orderStatus === RATED
  }

  const submit = once(async () => {
    const missing = findMissing()
    if (missing) return refuse(...missing)
    // One reason is enough: the first restaurant with an unready photo supplies the text of the
    // toast.
    const photosNotReady = restaurants.find(({ photos }) => photos.whyNotReady.value)?.photos.whyNotReady.value
    if (photosNotReady) return showToast(photosNotReady)
    const { userId, userInfo } = useSession()
    // Takes the first character of the name, so "Mia" is sent as "M***". Without a name only the
    // stars are left.
    const [initial = ''] = userInfo?.nickName ?? ''
    const reply = await rateOrder({
      orderTransactionId,
      userId,
      avatarUrl: userInfo?.avatarUrl ?? '',
      nickName: `${initial}***`,
      commentList: commentList(),
    })
    // The answer may have got lost, or the order was rated in another window.
    const isRated = reply.ok || (await isRatedByNow())
    // A refusal with a message is shown even if the order turns out to be rated, so a second
    // rating isn't reported as a success.
    const refusal = reply.reason === 'refused' && reply.message
    showToast(refusal || t(isRated ? 'tips.commitSuccess' : 'tips.commitFailed'))
    // The user may have left the page during the requests, and `back` would then close a different
    // one.
    if (isRated && isOnTop()) await back()
  })

  return {
    rider,
    restaurants,
    dishes,
    recommendedIds,
    isUploading: computed(() => restaurants.some(({ photos }) => photos.isUploading.value)),
    sending,
    submit,
  }
}
