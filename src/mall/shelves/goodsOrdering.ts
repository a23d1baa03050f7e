import { inject, provide, type InjectionKey, type Ref } from 'vue'
import type { Refusal } from '@/app/refusal'
import { open, type Page } from '@/kit/pages'
import type { MallCart } from '../cart/useMallCart'
import { goodsLine, needsSpec } from '../goods/goodsLine'
import type { GoodsQuery } from '../routes'
import type { MallGoods } from '../services'

/** What all goods in the lists of a shop need. */
interface Ordering {
  /** Why the shop takes no orders, if so. */
  closed: Readonly<Ref<Refusal | undefined>>
  currency: Readonly<Ref<string>>
  show: (goods: MallGoods) => void
  order: (goods: MallGoods) => void
}

const key: InjectionKey<Ordering> = Symbol('ordering goods')
/** For goods on any shelf. The `ShopFrame` around them provides it. */
export const useGoodsOrdering = () => inject(key)!

/** Lets all goods in the lists of a page be opened, and ordered at once unless there is something to choose. */
export function provideGoodsOrdering(
  { addGoods, closed, countryOf, currency, refuseIfClosed, shop }: MallCart,
  goodsPage: Page<GoodsQuery>,
) {
  const show = ({ goodsId: id, categoryId }: MallGoods) => void open(goodsPage, { id, categoryId })

  function order(goods: MallGoods) {
    if (refuseIfClosed()) return
    if (needsSpec(goods)) return show(goods)
    void addGoods(goodsLine(goods, { shopName: shop.value.shopName, deliveryArea: countryOf(goods) }))
  }
  provide(key, { closed, currency, show, order })
}
