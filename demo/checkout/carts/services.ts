/*
 * Answers the app's questions about what can still be ordered, through three POST routes. Each
 * reads the sent lines and hands them with the world and the user to checkLines. The two stock
 * routes return the checked lines of one goods list, the mall's without the fields on delivery.
 * Validation goes through several carts and splits each by the isAvailable flag, so the kept lines
 * travel with fresh restaurant data and the others with a reason.
 */
import { Hono } from 'hono'
import type { AskedCart, InvalidLine, validateCarts, ValidCart } from '@/checkout/carts/services'
import type { CheckedLine, checkStock } from '@/checkout/order/services'
import type { checkGoodsStock } from '@/mall/checkout/services'
import { answer } from '../../server/answer.ts'
import { type Bilingual, inLanguage, type Language } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import { languageOf, type Sent, userIdOf } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { checkLines } from './check.ts'

type Checked = Bilingual<CheckedLine>

/**
 * A line counts as invalid only when the flag is exactly 'N'. One without the flag stays
 * available.
 */
const isInvalid = ({ isAvailable }: Checked) => isAvailable === 'N'

const invalidLine = ({ dishId, dishName, image, dishExtra, removeReason }: Checked): Bilingual<InvalidLine> => ({
  dishId,
  dishName,
  image,
  dishExtra,
  reason: removeReason,
})

/** A cart with the current state of its restaurant. */
function validCart(
  { catalogue }: World,
  cart: AskedCart,
  shopCart: Checked[],
  language: Language,
): Bilingual<ValidCart> {
  const { record } = catalogue.byId(Number(cart.restaurantId)) ?? {}
  // For a restaurant that the catalogue doesn't know, the cart keeps the details that were sent
  // and counts as in business.
  if (!record) return { ...cart, shopCart, inBusiness: 'Y' }
  // The order of the spreads matters: the checked lines and the restaurant's present values
  // replace what the cart brought along. The promotion is put into one language here, because it
  // leaves as JSON text.
  return {
    ...cart,
    shopCart,
    ...only(record, [
      'restaurantName',
      'businessMode',
      'supportTakeout',
      'inBusiness',
      'canEnjoyInRestaurant',
      'selfPickupLabel',
      'newYearDinnerDeliverySwitch',
    ]),
    promotion: record.promotion && JSON.stringify(inLanguage(record.promotion, language)),
  }
}

/** The mall answers nothing about how its goods reach the user. */
const withoutDelivery = ({ area, deliveryArea, deliveryType, mothersday, ...line }: Checked) => line as Checked

/** Checks what can still be ordered of a cart. */
export const cartServices = (world: World) =>
  new Hono()
    .post('/order/update/dishStock', async (c) => {
      const { goodsList } = await c.req.json<Sent<typeof checkStock>>()
      return answer<typeof checkStock>(c, {
        goodsList: checkLines(world, userIdOf(c, world), goodsList),
      })
    })
    .post('/order/update/goodsStock', async (c) => {
      const { goodsList } = await c.req.json<Sent<typeof checkGoodsStock>>()
      const checked = checkLines(world, userIdOf(c, world), goodsList)
      return answer<typeof checkGoodsStock>(c, { goodsList: checked.map(withoutDelivery) })
    })
    .post('/shopcart/validate', async (c) => {
      const carts = (await c.req.json<Sent<typeof validateCarts>>()).map((cart) => {
        const lines = checkLines(world, userIdOf(c, world), cart.shopCart)
        // Of three lines with one marked 'N', two go to valid and one to invalid, so such a cart
        // appears in both lists below. An empty cart appears in neither.
        return { cart, valid: lines.filter((line) => !isInvalid(line)), invalid: lines.filter(isInvalid) }
      })
      return answer<typeof validateCarts>(c, {
        availableList: carts
          .filter(({ valid }) => valid.length)
          .map(({ cart, valid }) => validCart(world, cart, valid, languageOf(c))),
        unAvailableList: carts
          .filter(({ invalid }) => invalid.length)
          .map(({ invalid }) => ({ shopCart: invalid.map(invalidLine) })),
      })
    })
