const REMEMBERED = 10

/** The words that each user has searched for, in the city and in each restaurant, the newest first. */
export function createSearchWords() {
  const words = new Map<string, string[]>()
  const of = (userId: number, restaurantId = 0) => words.get(`${userId}/${restaurantId}`) ?? []

  function remember(word: string, userId: number, restaurantId = 0) {
    const others = of(userId, restaurantId).filter((other) => other.toLowerCase() !== word.toLowerCase())
    words.set(`${userId}/${restaurantId}`, [word, ...others].slice(0, REMEMBERED))
  }
  return { of, remember }
}

/** Popular words to search for. */
export const hotWords = [
  { en: 'Dumplings', zh: '饺子' },
  { en: 'Hotpot', zh: '火锅' },
  { en: 'Milk tea', zh: '奶茶' },
  { en: 'Noodles', zh: '面' },
  { en: 'Chicken rice', zh: '鸡饭' },
  { en: 'Grilled fish', zh: '烤鱼' },
  { en: 'Congee', zh: '粥' },
  { en: 'Prawns', zh: '虾' },
  { en: 'Tofu', zh: '豆腐' },
  { en: 'Dim sum', zh: '点心' },
]
