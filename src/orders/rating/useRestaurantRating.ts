/*
 * Keeps what a user enters for one restaurant and turns it into the comment that is sent. The form
 * changes scores through `rate`, `findMissing` names the first score still at 0, and `toComment`
 * is called once nothing is missing. Photos are uploaded separately, so the comment only carries
 * their paths.
 */
import { reactive, ref } from 'vue'
import { uploader } from '@/app/services/upload'
import { usePhotos } from '@/components/photos/usePhotos'
import type { MessageKey } from '@/locale'
import type { OrderComment, RecommendedDish, RestaurantToRate } from './services'

const upload = uploader({ base: 'hostName', path: 'vavavuredirer/wxapi/comment/img/upload' })

/**
 * The order matters: `findMissing` asks for stars in this sequence.
 */
const aspects = ['overall', 'packaging', 'taste'] as const
type Aspect = (typeof aspects)[number]

const askForStars: Record<Aspect, MessageKey> = {
  overall: 'rating.rateMeal',
  packaging: 'rating.ratePackaging',
  taste: 'rating.rateTaste',
}

/** A field without stars, with the text that asks for them. */
export type MissingStars = [field: string, text: MessageKey]

/** The stars, comment and photos that a user gives one restaurant of an order. */
export function useRestaurantRating(restaurant: RestaurantToRate) {
  const { commPicList = [], imgBrand, restaurantId, restaurantName } = restaurant
  const scores = reactive<Record<Aspect, number>>({ overall: 0, packaging: 0, taste: 0 })
  const comment = ref('')
  // At most three photos of up to 4 MiB each (4 × 1024 × 1024 bytes), starting from those of an
  // earlier rating.
  const photos = usePhotos({ max: 3, maxBytes: 4_194_304, stored: commPicList, upload })

  // The filling in happens only while there is no overall score yet. Going from 3 to 5 leaves the
  // other two as they are, so a later change of mind doesn't overwrite them.
  function rate(aspect: Aspect, score: number) {
    // Five stars overall fill in the others.
    if (aspect === 'overall' && score === 5 && !scores.overall) Object.assign(scores, { packaging: 5, taste: 5 })
    scores[aspect] = score
  }

  // The field's name contains the restaurant's id, as in `packaging-101`, to tell apart the same
  // aspect of several restaurants.
  function findMissing(): MissingStars | undefined {
    const aspect = aspects.find((aspect) => !scores[aspect])
    return aspect && [`${aspect}-${restaurantId}`, askForStars[aspect]]
  }

  // Takes the recommended dishes of the whole order and keeps those of this restaurant.
  // `commentImgList` repeats the photos as they were loaded, while `commPicList` has the paths as
  // they are at the time of the call.
  const toComment = (recommended: RecommendedDish[]): OrderComment => ({
    commentType: 'restaurant',
    commentScore: scores.overall,
    packagingScore: scores.packaging,
    tasteScore: scores.taste,
    commentText: comment.value,
    restaurantId,
    restaurantName,
    imgBrand,
    commentImgList: commPicList.map((url) => ({ url })),
    commPicList: photos.paths.value,
    commentDishs: recommended.filter((dish) => dish.restaurantId === restaurantId),
  })

  return { restaurant, scores, comment, photos, rate, findMissing, toComment }
}

export type RestaurantRating = ReturnType<typeof useRestaurantRating>
