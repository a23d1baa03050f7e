import { restaurants } from '../known.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, greens, spice, staples } from './shared.ts'

/** Hotpot, barbecue and the hot kitchens of the south. */
export const fire: RestaurantRow[] = [
  {
    restaurantId: restaurants.twoMandatoryDishes,
    restaurantName: 'Nine Pots 九鼎火锅',
    restaurantDesc: 'A pot, a stove and everything sliced, at your door. 锅、炉、菜，一样不少送到家。',
    cuisines: ['Hotpot 火锅', 'Sichuan 川菜'],
    street: '200 Victoria Street',
    hours: 'Mon-Sun 11:30-14:30 17:00-02:00',
    minOrderAmount: 35,
    canEnjoyInRestaurant: 0,
    marks: ['dinner', 'supper'],
    deals: [
      ['firstOrderDeduct', 0, 8, 'New user $8 off 新客立减$8'],
      ['reachAmountDiscount', 80, 0.88, '12% off over $80 满$80八八折'],
    ],
    vouchers: [['$60 hotpot voucher 六十元火锅代金券', 48, 60, 'Mon-Fri']],
    menu: {
      'Must have 必选': [
        [
          'Soup base 锅底',
          12.8,
          'hotpot',
          {
            mandatory: 'Y',
            dishBrief: 'Red, white, or a river between them 红汤、白汤，或一锅两味',
            sizes: { 'Beef tallow 牛油红锅': 12.8, 'Mushroom 菌汤锅': 12.8, 'Half and half 鸳鸯锅': 15.8 },
          },
        ],
        [
          'Dipping sauce and bowl 蘸料碗筷',
          1.5,
          'cup',
          {
            mandatory: 'Y',
            options: { 'Sauce 蘸料': ['Sesame oil 香油蒜泥', 'Sesame paste 麻酱', 'Dry chilli 干碟'] },
          },
        ],
      ],
      'Meat 肉类': [
        ['Marbled beef 雪花肥牛', 15.8, 'slices', 'Ten seconds in the pot 涮十秒刚好'],
        ['Lamb shoulder 羔羊肉卷', 14.8, 'slices'],
        ['Pork belly 五花肉片', 10.8, 'slices'],
        ['Fresh tripe 鲜毛肚', 13.8, 'slices', 'Seven dips down, eight up 七上八下'],
        ['Spicy beef 麻辣牛肉', 12.8, 'wok'],
      ],
      'From the sea 海鲜': [
        ['Prawn paste 手打虾滑', 11.8, 'prawns', 'Beaten by hand, no flour 手打，不加一点粉'],
        ['Sliced fish 黑鱼片', 12.8, 'fish'],
        ['Tiger prawns 鲜虎虾', 13.8, 'prawns'],
      ],
      'Vegetables and tofu 蔬菜豆品': [
        ['Lotus root 莲藕片', 4.8, 'cucumber'],
        ['Frozen tofu 冻豆腐', 4.2, 'tofu'],
        ['Crown daisy 茼蒿', 4.8, 'greens'],
        ['Potato noodles 宽粉', 3.8, 'noodles'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.closed,
    restaurantName: 'Red Lake 红湖湘菜',
    restaurantDesc: 'Hunan cooking with chopped chillies from our own jars. 自家坛子里的剁椒，地道湘味。',
    cuisines: ['Hunan 湘菜'],
    street: '148 Serangoon Road',
    hours: 'Mon-Sun 11:00-22:00',
    inBusiness: 'N',
    menu: {
      'Signature 招牌菜': [
        ['Fish head with chopped chillies 剁椒鱼头', 28.8, 'soup', 'Red on one side, yellow on the other 红黄双椒'],
        ['Pork with green peppers 农家小炒肉', 15.8, 'wok', 'Tastes of the wok 锅气十足'],
        ['Red-braised pork 湘味红烧肉', 18.8, 'pork'],
        ['Smoked pork with bamboo 腊肉炒笋', 16.8, 'pork'],
        ['Stinky tofu 长沙臭豆腐', 8.8, 'tofu'],
      ],
      'From the wok 小炒': [
        ['Beef with pickled peppers 泡椒牛肉', 17.8, 'wok'],
        ['Eggs with chillies 擂辣椒皮蛋', 9.8, 'eggs'],
        ['Lotus root with chillies 酸辣藕丁', 9.8, 'cucumber'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Rice and pancakes 主食': staples.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: restaurants.nightEmbers,
    restaurantName: 'Night Embers 夜烬烧烤',
    restaurantDesc: 'Charcoal, cumin and cold drinks until three. 炭火、孜然、冰饮，烤到凌晨三点。',
    cuisines: ['Barbecue 烧烤', 'Northeastern 东北菜'],
    street: '639 Geylang Road',
    hours: 'Mon-Sun 17:00-03:00',
    marks: ['freeDelivery', 'supper'],
    deals: [
      ['firstOrderDeduct', 0, 5, 'New user $5 off 新客立减$5'],
      ['reachAmountDeduct', 50, 10, '$10 off $50 满$50减$10'],
    ],
    menu: {
      'Skewers 肉串': [
        [
          'Lamb skewers 羊肉串',
          9.8,
          'skewers',
          {
            dishBrief: 'Six, with a cube of fat in the middle 六串，中间夹一块肥',
            options: { 'Spice 辣度': spice },
          },
        ],
        ['Beef skewers 牛肉串', 10.8, 'skewers', { options: { 'Spice 辣度': spice } }],
        ['Chicken wings 烤鸡翅', 8.8, 'skewers'],
        ['Chicken gristle 掌中宝', 8.2, 'skewers'],
        ['Pork belly 五花肉串', 8.8, 'skewers'],
      ],
      'From the sea 海鲜': [
        ['Oysters with garlic 蒜蓉烤生蚝', 14.8, 'tarts', 'Half a dozen, still bubbling 半打，滋滋作响'],
        ['Grilled squid 铁板鱿鱼', 10.8, 'skewers'],
        [
          'Whole grilled fish 烤全鱼',
          32.8,
          'fish',
          {
            dishBrief: 'Grilled first, then simmered in chilli 先烤后炖，一鱼两吃',
            options: { 'Flavour 口味': ['Chilli 香辣', 'Black bean 豆豉', 'Pickled cabbage 酸菜'] },
          },
        ],
        ['Crayfish 麻辣小龙虾', 29.8, 'prawns'],
      ],
      'Vegetables 素菜': [
        ['Grilled aubergine 蒜蓉烤茄子', 7.8, 'wok'],
        ['Grilled chives 烤韭菜', 4.8, 'greens'],
        ['Enoki in foil 锡纸金针菇', 6.8, 'noodles'],
        ['Smashed cucumber 拍黄瓜', 5.8, 'cucumber'],
      ],
      'To fill up 主食': [
        ['Grilled cold noodles 烤冷面', 6.8, 'noodles'],
        ['Toasted buns with condensed milk 炼乳烤馒头', 4.8, 'buns'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
]
