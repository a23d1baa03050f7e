import { open } from '@/kit/pages'
import { localized } from '@/locale'
import { storefrontPage } from '@/restaurant/routes'
import { mallShopPage } from '../routes'
import type { MallCard } from './services'

/** Opens the shop or the restaurant of a card. A live room is in the chat app, so here its shop opens. */
export function openCard(card: MallCard) {
  const { dishId, restaurantId, shopId } = card
  if (shopId) void open(mallShopPage, { id: shopId, name: localized(card, 'shopName') })
  else if (restaurantId) void open(storefrontPage, { id: restaurantId, dishId })
}
