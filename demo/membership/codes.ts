import type { BillCycle } from '@/app/memberCards'
import type { MembershipOrderDetail } from '@/app/orders'
import type { Placed } from '../orders/orders.ts'
import { insist } from '../server/refusal.ts'

interface InvitationCode {
  code: string
  /** The plans that it pays for. */
  cycles: BillCycle[]
  /** The order that it pays for. */
  order?: Placed<MembershipOrderDetail>
}

const texts = {
  unknown: { en: "This invitation code doesn't exist", zh: '邀请码不存在' },
  spent: { en: 'This invitation code has been used', zh: '邀请码已被使用' },
  otherPlan: { en: 'This invitation code is for another plan', zh: '邀请码不适用于该方案' },
}

const code = (code: string, ...cycles: BillCycle[]): InvitationCode => ({ code, cycles })

/** Each of these codes pays for one plan, once. */
export function createInvitationCodes() {
  const all = [
    code('DUMPLING', 'oneTimeForMonth'),
    code('WONTON', 'oneTimeForMonth'),
    code('LONGNOODLE', 'oneTimeForYear'),
    code('HOTPOT', 'monthly', 'oneTimeForMonth', 'oneTimeForYear'),
  ]
  return {
    all,
    /** Finds a code that a user can use for a plan, and refuses any other. A new order may take it from an unpaid one. */
    insistUsable(name: string, userId: number, billCycle?: string) {
      const found = all.find(({ code }) => code === name.trim().toUpperCase())
      insist(found, texts.unknown)
      const { order } = found
      insist(!order || (order.userId === userId && order.record.payStatus === '0'), texts.spent)
      insist(!billCycle || found.cycles.includes(billCycle as BillCycle), texts.otherPlan)
      return found
    },
  }
}
