import { isSoldOut, type Line, readLine, type SentLine } from '../checkout/lines.ts'
import type { Quote } from '../checkout/price/quote.ts'
import { insist } from '../server/refusal.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'
import type { World } from '../world/world.ts'

/** Somebody in a group order, the leader too. */
export interface Member {
  userId: number
  /** Whoever joins a group later, or once more, has a higher number. */
  joined: number
  isChoosing: boolean
  /** What was submitted last. */
  choice?: Choice
}

export interface Choice {
  lines: SentLine[]
  orderRemark: string
  driverRemark: string
}

export interface Group {
  orderTransactionId: number
  /** "A": open. "I": the leader cancelled it. "S": the leader ordered. */
  status: 'A' | 'I' | 'S'
  leader: number
  /** In the order in which they joined. */
  members: Member[]
  /** The restaurants that the group can order from. */
  restaurants: CatalogueRestaurant[]
  /** The area of these restaurants. Groups of a single restaurant have none. */
  areaId?: number
  /** The fees of the leader's last quote, which everybody shares. */
  fees: Pick<Quote, 'deliveryfee' | 'platformPackageFee'>
}

const texts = {
  unknown: { en: 'There is no such group order', zh: '未找到群点餐信息' },
  stranger: { en: "You aren't in this group order", zh: '您不在此群点餐中' },
  cancelled: { en: 'The leader has cancelled this group order', zh: '发起人已取消本次群点餐' },
  ordered: { en: 'The leader has ordered already', zh: '该群点餐已被发起人提交' },
  leaderOnly: { en: 'Only the leader can do this', zh: '仅发起人可以操作' },
  leaderStays: { en: "You lead this group order, so you can't leave it", zh: '您是发起人，无法退出群点餐' },
}

const memberOf = ({ members }: Group, userId: number) => members.find((member) => member.userId === userId)

/**
 * The members who have finished, with the lines of their orders. Somebody whose dish is sold out or has another price now
 * has to choose again. The last one goes to whoever joined first.
 */
export function finishedOf(world: World, { members }: Group) {
  const wanted: Line[] = []
  return members.flatMap(({ choice, isChoosing, userId }) => {
    if (!choice || isChoosing) return []
    const lines = choice.lines.flatMap((sent) => readLine(world, sent, userId) ?? [])
    const isThere = (line: Line) => line.price === line.sent.dishPrice && !isSoldOut(line, [...wanted, ...lines])
    if (lines.length < choice.lines.length || !lines.every(isThere)) return []
    wanted.push(...lines)
    return { userId, choice, lines }
  })
}

/** The group orders. Whatever changes in one of them is news for its members. */
export function createGroups({ orders, sockets }: World) {
  const all: Group[] = []
  let lastJoined = 0

  const newMember = (userId: number): Member => ({ userId, joined: ++lastJoined, isChoosing: true })

  function notify({ members }: Group) {
    for (const { userId } of members) sockets.push(userId)
  }

  function find(id?: number | string) {
    const group = all.find(({ orderTransactionId }) => orderTransactionId === Number(id))
    insist(group, texts.unknown)
    return group
  }

  /** A group with one of its members. */
  function findFor(userId: number, id?: number | string) {
    const group = find(id)
    const member = memberOf(group, userId)
    insist(member, texts.stranger)
    return { group, member }
  }

  /** A group with one of its members, for what can only be done while it is open. */
  function findOpen(userId: number, id?: number | string) {
    const found = findFor(userId, id)
    insist(found.group.status !== 'I', texts.cancelled)
    insist(found.group.status === 'A', texts.ordered)
    return found
  }

  /** An open group, for its leader. */
  function findLed(userId: number, id?: number | string) {
    const { group } = findOpen(userId, id)
    insist(group.leader === userId, texts.leaderOnly)
    return group
  }

  return {
    all,
    findFor,
    findOpen,
    findLed,
    notify,

    /** The open group that a user joined last. */
    lastOf: (userId: number) =>
      all
        .flatMap((group) => (group.status === 'A' ? { group, joined: memberOf(group, userId)?.joined ?? 0 } : []))
        .filter(({ joined }) => joined)
        .sort((one, other) => other.joined - one.joined)[0]?.group,

    /** Starts a group. A leader who starts the same one twice gets the first one again. */
    start(leader: number, where: Pick<Group, 'restaurants' | 'areaId'>) {
      const isSame = ({ areaId, restaurants }: Group) =>
        areaId === where.areaId && (areaId !== undefined || restaurants[0] === where.restaurants[0])
      const started = all.find((group) => group.status === 'A' && group.leader === leader && isSame(group))
      if (started) return started
      const group: Group = {
        // The order of the group gets the same id.
        orderTransactionId: Number(orders.nextNames(where.restaurants[0]!.record.countryCode).orderTransactionId),
        status: 'A',
        leader,
        members: [newMember(leader)],
        fees: { deliveryfee: 0 },
        ...where,
      }
      all.push(group)
      return group
    },

    /** Nothing changes for members, nor where the group is closed. */
    join(userId: number, id?: number | string) {
      const group = find(id)
      const member = memberOf(group, userId)
      if (member) member.joined = ++lastJoined
      else if (group.status === 'A') {
        group.members.push(newMember(userId))
        notify(group)
      }
      return group
    },

    choose(userId: number, { orderTransactionId }: Group, choice: Choice) {
      const { group, member } = findOpen(userId, orderTransactionId)
      Object.assign(member, { choice, isChoosing: false })
      notify(group)
    },

    chooseAgain(userId: number, id?: number | string) {
      const { group, member } = findOpen(userId, id)
      if (member.isChoosing) return
      member.isChoosing = true
      notify(group)
    },

    leave(userId: number, id?: number | string) {
      const { group, member } = findOpen(userId, id)
      insist(group.leader !== userId, texts.leaderStays)
      notify(group)
      group.members.splice(group.members.indexOf(member), 1)
    },

    /** Tells everybody but the leader, who has just asked for them. */
    setFees(group: Group, { deliveryfee, platformPackageFee }: Group['fees']) {
      const { fees, leader, members } = group
      if (deliveryfee === fees.deliveryfee && platformPackageFee === fees.platformPackageFee) return
      group.fees = { deliveryfee, platformPackageFee }
      for (const { userId } of members) if (userId !== leader) sockets.push(userId)
    },

    close(group: Group, status: 'I' | 'S') {
      group.status = status
      notify(group)
    },
  }
}
