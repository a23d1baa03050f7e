import type { Appeal, Problem } from '@/orders/afterSale/services'

const solutions = {
  1: 'Correct the address 更正地址',
  2: 'Money back for the dishes 退还菜品金额',
  3: 'A coupon as compensation 红包补偿',
  4: 'Cancel the order 取消订单',
  5: 'Deliver it again 重新配送',
  6: 'An explanation 说明原因',
}

/** The id of the solution "Money back for the dishes". */
export const MONEY_BACK = '2'

/** A problem with the solutions that users can ask for, the most likely first. */
const problem = (
  id: number,
  displaySequence: number,
  problemType: 0 | 1,
  text: string,
  appeals: (keyof typeof solutions)[],
): Problem => ({
  id,
  problem: text,
  problemType,
  displaySequence,
  appealVOS: appeals.map((appeal, i): Appeal => ({
    id: String(appeal),
    problemId: id,
    appeal: solutions[appeal],
    displaySequence: i,
  })),
})

export const problems = [
  problem(11, 2, 1, 'Something was missing or wrong 餐品缺少或送错', [2, 3, 5]),
  problem(12, 1, 1, 'It was cold, spilt or not fresh 餐品变凉、洒漏或不新鲜', [2, 3]),
  problem(13, 3, 0, 'It came too late 配送超时', [3, 6, 4]),
  problem(14, 4, 0, 'It went to the wrong address 送错地址', [1, 2, 3]),
  problem(15, 5, 1, 'Something else 其他问题', [6, 3]),
]
