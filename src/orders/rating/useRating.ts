import { computed, reactive } from 'vue'
import { getOrder, RATED } from '@/app/orders'
import { asker } from '@/app/services/asker'
import { uploader } from '@/app/services/upload'
import { useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { usePhotos } from '@/components/photos/usePhotos'
import { showToast } from '@/kit/dialogs'
import { back, usePage } from '@/kit/pages'
import { t, type MessageKey } from '@/locale'
import { rateOrderPage } from '../routes'
import { rateOrder, type OrderComment, type OrderToRate, type RestaurantToRate } from './services'

const upload = uploader({ base: 'hostName', path: 'vavavuredirer/wxapi/comment/img/upload' })

type Aspect = 'overall' | 'packaging' | 'taste'
const missing: Record<Aspect, MessageKey> = {
  overall: 'rating.rateMeal',
  packaging: 'rating.ratePackaging',
  taste: 'rating.rateTaste',
}

/** The opinion of one restaurant. */
function useRestaurant(restaurant: RestaurantToRate) {
  const scores = reactive<Record<Aspect, number>>({ overall: 0, packaging: 0, taste: 0 })
  return {
    restaurant,
    scores,
    words: reactive({ text: '' }),
    photos: usePhotos({ max: 3, maxBytes: 4_194_304, stored: restaurant.commPicList ?? [], upload }),
    rate(aspect: Aspect, score: number) {
      // Who is delighted needn't say so three times.
      if (aspect === 'overall' && score === 5 && !scores.overall) Object.assign(scores, { packaging: 5, taste: 5 })
      scores[aspect] = score
    },
  }
}

export type RestaurantOpinion = ReturnType<typeof useRestaurant>

/** What the user thinks of an order: its rider, where it had one, its restaurants and their dishes. */
export function useRating(order: OrderToRate, hasRider: boolean) {
  const { orderDishLists, orderRestaurantList } = order
  const {
    query: { orderTransactionId },
    isOnTop,
  } = usePage(rateOrderPage)
  const { once, refuse, sending } = useForm()

  const rider = reactive({ score: 0, text: '' })
  const restaurants = orderRestaurantList.filter(({ restaurantId }) => restaurantId).map(useRestaurant)
  /** Each once, in however many ways it was ordered. */
  const dishes = [...new Map(orderDishLists?.map((dish) => [dish.dishId, dish])).values()]
  const praised = reactive(new Set<number>())

  function findMissing(): [field: string, why: MessageKey] | undefined {
    if (hasRider && !rider.score) return ['rider', 'rating.rateRider']
    for (const { restaurant, scores } of restaurants) {
      const aspect = (['overall', 'packaging', 'taste'] as const).find((aspect) => !scores[aspect])
      if (aspect) return [`${aspect}-${restaurant.restaurantId}`, missing[aspect]]
    }
  }

  function commentList(): OrderComment[] {
    const { restaurantId, restaurantName, imgBrand } = orderRestaurantList[0]!
    return [
      {
        commentType: 'rider',
        commentScore: rider.score,
        commentText: rider.text,
        restaurantId,
        restaurantName,
        imgBrand,
        commentImgList: [],
      },
      ...restaurants.map(({ photos, restaurant, scores, words }): OrderComment => ({
        commentType: 'restaurant',
        commentScore: scores.overall,
        packagingScore: scores.packaging,
        tasteScore: scores.taste,
        commentText: words.text,
        restaurantId: restaurant.restaurantId,
        restaurantName: restaurant.restaurantName,
        imgBrand: restaurant.imgBrand,
        commentImgList: (restaurant.commPicList ?? []).map((url) => ({ url })),
        commPicList: photos.paths.value,
        commentDishs: dishes
          .filter(({ dishId, restaurantId }) => praised.has(dishId) && restaurantId === restaurant.restaurantId)
          .map(({ dishId, dishName, restaurantId }) => ({ dishId, dishName, restaurantId, praised: 1 })),
      })),
    ]
  }

  async function isRatedByNow() {
    const now = await getOrder({ orderTransactionId, ...asker() })
    return now.ok && now.data.orderStatus === RATED
  }

  const submit = once(async () => {
    const gap = findMissing()
    if (gap) return refuse(...gap)
    const { userId, userInfo } = useSession()
    const [initial = ''] = userInfo?.nickName ?? ''
    const reply = await rateOrder({
      orderTransactionId,
      userId,
      avatarUrl: userInfo?.avatarUrl ?? '',
      nickName: `${initial}***`,
      commentList: commentList(),
    })
    // It may have arrived all the same, or the order was rated in another window.
    const isRated = reply.ok || (await isRatedByNow())
    const refusal = !reply.ok && reply.reason === 'refused' && reply.message
    showToast(refusal || t(isRated ? 'tips.commitSuccess' : 'tips.commitFailed'))
    if (isRated && isOnTop()) await back()
  })

  return {
    rider,
    restaurants,
    dishes,
    praised,
    isUploading: computed(() => restaurants.some(({ photos }) => photos.isUploading.value)),
    sending,
    submit,
  }
}
