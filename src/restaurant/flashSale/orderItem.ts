import { usePlace } from '@/app/place'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { isMallShop } from '@/app/shops'
import { now } from '@/app/time/now'
import { showToast } from '@/kit/dialogs'
import { open, type Page } from '@/kit/pages'
import { t } from '@/locale'
import { mallShopPage } from '@/mall/routes'
import { storefrontPage } from '../routes'
import { itemState } from './itemState'
import { getBoughtItem, type BoughtItem } from './services'

/** `open`, or `replace` for a page that is done. */
type Show = <Takes extends object, State>(page: Page<Takes, void, State>, query: Takes) => Promise<unknown>

/** Opens the shop of something that was bought in a flash sale, which puts it into the cart. */
export function orderItem(item: BoughtItem, show: Show = open) {
  const { id: seckillOrderId, shopId: id } = item
  const bought = { id, seckill: 'Y', seckItem: JSON.stringify(item) } as const
  return isMallShop(id) ? show(mallShopPage, { ...bought, seckillOrderId }) : show(storefrontPage, bought)
}

/** Finds what was bought with an order in a flash sale, and opens its shop. */
export async function orderBoughtItem(transId: string, show: Show = open) {
  const question = { transId, ...localeAndPlatform() }
  const reply = await getBoughtItem(question, { loading: 'common.waiting', otherwise: 'common.loadFailed' })
  if (!reply.ok) return
  const item = reply.data
  // Right after the payment, the services may not know it yet.
  if (!item) return void showToast(t('common.loadFailed'), { icon: 'error' })
  const state = itemState(item, now(), usePlace().countryCode)
  if (state === 'usable') return orderItem(item, show)
  showToast(t(state === 'used' ? 'extra.used' : 'seckill.outdate'), { duration: 3000 })
}
