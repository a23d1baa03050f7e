/** Each user's favourite restaurants, the newest first. */
export function createFavourites() {
  const favourites = new Map<number, number[]>()
  const of = (userId: number) => favourites.get(userId) ?? []

  function set(userId: number, restaurantId: number, isFavourite: boolean) {
    // Taken out first in either case, so a repeated favourite moves to the front instead of
    // appearing twice: adding 3 to [7, 3] gives [3, 7].
    const others = of(userId).filter((id) => id !== restaurantId)
    favourites.set(userId, isFavourite ? [restaurantId, ...others] : others)
  }
  return { of, set }
}
