import type { HotGoods } from '@/home/services'
import { goodsOf } from '../../mall/records.ts'
import type { Bilingual } from '../../server/language.ts'
import { dishesOn } from '../../world/catalogue/menu.ts'
import { rounds } from '../../world/catalogue/rounds.ts'
import type { World } from '../../world/world.ts'

/** How many goods of each shop are shown. */
const OF_EACH = 3

/** The first goods of each shop of a country's mall. The shops take turns. */
export function hotGoodsIn({ catalogue }: World, countryCode: string): Bilingual<HotGoods>[] {
  const shops = catalogue.mall.filter(({ record }) => record.countryCode === countryCode)
  const best = shops.map(({ menu, record: { restaurantName: shopName } }) =>
    dishesOn(menu)
      .slice(0, OF_EACH)
      .map((goods) => ({ ...goodsOf(goods), shopName })),
  )
  return rounds(best).flat()
}
