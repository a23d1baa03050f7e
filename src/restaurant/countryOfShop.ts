import { mapReply, type Reply } from '@/app/services/http'
import { isMallShop, type Restaurant } from '@/app/shops'
import { getShopInfo, getShopInfoMarket } from './services'

async function askCountry(shopId: number): Promise<Reply<string>> {
  const reply: Reply<Pick<Restaurant, 'countryCode'>> = isMallShop(shopId)
    ? await getShopInfoMarket({ shopId }, { inBackground: true })
    : await getShopInfo({ restaurantId: shopId }, { inBackground: true })
  return mapReply(reply, ({ countryCode }) => countryCode)
}

const asked = new Map<number, ReturnType<typeof askCountry>>()

/**
 * The country of a restaurant or a shop of the mall. It decides the currency of what is sold there, and the clocks that its
 * times are written for.
 */
export async function countryOfShop(shopId: number) {
  const answer = asked.get(shopId) ?? askCountry(shopId)
  asked.set(shopId, answer)
  const country = await answer
  if (!country.ok) asked.delete(shopId)
  return country
}
