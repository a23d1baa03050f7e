/*
 * Lays out the share poster as plain data: a board of 325 by 500 whose pieces each have a fixed
 * place. Nothing is drawn here. Backgrounds come first in the list and the texts and pictures that
 * lie over them later, so the order of the pieces matters. The texts are translated, and the
 * sharer's name read from the session, at the moment of the call.
 */
import { pictureAddress } from '@/app/services/hostConfig'
import { useSession } from '@/app/session'
import type { Board } from '@/app/share/drawPoster'
import type { Restaurant } from '@/app/shops'
import { t } from '@/locale'

const ink = '#231f17'
const soft = '#6f695e'

type Shown = Pick<Restaurant, 'restaurantName' | 'imgBrand'> & Partial<Restaurant>

/** A poster with the main facts of a restaurant, or of a shop, and the code that opens it. */
export function restaurantPoster(restaurant: Shown, code: string): Board {
  const { restaurantName, address, imgBrand, rating, monthSaleNumber, deliveryTimeExpect } = restaurant
  // A fact without a value drops out with its label, also a numeric 0, so a restaurant without
  // sales shows no "0".
  const facts = [
    { label: t('rest.rat.shop'), value: rating && Number(rating).toFixed(1) },
    { label: t('rest.sales'), value: monthSaleNumber },
    { label: t('shareRestaurant.delivery'), value: deliveryTimeExpect && `${deliveryTimeExpect}mins` },
  ].filter(({ value }) => value)
  // The remaining facts share the row evenly: three get 87 each and begin at 32, 119 and 206, two
  // get 130.5 each. With none this is Infinity, which no piece uses.
  const width = 261 / facts.length

  return {
    width: 325,
    height: 500,
    pieces: [
      { left: 0, top: 0, width: 325, height: 500, radius: 10, picture: pictureAddress('resource/Poster.jpg') },
      { left: 20, top: 60, width: 285, height: 370, radius: 15, colour: '#efe0bd' },
      { left: 20, top: 52, width: 285, height: 374, radius: 15, colour: '#fff' },
      { left: 135, top: 28, width: 54, height: 54, radius: 27, colour: '#efebe4' },
      { left: 137, top: 30, width: 50, height: 50, radius: 25, picture: `${import.meta.env.BASE_URL}icon-192.png` },
      {
        left: 32,
        top: 88,
        width: 261,
        size: 13,
        colour: soft,
        centred: true,
        text: t('shareRestaurant.from', { name: useSession().userInfo.nickName || 'Vorlo' }),
      },
      { left: 40, top: 116, width: 64, height: 64, radius: 12, colour: '#f6f5f2' },
      { left: 40, top: 116, width: 64, height: 64, radius: 12, picture: pictureAddress(imgBrand), optional: true },
      { left: 116, top: 126, width: 173, text: restaurantName, size: 16, colour: ink, weight: 700 },
      { left: 116, top: 151, width: 173, text: address ?? '', size: 13, colour: soft },
      ...facts.flatMap(({ label, value }, index) => {
        const place = { left: 32 + index * width, width, centred: true } as const
        // Two pieces for each fact, the label above its value. `flatMap` puts them straight into
        // the list of pieces.
        return [
          { ...place, top: 197, text: label, size: 11, colour: soft },
          { ...place, top: 213, text: String(value), size: 16, colour: ink, weight: 700 },
        ]
      }),
      { left: 98, top: 246, width: 130, height: 130, picture: code },
      {
        left: 32,
        top: 388,
        width: 261,
        text: t('shareRestaurant.scan'),
        size: 16,
        colour: ink,
        weight: 700,
        centred: true,
      },
    ],
  }
}
