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
  'Dumplings 饺子',
  'Hotpot 火锅',
  'Milk tea 奶茶',
  'Noodles 面',
  'Chicken rice 鸡饭',
  'Grilled fish 烤鱼',
  'Congee 粥',
  'Prawns 虾',
  'Tofu 豆腐',
  'Dim sum 点心',
]
