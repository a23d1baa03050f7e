/*
 * Lists the restaurants of Vietnam as plain data, with prices in dong. A menu maps each section's
 * title to its dishes, and a dish is a row of name, price and picture, with an optional fourth
 * entry: a string for a short description, or an object when it also has options or sizes.
 * Sections such as greens.VN and drinks.VN come from the shared lists already converted and
 * rounded to 1000₫, so their prices are changed there and not here. Those arrays are the same
 * objects in several menus, so changing one in place would change it for the others too.
 */
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, greens, spice, staples, sweetness } from './shared.ts'

/**
 * Each restaurantId must stay unique, also because voucher ids are built from it: the first
 * voucher of 303 becomes 3030. A deal gives its kind, the amount to reach, the benefit and the
 * text shown, so 200_000 and 30_000 must agree with "30k₫ off 200k₫", and a first-order deal has 0
 * to reach. A dish with sizes repeats the price of its first size as its own, 289_000 for the sour
 * fish hotpot, so both change together. Hours past midnight are written as 11:00-02:00, and a
 * break in the day as two spans after the same days.
 */
export const vietnam: RestaurantRow[] = [
  {
    restaurantId: 301,
    restaurantName: 'Embankment Noodles 堤岸面家',
    restaurantDesc: 'Egg noodles pulled with a bamboo pole, as in Canton. 竹竿压面，广州老手艺。',
    cuisines: ['Noodles 面食', 'Roast meats 烧腊'],
    street: '694 Nguyễn Trãi',
    hours: 'Mon-Sun 06:00-22:00',
    marks: ['breakfast', 'lunch'],
    deals: [['reachAmountDeduct', 200_000, 30_000, '30k₫ off 200k₫ 满20万减3万₫']],
    menu: {
      'Noodles 面': [
        ['Wonton noodles 云吞面', 65_000, 'clearNoodles', 'Four wontons, one prawn each 四颗云吞，颗颗有虾'],
        ['Duck leg noodles 鸭腿面', 95_000, 'noodles', 'Stewed with tangerine peel 陈皮慢炖'],
        ['Barbecue pork noodles 叉烧面', 75_000, 'noodles'],
        ['Dry noodles with lard 猪油捞面', 55_000, 'noodles'],
      ],
      'Roasts 烧味': [
        ['Roast duck rice 烧鸭饭', 89_000, 'duck'],
        ['Barbecue pork rice 叉烧饭', 72_000, 'pork'],
        ['Crispy pork 脆皮烧肉', 120_000, 'pork'],
      ],
      'Vegetables 时蔬': greens.VN,
      'Rice and pancakes 主食': staples.VN,
      'Drinks 饮料': drinks.VN,
    },
  },
  {
    restaurantId: 302,
    restaurantName: 'Starfruit Garden 杨桃园点心',
    restaurantDesc: 'Dim sum in a courtyard full of birds. 鸟鸣院落里的点心。',
    cuisines: ['Dim sum 点心', 'Cantonese 粤菜'],
    street: '42 Nguyễn Huệ',
    hours: 'Mon-Sun 09:00-15:00 17:00-21:30',
    marks: ['dinner'],
    canReserve: 1,
    reserveDiscount: 9,
    menu: {
      'Steamed 蒸点': [
        ['Prawn dumplings 虾饺', 78_000, 'hargow'],
        ['Siu mai 烧卖', 72_000, 'siumai'],
        ['Soup dumplings 小笼包', 85_000, 'dumplings'],
        ['Custard buns 流沙包', 62_000, 'bao', 'Careful, it is hot inside 小心爆浆'],
      ],
      'Rice rolls 肠粉': [
        ['Prawn rice rolls 鲜虾肠粉', 75_000, 'rolls'],
        ['Beef rice rolls 牛肉肠粉', 72_000, 'rolls'],
      ],
      'Congee and sweets 粥与甜品': [
        ['Century egg congee 皮蛋瘦肉粥', 68_000, 'congee'],
        ['Mango sago 杨枝甘露', 58_000, 'mango'],
        ['Egg tarts 蛋挞', 45_000, 'tarts'],
      ],
      'Vegetables 时蔬': greens.VN,
      'Drinks 饮料': drinks.VN,
    },
  },
  {
    restaurantId: 303,
    restaurantName: 'Stork Hotpot 白鹭火锅',
    restaurantDesc: 'Sour fish, river herbs, a table full of friends. 酸汤鱼、河边香草、一桌朋友。',
    cuisines: ['Hotpot 火锅', 'Vietnamese 越南菜'],
    street: '187 Bùi Viện',
    hours: 'Mon-Sun 11:00-02:00',
    marks: ['new', 'dinner', 'supper'],
    deals: [['firstOrderDeduct', 0, 25_000, 'New user 25k₫ off 新客立减2.5万₫']],
    vouchers: [['200,000₫ hotpot voucher 二十万火锅代金券', 165_000, 200_000, 'Mon-Fri']],
    menu: {
      'Hotpots 火锅': [
        [
          'Sour fish hotpot 酸汤鱼火锅',
          289_000,
          'hotpot',
          {
            dishBrief: 'Tamarind, pineapple, catfish 罗望子、黄梨、鲶鱼',
            sizes: { 'For two 双人份': 289_000, 'For four 四人份': 489_000 },
          },
        ],
        ['Mala beef hotpot 麻辣牛肉火锅', 319_000, 'hotpot', { options: { 'Spice 辣度': spice } }],
        ['Mushroom hotpot 菌菇火锅', 259_000, 'broth'],
      ],
      'To share 分享小食': [
        ['Fresh rolls 鲜虾米纸卷', 75_000, 'rolls', 'Six, with peanut sauce 六卷，配花生酱'],
        ['Crispy squid 酥炸鱿鱼', 118_000, 'skewers'],
        ['Banana flower salad 香蕉花沙拉', 89_000, 'cucumber'],
      ],
      'Vegetables 时蔬': greens.VN,
      'Drinks 饮料': drinks.VN,
    },
  },
  {
    restaurantId: 304,
    restaurantName: 'Corner of Jasmine 茉莉街角',
    restaurantDesc: 'Two kettles and the best shade on the street. 两把茶壶，整条街最好的树荫。',
    cuisines: ['Milk tea 奶茶', 'Bakery 烘焙'],
    street: '135 Lê Lợi',
    hours: 'Mon-Sun 08:00-23:00',
    minOrderAmount: 50_000,
    marks: ['new', 'tea'],
    menu: {
      'Tea 茶饮': [
        [
          'Jasmine milk tea 茉莉奶绿',
          45_000,
          'tea',
          {
            dishBrief: 'Scented three times 三窨茉莉',
            options: { 'Sugar 甜度': sweetness },
          },
        ],
        ['Peach tea with lemongrass 蜜桃香茅茶', 49_000, 'iced', 'The whole city drinks this in May 五月全城都在喝'],
        ['Lotus tea 荷花茶', 39_000, 'cup'],
        ['Coconut coffee 椰子咖啡', 55_000, 'milk'],
      ],
      'Baked 烘焙': [
        ['Pandan roll 斑斓蛋糕卷', 48_000, 'cake'],
        ['Custard buns 奶黄包', 32_000, 'buns'],
        ['Egg tarts 蛋挞', 28_000, 'tarts'],
        ['Durian puffs 榴莲泡芙', 42_000, 'buns'],
      ],
    },
  },
]
