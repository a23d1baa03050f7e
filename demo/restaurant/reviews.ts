/*
 * Keeps the reviews that users write and mixes them with invented ones, which fill a restaurant up
 * to its review count. Invented reviews are not stored: they are made again at each call from a
 * seed, so they stay the same while their dates move along with the clock. Ratings come from the
 * record's own rating and the written scores, not from the scores of the invented reviews.
 */
import type { RestaurantRating, RestaurantReview } from '@/restaurant/services'
import { bothOf, type Text, type WithTexts } from '../server/language.ts'
import { dishesOn } from '../world/catalogue/menu.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'
import { DAY } from '../world/clock.ts'
import { randomFrom } from '../world/pictures/random.ts'

/**
 * pick depends on the length of a list, so a guest added here, or a text added below, can change
 * existing invented reviews.
 */
const guests = [
  'Hui Min',
  'Ravi',
  'Ngọc',
  '阿哲',
  'Farah',
  '小满',
  'Joel',
  'Priya',
  '陈先生',
  'Wei Jie',
  'Siti',
  '豆豆妈',
  'Marcus',
  'Mai Anh',
]

/** Texts with the scores that fit them. */
const words: [score: number, text: string][] = [
  [5, 'Still hot when it came, and the portion fed two of us.'],
  [5, '味道很正，和老家的一样，已经回购第三次了。'],
  [5, ''],
  [5, 'My parents are hard to please. They asked for seconds.'],
  [4, '分量足，包装严实，一滴没漏。下次少放点盐就完美了。'],
  [4, 'Good value for lunch. The rider found our gate without calling.'],
  [5, 'Món ngon, giao nhanh, nước chấm rất vừa miệng.'],
  [4, '比预计早到十分钟，面还没坨，好评。'],
  [3, 'Tasty, but the vegetables had gone soft on the way.'],
  [5, '夜里加班的救星！汤是单独装的，很贴心。'],
  [5, 'Ordered for the whole office. Silence for ten minutes, then applause.'],
  [4, ''],
  [2, '等了一个多小时，菜是好吃的，就是凉了。'],
  [5, 'The sauce alone is worth the order. I kept the jar.'],
]

/**
 * Scores without an entry, such as 5, get no reply.
 */
const replies: Record<number, Text> = {
  2: {
    en: 'We are sorry. The kitchen was short of one wok that evening; please write to us.',
    zh: '非常抱歉，当晚出餐慢了，请联系我们。',
  },
  3: { en: 'Thank you, we now pack the vegetables apart.', zh: '谢谢提醒，蔬菜以后单独装。' },
  4: { en: 'Thank you! See you soon.', zh: '谢谢支持，欢迎再来！' },
}

/** A review with the names of dishes. Its words are the user's. */
type Review = WithTexts<RestaurantReview, 'dishName' | 'restaurantReply', string | Text>

/** A review that a user wrote after a meal. */
interface WrittenReview {
  review: Review
  /**
   * Kept beside the review because ratingOf averages the three scores separately.
   */
  scores: Record<keyof RestaurantRating, number>
}

/** The reviews of users, by restaurant, the newest first. */
export function createReviews() {
  const written = new Map<number, WrittenReview[]>()
  const of = (restaurantId: number) => written.get(restaurantId) ?? []
  return {
    of,
    // Makes a new list instead of changing the old one, so a list obtained earlier from of doesn't
    // grow.
    add: (restaurantId: number, review: WrittenReview) => written.set(restaurantId, [review, ...of(restaurantId)]),
  }
}

export function ratingOf(
  { record: { rating = 0 }, reviewCount }: CatalogueRestaurant,
  written: WrittenReview[],
): RestaurantRating {
  const count = reviewCount + written.length
  // Counts the initial score once per invented review, then adds the written ones. With a rating
  // of 4.6, nine reviews and one written 3, it is (41.4 + 3) / 10, which gives "4.4". Without any
  // reviews count is 0 and is returned as the number 0, which avoids dividing by zero.
  const mean = (initial: number, name: keyof RestaurantRating) =>
    count && (written.reduce((sum, { scores }) => sum + scores[name], initial * reviewCount) / count).toFixed(1)
  return {
    rating: mean(rating, 'rating'),
    tasteScore: mean(Math.min(5, rating + 0.1), 'tasteScore'),
    packagingScore: mean(rating - 0.2, 'packagingScore'),
  }
}

/** All reviews of a restaurant, the newest first. */
export function reviewsOf({ record, menu, reviewCount }: CatalogueRestaurant, written: WrittenReview[], now: number) {
  const dishes = dishesOn(menu.slice(0, 3))
  const initial = Array.from({ length: reviewCount }, (_, i): Review => {
    // The index is part of the seed, so a higher review count adds older reviews and leaves the
    // first ones as they were.
    const { pick, next } = randomFrom(`${i} ${bothOf(record.restaurantName)}`)
    const nickName = pick(guests)
    const [commentScore, commentText] = pick(words)
    // One to three dishes, possibly the same one twice; the Set below names it once.
    const eaten = Array.from({ length: 1 + Math.floor(next() * 3) }, () => pick(dishes))
    // Each review is 1.7 days older than the last plus less than one day of chance, so the order
    // can't flip: index 0 is today, 1 is one or two days ago, 2 three or four.
    return {
      avatarUrl: `/pictures/avatar/${encodeURIComponent(nickName)}`,
      nickName,
      commentDate: new Date(now - Math.floor(i * 1.7 + next()) * DAY).toISOString().slice(0, 10),
      commentScore,
      commentText,
      commPicList: commentText && next() < 0.4 ? eaten.map(({ dishImgs }) => dishImgs.replace('dish/', 'photo/')) : [],
      commentDishs: commentScore > 3 ? [...new Set(eaten)].map(({ dishName }) => ({ dishName })) : [],
      restaurantReply: replies[commentScore] && next() < 0.7 ? [replies[commentScore]] : [],
    }
  })
  // Written reviews come first whatever their dates.
  return [...written.map(({ review }) => review), ...initial]
}
