import type { OrderDish } from '@/app/orders'
import { orderedAgain } from '@/restaurant/again/orderedAgain'
import { goodsLine } from '../goods/goodsLine'
import type { MallGoods } from '../services'

/** The specification of an earlier order. Nothing if the goods have others today. */
const specAgain = ({ goodsSpecsList }: MallGoods, { dishDetailId, dishExtra }: OrderDish) =>
  goodsSpecsList.find(({ specId }) => specId === Number(dishDetailId))
  ?? goodsSpecsList.find(({ specName }) => specName === dishExtra)

/** What can be ordered today of the goods of an earlier order. `today` has those that are still sold. */
export const goodsAgain = (
  ordered: OrderDish[],
  today: MallGoods[],
  { shopName, countryOf }: { shopName: string; countryOf: (goods: MallGoods) => string },
) =>
  orderedAgain(ordered, (line) => {
    const goods = today.find(({ goodsId }) => goodsId === Number(line.dishId))
    const spec = goods && specAgain(goods, line)
    if (!goods || (goods.goodsSpecsList.length && !spec)) return
    return goodsLine(goods, { spec, shopName, deliveryArea: countryOf(goods) })
  })
