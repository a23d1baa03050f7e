/** The restaurants that tests use, named after what is special about them. */
export const restaurants = {
  /**
   * Has a dish for every kind of choice: see `dishes`. It has discounts from $30, for new users and for members.
   */
  cloudHill: 101,
  /** The next three deliver together. */
  lanternLane: 102,
  /** Lets friends cut its delivery fee. */
  oldOven: 103,
  littleHarbour: 105,
  twoMandatoryDishes: 104,
  tenReviews: 105,
  /** Takes small orders for a fee, and has no tax. */
  twentyThreeReviews: 106,
  noReviews: 113,
  deliversItself: 107,
  pickUpOnly: 108,
  closed: 111,
  vouchers: 115,
  newYearMenu: 115,
  fiveHundredDishes: 116,
  reservationsOnly: 117,
  takenOff: 118,
  outOfRange: 119,
  /** Open from five in the afternoon until late at night. */
  nightEmbers: 112,
  /** Open day and night, and delivers to all of the island. */
  neverCloses: 122,
  /** In the same food street. */
  deskLunch: 128,
  /** Has a dish of the deals programme. */
  deal: 125,
  inKualaLumpur: 204,
  /**
   * Charges for boxes. Delivery costs half from $25, and pickups are cheaper. It is so far from Chinatown that a warm bag is
   * charged.
   */
  boxes: 109,
  /** Offers hours with minutes, and delivers for free. */
  hoursAndMinutes: 110,
  /** Preselects no time. */
  timeUnchosen: 114,
  /** Delivers on the next day. */
  nextDay: 113,
} as const

/** The area of Lantern Lane, Old Oven and Little Harbour. */
export const chinatownArea = 7

/** The area of Lamp Never Out, Salt Cloud and Desk Lunch. It has a minimum order, and so has each of them. */
export const harbourArea = 1002

/** Dishes of Cloud Hill Kitchen, named after the choices that they have. */
export const dishes = {
  /** No choices. */
  plain: 101_901,
  /** Only specifications. */
  sizes: 101_902,
  /** One option of one group. */
  singleChoice: 101_903,
  /** Two of five options, or one of them twice. */
  exactlyTwo: 101_904,
  atMostTwo: 101_905,
  /** Three or more options. Each has a price and can be chosen several times. */
  atLeastThree: 101_906,
  threeToEight: 101_907,
  /** One choice, and optional extras with prices. */
  optionalExtras: 101_908,
  /** The specification decides how many options of each group are chosen. */
  combination: 101_909,
  soldOut: 101_910,
  /** At most two in an order. */
  limitedToTwo: 101_911,
  /** At least two in an order. */
  fromTwo: 101_912,
  hotDeal: 101_913,
  otherHotDeal: 101_914,
} as const

/** Shops of the mall. */
export const mallShops = {
  /** Some of its goods are collected there. */
  thirdDrawer: 100_001,
  /**
   * Has a discount from $40, free delivery from $60, and a discount for members. Friends can cut the delivery fee, and the
   * checkout offers further goods.
   */
  chilliPost: 100_002,
  /** Also sells tickets by e-mail, and parcels to China. */
  teaLadder: 100_003,
  /** Has no tax. */
  snackSatellite: 100_004,
  /** Delivers on the same day. */
  morningCrate: 100_007,
  /** Also has the page of a campaign. Its categories have banners. */
  moonWorkshop: 100_008,
  snowCupboard: 100_009,
  /** Sells alcohol. */
  slowCellar: 100_010,
  closed: 100_011,
  /** Sells the gifts of Mother's Day. */
  peonyExpress: 100_083,
  cornerGranary: 100_005,
  hillStationTea: 100_006,
  inJohorBahru: 100_020,
  threeThousandGoods: 100_050,
} as const

/** Goods of the mall, named after what is special about them. */
export const goods = {
  /** An ordinary one, from Chilli Post. */
  plain: 100_002_900,
  soldOut: 100_002_901,
  sizes: 100_001_900,
  collected: 100_001_901,
  ticket: 100_003_900,
  toChina: 100_003_901,
  /** Has two sizes, was dearer before, and has a film. */
  filmed: 100_003_000,
  alcohol: 100_004_900,
} as const

/** Vouchers of restaurants. The first two are of the same one. */
export const vouchersOnSale = { seafood: 1150, weekday: 1151, hotpot: 1040, inMalaysia: 2090 }

/** Users, by their numbers. */
export const people = { linMei: 10_001, arjun: 10_002, thao: 10_003 } as const

/** A Wednesday when nearly all restaurants in Singapore are open. */
export const atLunch = '2025-03-05T12:30+08:00'

/** English names on the home tab at this time. */
export const onHomeTab = {
  /** Among the first popular dishes. */
  dishes: { withOptions: 'Mala bowl' },
  goods: 'Little rice cooker',
} as const
