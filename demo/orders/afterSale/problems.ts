/*
 * Lists the problems that users can report, each with the solutions they may ask for. The numbers
 * given to problem() pick texts from solutions and become string ids. Requests are checked against
 * this list, and the chosen id later decides between a refund and a red packet.
 */
import type { Problem } from '@/orders/afterSale/services'
import type { Text, WithTexts } from '../../server/language.ts'

/**
 * Ids are made from these keys with String, so MONEY_BACK has to stay the key of the refund.
 */
const solutions = {
  1: { en: 'Correct the address', zh: '更正地址' },
  2: { en: 'Money back for the dishes', zh: '退还菜品金额' },
  3: { en: 'A coupon as compensation', zh: '红包补偿' },
  4: { en: 'Cancel the order', zh: '取消订单' },
  5: { en: 'Deliver it again', zh: '重新配送' },
  6: { en: 'An explanation', zh: '说明原因' },
}

/** The id of the solution "Money back for the dishes". */
export const MONEY_BACK = '2'

/** A problem with the solutions that users can ask for, the most likely first. */
const problem = (
  id: number,
  displaySequence: number,
  problemType: 0 | 1,
  text: Text,
  appeals: (keyof typeof solutions)[],
): WithTexts<Problem, 'appeal' | 'problem'> => ({
  id,
  problem: text,
  problemType,
  displaySequence,
  appealVOS: appeals.map((appeal, i) => ({
    id: String(appeal),
    problemId: id,
    appeal: solutions[appeal],
    displaySequence: i,
  })),
})

/**
 * The order here isn't that of displaySequence: 12 stands second but has 1.
 */
export const problems = [
  problem(11, 2, 1, { en: 'Something was missing or wrong', zh: '餐品缺少或送错' }, [2, 3, 5]),
  problem(12, 1, 1, { en: 'It was cold, spilt or not fresh', zh: '餐品变凉、洒漏或不新鲜' }, [2, 3]),
  problem(13, 3, 0, { en: 'It came too late', zh: '配送超时' }, [3, 6, 4]),
  problem(14, 4, 0, { en: 'It went to the wrong address', zh: '送错地址' }, [1, 2, 3]),
  problem(15, 5, 1, { en: 'Something else', zh: '其他问题' }, [6, 3]),
]
