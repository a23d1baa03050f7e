import { shop } from './shop.ts'

export const inMalaysia = [
  shop({
    shopId: 100_005,
    shopName: 'Corner Granary 街角米仓',
    restaurantDesc: 'Sold by weight since the scales were new. 秤还是新的时候就在这儿。',
    street: '15 Jalan Tun H S Lee',
    minOrderAmount: 30,
    goods: {
      'Everything 全部': [
        ['Rice cooker for three 三人电饭煲', 129, 'goods/cooker'],
        ['Sambal with anchovies 江鱼仔参峇', 15.9, 'goods/jar', { goodsSpec: '250 g' }],
        ['Dark soy sauce 黑酱油', 9.9, 'goods/bottle', { goodsSpec: '640 ml' }],
      ],
    },
  }),
  shop({
    shopId: 100_006,
    shopName: 'Hill Station Tea 山城茶行',
    restaurantDesc: 'From two thousand metres up. 来自海拔两千米。',
    street: '84 Jalan Petaling',
    minOrderAmount: 30,
    goods: {
      'Everything 全部': [
        ['Highland black tea 高原红茶', 22.9, 'goods/tin', { goodsSpec: '200 g' }],
        ['White coffee 白咖啡', 17.9, 'goods/snack', { goodsSpec: '15 sachets' }],
        ['Pineapple tarts 黄梨酥', 28.8, 'goods/mooncakes', { goodsSpec: 'Twelve 十二枚' }],
      ],
    },
  }),
]
