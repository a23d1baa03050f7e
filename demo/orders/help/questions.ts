/*
 * Holds the texts of the help centre in each language and hands them out by the number of a
 * category. The texts are grouped by subject, and a table joins each group to its number.
 * `Object.values` keeps the order in which the entries are written, so moving an entry moves it in
 * the list that users see. The category of frequent questions points to the same entries as the
 * groups do, so a changed text changes in both places. The keys stay in here: callers get a title
 * and a content in one language.
 */
import type { Language } from '../../server/language.ts'

/**
 * `Record` demands an entry for each language, so a question without its translation doesn't
 * compile. The labels in the tuple are only names for the reader and the position decides: two
 * swapped strings would still compile, and the content would show up as the title.
 */
type Question = Record<Language, [title: string, content: string]>

/**
 * `satisfies` checks the shape but keeps the exact keys, so `fees.amount` further down is known to
 * exist and a misspelt key is an error. The prices are plain text and aren't calculated, so a new
 * tariff has to be written into both languages. By these words a way of 3 km in Singapore costs
 * 2.50 + 2 × 0.80 = S$4.10, and S$5.60 at 23:00.
 */
const fees = {
  amount: {
    en: [
      'How is the delivery fee worked out?',
      'By the way from the restaurant to you. In Singapore the first kilometre costs S$2.50 and each further one S$0.80. '
        + 'Between 22:00 and 6:00 riders get S$1.50 more. A tap on the fee at the checkout shows its parts.',
    ],
    zh: [
      '配送费是怎么计算的？',
      '按餐厅到您的距离计算。在新加坡，1公里内2.50新元，之后每公里0.80新元；22:00至次日6:00加收1.50新元夜间费。在结算页点击配送费可查看明细。',
    ],
  },
  less: {
    en: [
      'How can I pay less for delivery?',
      'Some restaurants deliver free of charge, or for less from a certain amount on: their cards say so. Red packets '
        + 'for the delivery fee help too, and so do friends, if you let them cut the fee before you pay.',
    ],
    zh: [
      '怎样可以节省配送费？',
      '部分餐厅免配送费，或满一定金额减配送费，餐厅卡片上会标明。您也可以使用配送费红包，或在付款前邀请好友帮忙砍运费。',
    ],
  },
  changes: {
    en: [
      'Why is the delivery fee of the same restaurant higher today?',
      'The address or the time may be another one: a longer way and late hours cost more. An offer of the restaurant '
        + 'may also have ended. You always see the fee before you pay, and nothing is added later.',
    ],
    zh: [
      '同一家餐厅，为什么今天的配送费更高？',
      '可能是收货地址或配送时间不同：距离更远或深夜配送费用会更高，也可能是餐厅的优惠已结束。付款前都能看到配送费，之后不会再加收。',
    ],
  },
  others: {
    en: [
      'What else do I pay besides the dishes?',
      'Packing, where the restaurant charges for it, and the tax. If you pay by card, its fee is shown beside it. '
        + 'A tip is up to you. It rewards our riders and service staff.',
    ],
    zh: [
      '除了菜品，还需要付哪些费用？',
      '还有餐厅收取的包装费和消费税；使用信用卡付款时，手续费会显示在旁边。打赏完全自愿，用于奖励骑手和服务人员。',
    ],
  },
} satisfies Record<string, Question>

/**
 * Category 2 in this order. `packets` also appears among the frequent questions, so removing or
 * renaming it breaks the list of category 8. The limits in the texts, such as one week ahead or
 * S$15, are written out by hand in both languages and don't follow a change elsewhere. The same
 * goes for words quoted from the screen, such as "Pick up" and “自取”.
 */
const ordering = {
  ahead: {
    en: [
      'Can I order for later?',
      "Yes, up to a week ahead. Tap the delivery time at the checkout and choose a day and a time. What can't be chosen "
        + 'is fully booked, or the restaurant is closed then.',
    ],
    zh: [
      '可以提前预订吗？',
      '可以，最多提前一周。在结算页点击配送时间，选择日期和时段即可。不可选的时段表示已约满或餐厅休息。',
    ],
  },
  several: {
    en: [
      'Can I order from several restaurants at once?',
      'Yes, in a food street: its restaurants are so near to each other that one rider brings everything together, for '
        + 'one delivery fee. You find the food streets on the home page.',
    ],
    zh: [
      '可以同时点几家餐厅的菜吗？',
      '可以，请使用混合点餐：同一条美食街的餐厅距离很近，由一位骑手一起送达，只收一次配送费。首页即可找到入口。',
    ],
  },
  minimum: {
    en: [
      "Why can't I check out yet?",
      'Each order has a minimum, S$15 in Singapore, and some restaurants ask for more, or for a certain '
        + 'dish such as rice. The bar below the menu says what is missing.',
    ],
    zh: [
      '为什么还不能结算？',
      '每笔订单有起送金额，新加坡为15新元；部分餐厅起送价更高，或有必点菜品，例如米饭。菜单下方会提示还差什么。',
    ],
  },
  packets: {
    en: [
      'How do I use a coupon?',
      "Choose it at the checkout. One that doesn't fit the order says why: the amount may be too low, or it is for other "
        + 'restaurants or days. If you cancel the order, you get it back.',
    ],
    zh: [
      '红包怎么使用？',
      '在结算页选择红包即可。不可用的红包会说明原因，例如未达到金额，或仅限其他餐厅或日期使用。取消订单后，红包会退还给您。',
    ],
  },
  pickup: {
    en: [
      'Can I pick up the food myself?',
      'Yes, where the checkout offers "Pick up". You pay no delivery fee then. We tell you when your food is ready; '
        + 'show the number of your order at the counter.',
    ],
    zh: [
      '可以自己去取餐吗？',
      '可以，结算页显示“自取”的餐厅都支持，无需配送费。餐品准备好后我们会通知您，到店出示取餐码即可。',
    ],
  },
} satisfies Record<string, Question>

