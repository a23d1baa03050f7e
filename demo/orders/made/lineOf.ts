/*
 * Builds an order line from a short wish, as if the app had sent it. The dish, its size and its
 * options are looked up on the restaurant's menu by English name, put together in the form the app
 * sends, and passed to readLine. When readLine gives nothing, the line is made from the sent
 * fields themselves.
 */
import { type Line, readLine, type SentLine } from '../../checkout/lines.ts'
import { joinTexts, type Text } from '../../server/language.ts'
import type { CatalogueDish } from '../../world/catalogue/menu.ts'
import { everyDishOf } from '../../world/catalogue/restaurant.ts'
import type { World } from '../../world/world.ts'

/** A dish for an order: its restaurant, its id or English name, and how many. */
export type Wish = [
  restaurantId: number,
  dish: number | string,
  count?: number,
  more?: Partial<SentLine> & {
    /** Its size and options, by their English names. */
    as?: string[]
  },
]

/** The line of an order. A dish that isn't on the menu needs its fields in `more`. */
export function lineOf(world: World, userId: number, [restaurantId, dish, dishCount = 1, more = {}]: Wish): Line {
  const restaurant = world.catalogue.byId(restaurantId)!
  const { restaurantName } = restaurant.record
  // A dish that isn't found leaves these fields undefined and the lists empty, so that `more` can
  // supply them below.
  const {
    dishId,
    dishName,
    detailList = [],
    items = [],
  } = everyDishOf(restaurant).find((one) => one.dishId === dish || one.dishName.en === dish) ?? {}
  // `as` is taken out here because it only guides the choice and isn't a field of a sent line.
  const { as = [], ...described } = more
  const isChosen = ({ en }: Text) => as.includes(en)

  // One size at most is used, the first that matches. Names in `as` that match nothing are passed
  // over silently.
  const size = detailList.find(({ detailName }) => isChosen(detailName))
  const dishItems = items.flatMap(({ itemList, itemType }) =>
    itemList
      .filter(({ itemName }) => isChosen(itemName))
      .map(({ itemId, itemName, itemPrice = 0 }) => ({
        itemId,
        itemName,
        itemPrice,
        itemType,
        itemCount: 1,
      })),
  )
  // The size comes before the options, whatever their order in `as`.
  const chosen: Text[] = [...(size ? [size.detailName] : []), ...dishItems.map(({ itemName }) => itemName)]
  // The fields from `more` are spread last, so they replace what the menu gave.
  const sent = {
    restaurantId,
    restaurantName,
    dishId,
    dishName,
    dishCount,
    specId: size?.specId ?? null,
    dishSpecs: size
      ? [
          {
            specId: size.specId,
            specName: size.detailName,
            specPrice: size.dishPrice,
            specCount: 1,
            dishId: dishId!,
            totalAmount: size.dishPrice,
          },
        ]
      : [],
    dishItems,
    type: restaurant.mall && 'goods',
    dishExtra: joinTexts(chosen, ', '),
    ...described,
  } as SentLine
  // The fallback takes its price from dishPrice, which the lookup never sets, so `more` has to
  // bring it.
  return (
    readLine(world, sent, userId) ?? {
      sent,
      dish: { ...sent, dishImgs: sent.image } as unknown as CatalogueDish,
      price: sent.dishPrice,
      stock: {},
    }
  )
}
