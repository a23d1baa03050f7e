import type { RestaurantRow } from '../restaurant.ts'
import { drinks, greens, staples } from './shared.ts'

/** The only one in Indonesia. */
export const glassLantern: RestaurantRow = {
  restaurantId: 401,
  restaurantName: 'Glass Lantern 琉璃灯小厨',
  restaurantDesc: 'Chinese-Indonesian cooking from an old shophouse. 老店屋里的印尼华人菜。',
  cuisines: ['Noodles 面食', 'Seafood 海鲜'],
  street: 'Jalan Pancoran 43',
  hours: 'Mon-Sun 10:00-21:00',
  deals: [['reachAmountDiscount', 150_000, 0.9, '10% off over Rp150k 满15万Rp九折']],
  menu: {
    'Noodles 面食': [
      [
        'Chicken noodles 鸡肉面',
        38_000,
        'noodles',
        {
          dishBrief: 'Thin noodles, soup on the side 细面配清汤',
          options: {
            'Extras 加料': { isMandatory: 'N', maxNumber: 2, of: { 'Wontons 云吞': 10_000, 'Meatballs 肉丸': 12_000 } },
          },
        },
      ],
      ['Fried flat noodles 炒粿条', 45_000, 'noodles'],
      ['Cap cay 杂菜煮', 48_000, 'broth'],
    ],
    'Seafood 海鲜': [
      ['Sweet and sour gurame 糖醋古拉美鱼', 135_000, 'fish', 'Fried standing up 立着炸，鳞鳞酥脆'],
      ['Prawns in butter 牛油虾', 98_000, 'prawns'],
      ['Crab in Padang sauce 巴东酱蟹', 185_000, 'crab'],
    ],
    'Vegetables 时蔬': greens.ID,
    'Rice and pancakes 主食': staples.ID,
    'Drinks 饮料': drinks.ID,
  },
}