/**
 * Category 4. None of these is among the frequent questions, so this category is the one way to
 * reach them. The two languages agree in sense and not word for word. A changed promise, such as
 * the two working days for new restaurants, has to be changed in both.
 */
const platform = {
  where: {
    en: [
      'Where does Vorlo deliver?',
      'In Singapore, and in the larger cities of Malaysia, Vietnam and Indonesia. Enter your address at the top of the '
        + 'home tab, and you see who delivers there.',
    ],
    zh: [
      '哪些地区可以配送？',
      '目前覆盖新加坡，以及马来西亚、越南和印度尼西亚的主要城市。在首页顶部填写地址，即可看到能送达的餐厅。',
    ],
  },
  wallet: {
    en: [
      'What is the wallet for?',
      'It pays for your orders with one tap, and refunds arrive there first. If you top it up, you get something on top. '
        + "The money doesn't expire.",
    ],
    zh: ['钱包有什么用？', '可以一键支付订单，退款也会先退到钱包。充值还有额外赠送，余额长期有效。'],
  },
  account: {
    en: [
      'How do I change my mobile number?',
      'Open "Me", then your profile, and tap the number. We send a code to the new one. Your orders, red packets and '
        + 'money stay where they are.',
    ],
    zh: [
      '怎么更换手机号？',
      '打开“我的”，进入个人资料，点击手机号，并输入新号码收到的验证码。订单、红包和余额都会保留。',
    ],
  },
  restaurants: {
    en: [
      'I have a restaurant. How do I join?',
      'Write to customer service with the name and address of your restaurant. We call you within two working days.',
    ],
    zh: ['我有一家餐厅，如何入驻？', '请把餐厅名称和地址发给客服，我们会在两个工作日内与您联系。'],
  },
} satisfies Record<string, Question>

/**
 * Category 5. The first four are also frequent questions, while `address` and `unpaid` appear just
 * here. Several answers describe what `life/cancel.ts` does: a refund goes to the wallet, or back
 * the way it was paid where the country has no wallet, and money that comes after the cancellation
 * is returned. If those rules change, these texts have to change with them.
 */
const trouble = {
  late: {
    en: [
      'My order is late. What can I do?',
      "The order's page shows where your rider is, and when the food will be there. You can call the rider from there. "
        + 'If nothing has moved for 15 minutes, write to customer service.',
    ],
    zh: [
      '订单迟迟没送到怎么办？',
      '在订单页可以查看骑手位置和最新预计送达时间，也可以直接致电骑手。如果超过15分钟没有进展，请联系客服。',
    ],
  },
  cancel: {
    en: [
      'How do I cancel an order?',
      'With "Cancel Order" on the order\'s page, until the kitchen begins. You get all your money back. Once your food '
        + 'is being cooked, please ask customer service.',
    ],
    zh: [
      '怎么取消订单？',
      '商家开始制作前，可在订单页点击“取消订单”，款项全额退回。如果已开始制作，请联系客服协助处理。',
    ],
  },
  missing: {
    en: [
      'Something is missing or wrong. What now?',
      'Tap "Report a problem" on the order\'s page within 24 hours of the delivery. Say what is wrong, best with a '
        + 'photo. We settle it with the restaurant and refund what is due.',
    ],
    zh: [
      '少送、错送或餐品有问题怎么办？',
      '请在送达后24小时内，在订单页申请售后，说明情况并尽量附上照片。我们会与餐厅核实，并退还应退款项。',
    ],
  },
  refund: {
    en: [
      'Where is my refund?',
      'In your wallet, at once. Open its details if you would rather have the money back where you paid from: that takes '
        + 'your bank a few working days. In countries without a wallet it goes there by itself.',
    ],
    zh: [
      '退款退到哪里了？',
      '退款会立即退回钱包。如需退回原支付方式，可在钱包明细中申请，银行需要几个工作日处理。没有钱包的国家会自动原路退回。',
    ],
  },
  address: {
    en: [
      'I gave the wrong address. Can it be changed?',
      'Customer service can change it until the rider has picked up your food. A longer way may cost more.',
    ],
    zh: ['地址填错了，可以修改吗？', '骑手取餐前，客服可以帮您修改地址。如果距离更远，可能需要补配送费。'],
  },
  unpaid: {
    en: [
      'Why was my order cancelled by itself?',
      'An order waits 15 minutes for its payment. If the money arrives later than that, you get it back.',
    ],
    zh: ['订单为什么自动取消了？', '下单后请在15分钟内付款，超时订单会自动取消。如果款项在取消后才到账，会退还给您。'],
  },
} satisfies Record<string, Question>

/** The questions of a category. Category 8 has the most frequent ones. */
const questions: Record<number, Question[]> = {
  1: Object.values(fees),
  2: Object.values(ordering),
  4: Object.values(platform),
  5: Object.values(trouble),
  8: [trouble.late, trouble.cancel, trouble.missing, trouble.refund, fees.amount, ordering.packets],
}

/**
 * Picks one language from each question by a computed key and turns the pair into named fields.
 * `questionsOf(8, 'en')` gives six questions, beginning with the late order. A number without a
 * category, such as 3 or `NaN`, gives an empty list and no error. Each call builds new objects, so
 * a caller can change its list without touching the texts.
 */
export const questionsOf = (categoryId: number, language: Language) =>
  (questions[categoryId] ?? []).map(({ [language]: [title, content] }) => ({ title, content }))
