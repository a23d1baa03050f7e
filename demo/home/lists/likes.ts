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
  return { of, set }
}
