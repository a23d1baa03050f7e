/** The restaurants that tests and flows rely on, by what is special about them. */
export const restaurants = {
  /**
   * Has a dish for every rule of choice: see `dishes`. From $30 the shop takes something off, as it does for new users,
   * and members pay less.
   */
  cloudHill: 101,
  /** These three can be ordered from together. */
  lanternLane: 102,
  /** Lets friends cut its delivery fee. */
  oldOven: 103,
  littleHarbour: 105,
  twoMandatoryDishes: 104,
  tenReviews: 105,
  /** Takes small orders too, which cost a fee, and taxes nothing. */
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
  inKualaLumpur: 204,
  /**
   * Its boxes cost extra. From $25 half the delivery fee is off, and who picks his order up pays less. To Chinatown it
   * is so far that a warm bag costs something, too.
   */
  boxes: 109,
  /** Offers its times as hours with their minutes, and delivers for nothing. */
  hoursAndMinutes: 110,
  /** Everybody has to choose a time by himself. */
  timeUnchosen: 114,
  /** Bakes for the next day. */
  nextDay: 113,
} as const

/** The area of Lantern Lane, Old Oven and Little Harbour. */
export const chinatownArea = 7

/** The area of Lamp Never Out, Salt Cloud and Desk Lunch: it has a minimum order of its own beside theirs. */
export const harbourArea = 1002

/** Dishes of Cloud Hill Kitchen, by the rule of choice that they show. */
export const dishes = {
  /** Nothing has to be chosen. */
  plain: 101_901,
  /** Specifications and nothing else. */
  sizes: 101_902,
  /** One group without limits: one of it. */
  singleChoice: 101_903,
  /** Two of five, or one of them twice. */
  exactlyTwo: 101_904,
  atMostTwo: 101_905,
  /** Three or more, each as often as wanted, at a price of its own. */
  atLeastThree: 101_906,
  threeToEight: 101_907,
  /** One choice, and extras at a price that nobody has to take. */
  optionalExtras: 101_908,
  /** How many of each group, the specification tells. */
  combination: 101_909,
  soldOut: 101_910,
  /** Two at most in an order. */
  limitedToTwo: 101_911,
  /** Comes in twos or more. */
  fromTwo: 101_912,
  hotDeal: 101_913,
  otherHotDeal: 101_914,
} as const

/** Shops of the mall in Singapore. */
export const mallShops = {
  /** Some of its goods are collected there. */
  thirdDrawer: 100_001,
  /** Something is off from $40, delivery is free from $60, and members pay less. */
  chilliPost: 100_002,
  /** Also sells what comes by e-mail, and what goes to China. */
  teaLadder: 100_003,
  /** Taxes nothing. */
  snackSatellite: 100_004,
  /** Delivers on the same day. */
  morningCrate: 100_007,
} as const

/** Goods of the mall, by what is special about them. */
export const goods = {
  /** Nothing: it is from Chilli Post. */
  plain: 100_002_900,
  soldOut: 100_002_901,
  sizes: 100_001_900,
  collected: 100_001_901,
  ticket: 100_003_900,
  toChina: 100_003_901,
  alcohol: 100_004_900,
} as const

/** Vouchers of restaurants. The first two are of the same. */
export const vouchersOnSale = { seafood: 1150, weekday: 1151, hotpot: 1040, inMalaysia: 2090 }

/** Users, by their numbers. */
export const people = { linMei: 10_001, arjun: 10_002, thao: 10_003 } as const

/** A Wednesday on which nearly all of Singapore is open, and its home tab shows what follows. */
export const atLunch = '2025-03-05T12:30+08:00'

/** Names on the home tab at lunch, in English. */
export const onTheHome = {
  /** Among the first popular dishes. */
  dishes: { withOptions: 'Mala bowl' },
  goods: 'Little rice cooker',
} as const
