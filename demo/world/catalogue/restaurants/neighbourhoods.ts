import { harbourArea } from '../known.ts'
import type { RestaurantRow } from '../restaurant.ts'
import { drinks, greens, spice, staples } from './shared.ts'

/** Worth the way, from the offices by the bay to the blocks in the north. */
export const neighbourhoods: RestaurantRow[] = [
  {
    restaurantId: 128,
    restaurantName: 'Desk Lunch 便当簿',
    restaurantDesc: 'Four boxes on the pencil, a new page every Monday. 四格便当，每周一换新篇。',
    cuisines: ['Rice 饭类'],
    street: '8 Marina Boulevard',
    hours: 'Mon-Fri 10:00-16:00, Sat-Sun 10:30-15:00',
    areaId: harbourArea,
    minOrderAmount: 9,
    rating: 4.8,
    marks: ['lunch'],
    deals: [['reachAmountDiscount', 50, 0.85, '15% off over $50 满$50八五折']],
    menu: {
      'Lunch boxes 便当': [
        [
          'Braised pork box 卤肉便当',
          9.8,
          'pork',
          {
            dishBrief: 'The page that nobody turns 永远不下架的一页',
            options: { 'Rice 米饭': ['White 白米', 'Brown 糙米'] },
          },
        ],
        ['Lemon chicken box 柠檬鸡便当', 9.8, 'chicken'],
        ['Miso cod box 味噌鳕鱼便当', 14.8, 'fish', 'Marinated for two nights 腌足两晚'],
        ['Aubergine and egg box 茄子滑蛋便当', 8.8, 'eggs'],
      ],
      'Light 轻食': [
        ['Cold sesame noodles 麻酱凉面', 7.8, 'noodles'],
        [
          'Chicken and cucumber salad 鸡丝拉皮沙拉',
          6.8,
          'cucumber',
          { dishBrief: 'One for each order 每单限一份', oldDishPrice: 8.8, maxOrderNumber: 1 },
        ],
        ['Pumpkin soup 南瓜浓汤', 4.8, 'broth'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 129,
    restaurantName: 'Blue Peacock 蓝孔雀娘惹菜',
    restaurantDesc: 'Five generations of one spice paste. 一罐香料酱，传了五代人。',
    cuisines: ['Nyonya 娘惹菜', 'Rice 饭类'],
    street: '400 River Valley Road',
    hours: 'Tue-Sun 11:30-15:00 17:30-21:30',
    rating: 4.9,
    canReserve: 1,
    marks: ['mustTry'],
    deals: [['reachAmountDeduct', 50, 8, '$8 off $50 满$50减$8']],
    menu: {
      "Grandmother's 外婆的菜": [
        ['Ayam buah keluak 黑果焖鸡', 22.8, 'wok', 'Crack the nut, keep the paste 敲开黑果，里面才是精华'],
        [
          'Nyonya laksa 娘惹叻沙',
          12.8,
          'redNoodles',
          {
            dishBrief: 'Coconut first, fire second 先是椰香，后是火',
            options: { 'Spice 辣度': spice },
          },
        ],
        ['Tamarind prawns 亚参虾', 24.8, 'prawns'],
        ['Pork belly in soy bean paste 豆酱焖五花', 19.8, 'pork'],
        ['Kueh pie tee 金杯薄饼', 11.8, 'tarts', 'Fill them yourself 自己动手装'],
      ],
      'Alongside 配菜': [
        ['Winged beans with sambal 参峇四角豆', 12.8, 'greens'],
        ['Pickled vegetables 娘惹泡菜', 5.8, 'cucumber'],
        ['Blue rice 蓝花饭', 2.8, 'steamedRice'],
      ],
      'Sweet 娘惹糕点': [
        ['Pandan layer cake 斑斓千层糕', 4.8, 'cake'],
        ['Palm sugar balls 椰糖丸子', 4.8, 'sweet'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 130,
    restaurantName: "Grandfather's Boat 阿公的船",
    restaurantDesc: 'Our own boat, our own ice, our own scooters. 自家的船，自家的冰，自家的骑手。',
    cuisines: ['Teochew 潮州菜', 'Seafood 海鲜'],
    street: '170 Stirling Road',
    hours: 'Mon-Sun 11:00-14:30 17:00-22:00',
    businessMode: 'SAAS',
    minOrderAmount: 30,
    deals: [['saas', 60, 6, '$6 off delivery over $60 满$60运费减$6']],
    menu: {
      "Today's catch 今日渔获": [
        ['Teochew steamed pomfret 潮式蒸鲳鱼', 32.8, 'fish', 'Plums, tomatoes, salted greens 酸梅、番茄、咸菜'],
        ['Fish soup with bitter gourd 苦瓜鱼片汤', 14.8, 'broth'],
        ['Prawn balls 虾枣', 13.8, 'rolls', 'Crisp skin, whole water chestnuts 腐皮酥脆，马蹄爽口'],
        ['Steamed squid with lime 柠檬蒸苏东', 19.8, 'prawns'],
      ],
      'With rice 下饭菜': [
        ['Braised goose 卤鹅', 24.8, 'duck', { sizes: { 'Quarter 四分之一只': 24.8, 'Half 半只': 46.8 } }],
        ['Preserved radish omelette 菜脯蛋', 9.8, 'eggs'],
        ['Fried kway teow 菜脯炒粿条', 10.8, 'noodles'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Rice 主食': staples.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 131,
    restaurantName: 'North Wind 北风羊汤馆',
    restaurantDesc: 'Lamb, flatbread and a very long noodle. 羊肉、馍、一根很长的面。',
    cuisines: ['Northwestern 西北菜', 'Noodles 面食'],
    street: '109 Lorong 1 Toa Payoh',
    hours: 'Mon-Sun 10:30-22:00',
    marks: ['new', 'dinner'],
    deals: [['sixYuanWholeIsland', 40, 0, 'S$6 islandwide over S$40 满S$40六元送全岛']],
    menu: {
      "From Xi'an 长安味道": [
        [
          'Belt noodles in chilli oil 油泼扯面',
          9.8,
          'redNoodles',
          {
            dishBrief: 'Three fingers wide, one metre long 三指宽，一米长',
            sizes: { 'One belt 一根': 9.8, 'Two belts 两根': 13.8 },
          },
        ],
        [
          'Lamb soup with torn bread 羊肉泡馍',
          13.8,
          'broth',
          'Tear the bread small, take your time 馍要掰小，人要坐住',
        ],
        ['Crisp bun with braised pork 腊汁肉夹馍', 7.8, 'buns'],
        ['Cold skin noodles 凉皮', 6.8, 'noodles', { options: { 'Spice 辣度': spice } }],
      ],
      'Big plates 大盘': [
        ['Big plate chicken 大盘鸡', 29.8, 'wok', 'Noodles hide under the potatoes 面藏在马铃薯底下'],
        ['Cumin lamb ribs 孜然羊排', 32.8, 'skewers'],
        ['Lamb pilaf 羊肉抓饭', 14.8, 'rice'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 132,
    restaurantName: 'Bamboo Raft 竹筏烤鱼',
    restaurantDesc: 'One fish, eight sauces, a tray that stays hot. 一条鱼，八种味，到家还滚烫。',
    cuisines: ['Sichuan 川菜', 'Barbecue 烧烤'],
    street: '50 Jurong Gateway Road',
    hours: 'Mon-Sun 11:30-23:30',
    minOrderAmount: 25,
    marks: ['dinner', 'supper'],
    deals: [
      ['sixYuanWholeIsland', 50, 0, 'S$6 islandwide over S$50 满S$50六元送全岛'],
      ['reachAmountDeduct', 60, 10, '$10 off $60 满$60减$10'],
    ],
    menu: {
      'Grilled fish 烤鱼': [
        [
          'Grilled sea bass 炭烤鲈鱼',
          36.8,
          'fish',
          {
            dishBrief: 'Skin like paper, sauce up to the gills 皮脆肉嫩，汁没鱼鳃',
            options: { 'Sauce 口味': ['Mala 麻辣', 'Pickled peppers 泡椒', 'Black bean 豆豉', 'Garlic 蒜香'] },
          },
        ],
        ['Grilled catfish 炭烤鲶鱼', 32.8, 'fish'],
      ],
      'Into the tray 加配菜': [
        ['Sweet potato noodles 红薯粉', 3.8, 'clearNoodles'],
        ['Lotus root 莲藕', 3.8, 'cucumber'],
        ['Tofu puffs 豆泡', 3.8, 'tofu'],
      ],
      'Small dishes 小菜': [
        ['Mouth-watering chicken 口水鸡', 13.8, 'chicken', 'Named by a poet, they say 据说是诗人起的名'],
        ['Spicy duck tongues 香辣鸭舌', 14.8, 'wok'],
        ['Fried pumpkin with salted yolk 咸蛋黄焗南瓜', 10.8, 'eggs'],
      ],
      'Rice 主食': staples.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 133,
    restaurantName: 'Saigon Window 西贡窗',
    restaurantDesc: 'Herbs by the handful, broth by the hour. 香草成把给，牛骨慢慢熬。',
    cuisines: ['Vietnamese 越南菜', 'Noodles 面食'],
    street: '32 Holland Avenue',
    hours: 'Mon-Sun 10:30-21:30',
    businessMode: 'SAAS',
    deals: [['saas', 35, 3, '$3 off delivery over $35 满$35运费减$3']],
    menu: {
      'Rolls and bread 春卷法包': [
        ['Fresh prawn rolls 鲜虾米纸卷', 7.8, 'rolls', 'Dip, do not dunk 轻轻一蘸就好'],
        ['Crisp spring rolls 炸春卷', 7.8, 'skewers'],
        ['Pork baguette 越式法包', 8.8, 'buns'],
      ],
      'Noodle soups 汤粉': [
        [
          'Beef pho 牛肉河粉',
          11.8,
          'clearNoodles',
          {
            dishBrief: 'Twelve hours of bones and cinnamon 牛骨、桂皮，熬足十二小时',
            options: { 'Beef 牛肉': ['Rare 生牛肉', 'Brisket 牛腩', 'Both 都要'] },
          },
        ],
        ['Spicy beef noodles from Hue 顺化牛肉粉', 12.8, 'redNoodles'],
        ['Grilled pork with vermicelli 烤肉檬粉', 11.8, 'noodles', 'Cold noodles, hot pork 粉是凉的，肉是烫的'],
      ],
      'Drinks 饮品': [
        ['Dripped milk coffee 滴漏咖啡', 4.8, 'tea'],
        ['Lime soda 青柠苏打', 4.2, 'iced'],
      ],
    },
  },
  {
    restaurantId: 134,
    restaurantName: 'Mango Monsoon 芒果季风',
    restaurantDesc: 'Sweet, sour, salty, and the sky breaks open. 酸甜咸辣，像一场季风雨。',
    cuisines: ['Thai 泰国菜', 'Seafood 海鲜'],
    street: '4 Tampines Central 5',
    hours: 'Mon-Sun 11:00-22:00',
    marks: ['dinner'],
    deals: [
      ['sixYuanWholeIsland', 40, 0, 'S$6 islandwide over S$40 满S$40六元送全岛'],
      ['reachAmountDiscount', 40, 0.9, '10% off over $40 满$40九折'],
    ],
    menu: {
      'From Bangkok 曼谷味道': [
        [
          'Tom yum prawn soup 冬阴功虾汤',
          14.8,
          'soup',
          {
            dishBrief: 'Lemongrass, lime, tears of joy 香茅青柠，喝到落泪',
            sizes: { 'Small 小份': 14.8, 'Large 大份': 22.8 },
            options: { 'Spice 辣度': spice },
          },
        ],
        ['Green curry chicken 绿咖喱鸡', 13.8, 'greens'],
        ['Pad thai 泰式炒河粉', 11.8, 'noodles', 'Tamarind, peanuts, one quick flame 罗望子、花生、大火快炒'],
        ['Pineapple fried rice 黄梨炒饭', 12.8, 'rice'],
        ['Basil pork with egg 打抛肉饭', 9.8, 'eggs'],
      ],
      'Salads 凉拌': [
        ['Papaya salad 青木瓜沙拉', 8.8, 'cucumber'],
        ['Glass noodle salad 凉拌粉丝', 9.8, 'clearNoodles'],
      ],
      'Sweet 甜品': [['Mango sticky rice 芒果糯米饭', 8.8, 'mango', 'Only while mangoes are good 芒果当季才卖']],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 136,
    restaurantName: 'Fishball Block 组屋鱼圆面',
    restaurantDesc: 'Beaten by hand below Block 712. 组屋楼下，手打鱼圆。',
    cuisines: ['Noodles 面食', 'Teochew 潮州菜'],
    street: '712 Ang Mo Kio Avenue 6',
    hours: 'Mon-Sat 06:30-15:30',
    minOrderAmount: 8,
    marks: ['freeDelivery', 'breakfast'],
    menu: {
      'Noodles 面': [
        [
          'Fishball noodles 鱼圆面',
          5.2,
          'clearNoodles',
          {
            dishBrief: 'They bounce, we have tried 真的会弹，我们试过',
            options: {
              'Noodles 面条': ['Flat 面薄', 'Thin 面仔', 'Rice 粿条'],
              'Serve it 做法': ['Dry 干捞', 'Soup 汤'],
            },
          },
        ],
        ['Bak chor mee 肉脞面', 5.8, 'noodles'],
        ['Fish dumpling soup 鱼饺汤', 6.2, 'dumplings'],
        ['Prawn noodles 虾面汤', 6.8, 'redNoodles'],
      ],
      'By the piece 散点': [
        ['Ten fishballs 鱼圆十粒', 5, 'boiledEggs'],
        ['Fish cake 鱼饼', 3.2, 'pancake'],
        ['Braised egg 卤蛋', 1.2, 'boiledEggs'],
      ],
      'Drinks 饮料': drinks.SG,
    },
  },
  {
    restaurantId: 137,
    restaurantName: 'Duck Postman 鸭邮差',
    restaurantDesc: "Braised duck, delivered by the cook's cousin. 卤鸭一只，表弟亲自送到。",
    cuisines: ['Roast meats 烧腊', 'Teochew 潮州菜'],
    street: '216 Bedok North Street 1',
    hours: 'Tue-Sun 10:00-20:30',
    businessMode: 'SAAS',
    rating: 4.7,
    deals: [['saas', 40, 4, '$4 off delivery over $40 满$40运费减$4']],
    menu: {
      'Duck 鸭': [
        ['Braised duck rice 卤鸭饭', 6.8, 'duck', 'Dark, sweet, with a spoon of chilli 酱香回甘，配一勺辣椒'],
        ['Duck kway chap 鸭肉粿汁', 8.8, 'clearNoodles', 'Wide sheets in dark broth 宽粿皮，浓卤汤'],
        ['Half a duck 半只卤鸭', 22.8, 'duck'],
        ['Duck porridge 鸭粥', 5.8, 'congee'],
      ],
      'From the same pot 同锅卤味': [
        ['Braised pork belly 卤三层肉', 8.8, 'pork'],
        ['Braised tofu and eggs 卤豆腐和蛋', 4.2, 'boiledEggs'],
        ['Salted vegetable soup 咸菜鸭汤', 5.8, 'broth'],
      ],
      'Vegetables 时蔬': greens.SG,
      'Drinks 饮料': drinks.SG,
    },
  },
]
