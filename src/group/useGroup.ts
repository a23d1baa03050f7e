import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { cartKey, useCart } from '@/app/carts'
import { onNewsAnywhere } from '@/app/news'
import { getOwnGroup } from '@/app/orders/ownGroup'
import { usePlace } from '@/app/place'
import { mapReply, type Reply } from '@/app/services/http'
import { loadUserInfo, useSession } from '@/app/session'
import { useSentOrders } from '@/checkout/order/sentOrders'
import type { LoadState, Outcome } from '@/components/list/outcome'
import { useNewestAnswer } from '@/components/list/useNewestAnswer'
import { homePage } from '@/home/routes'
import { showModal, showToast } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { locale, t } from '@/locale'
import { endOf, tellEnd, type GroupEnd } from './groupEnd'
import { useRunningGroup } from './runningGroup'
import {
  cancelGroup,
  createGroup,
  getGroup,
  joinGroup,
  leaveGroup,
  reviseChoice,
  type GroupMember,
  type GroupOrderInfo,
} from './services'

export const hasFinished = ({ status }: GroupMember) => status === 'finished'

/**
 * The group order that the user is in. It stays up to date on every page, and a reload or a second window finds it again.
 * When it ends, the user is told once.
 */
export const useGroup = defineStore('group', () => {
  const session = useSession()
  const running = useRunningGroup()

  const info = shallowRef<GroupOrderInfo>()
  const id = computed(() => info.value?.orderTransactionId ?? 0)
  /** The key of the user's own cart in the group. */
  const skey = computed(() => cartKey({ orderTransactionId: id.value }))
  const isLeader = computed(() => info.value?.inviteUserId === session.userId)

  const own = computed(() => info.value?.orderUserList?.find(({ userId }) => userId === session.userId))
  /** The user first, and then the others in the order in which they came. */
  const members = computed(() => {
    const { orderUserList = [] } = info.value ?? {}
    return own.value ? [own.value, ...orderUserList.filter((member) => member !== own.value)] : orderUserList
  })
  const finished = computed(() => members.value.filter(hasFinished).length)
  /** The user has submitted their dishes. */
  const hasChosen = computed(() => Boolean(own.value && hasFinished(own.value)))

  /** The number of open pages that need the group. They close when it ends. */
  const pages = ref(0)

  /** Fills the user's cart with the dishes that they have submitted. */
  function restoreCart() {
    const {
      driverRemark: rider = '',
      orderDishList = [],
      orderRemark: order = '',
      orderRestaurantList = [],
    } = own.value!
    running.remarks = { order, rider }
    if (!orderDishList.length) return
    const cart = useCart(skey.value)
    cart.clear()
    for (const line of orderDishList) {
      const restaurant = orderRestaurantList.find(({ restaurantId }) => restaurantId === line.restaurantId)
      if (restaurant) cart.add(line, restaurant)
    }
  }

  /** Whether the user may have submitted dishes on another device. */
  let isNewHere = false

  function take(group: GroupOrderInfo) {
    info.value = id.value === group.orderTransactionId ? { ...info.value, ...group } : group
    if (running.orderTransactionId !== id.value) {
      running.$patch({ orderTransactionId: id.value, hasSubmitted: false })
      isNewHere = true
    }
    if (running.hasSubmitted && !hasChosen.value) showToast(t('together.again'), { duration: 5000 })
    running.hasSubmitted = hasChosen.value
    if (!isNewHere || !own.value) return
    isNewHere = false
    if (!useCart(skey.value).lines.value.length) restoreCart()
  }

  /** Asks for the group. The answer is empty if the user is in none. */
  async function find(): Promise<Outcome<{ group?: GroupOrderInfo; end?: GroupEnd }>> {
    const { userId } = session
    const none = { ok: true, data: {} } as const
    if (!userId) return none
    let { orderTransactionId } = running
    let inviteUserId = info.value?.inviteUserId
    if (!orderTransactionId) {
      const own = await getOwnGroup({ userId })
      if (!own.ok) return own
      if (!own.data?.orderTransactionId) return none
      ;({ orderTransactionId, inviteUserId } = own.data)
    }
    const reply = await getGroup({ userId, inviteUserId, orderTransactionId })
    // After the end of a session, a refusal says nothing about the group.
    if (!reply.ok && (reply.reason !== 'refused' || session.userId !== userId)) return reply
    return { ok: true, data: { group: reply.ok ? reply.data : undefined, end: endOf(reply, { userId }) } }
  }

  /** The user is ending the group, or reads that it has ended. */
  let isEnding = false

  const { state, load, tryAgain } = useNewestAnswer(find, ({ group, end }): LoadState => {
    if (isEnding) return 'done'
    if (end) void whileEnding(() => close(end))
    else if (group) take(group)
    else info.value = undefined
    return 'done'
  })

  /** Runs what ends the group. Meanwhile its pages keep what they show, and nobody is told that it has ended. */
  async function whileEnding(act: () => Promise<unknown>) {
    isEnding = true
    try {
      await act()
    } finally {
      isEnding = false
      if (running.orderTransactionId) void load()
      else info.value = undefined
    }
  }

  function forget() {
    // After a reload the group may have ended before its record was loaded.
    const { orderTransactionId } = running
    const key = cartKey({ orderTransactionId })
    useCart(key).clear()
    delete useSentOrders().orders[key]
    running.$reset()
  }

  async function close(end: GroupEnd) {
    const isKnown = !running.orderTransactionId || (isLeader.value && end.why === 'group.errors.c')
    forget()
    // The user has ended it in another window, or has been told there.
    if (isKnown) return
    if (!(await tellEnd(end, session.userId)) && pages.value) await switchTab(homePage)
  }

  // Another window has ended the group, or joined another one.
  watch(
    () => running.orderTransactionId,
    (orderTransactionId) => {
      if (isEnding || orderTransactionId === id.value) return
      if (orderTransactionId) void load()
      else info.value = undefined
    },
  )

  let nextLoad: ReturnType<typeof setTimeout> | undefined
  /** When many choose at the same time, one question is for all their news. */
  function loadSoon() {
    nextLoad ??= setTimeout(() => {
      nextLoad = undefined
      void load()
    }, 300)
  }
  watch(
    () => running.orderTransactionId > 0 && session.isSignedIn,
    (isOpen, _, onCleanup) => {
      if (isOpen) onCleanup(onNewsAnywhere(loadSoon))
    },
    { immediate: true },
  )

  /** How the user appears to the others. */
  async function guest() {
    // It isn't loaded yet right after a sign-in.
    if (session.userInfo.avatarUrl === undefined) await loadUserInfo()
    const { nickName = '', avatarUrl: userHeadImg } = session.userInfo
    return { userId: session.userId, nickName, userHeadImg, locale: locale.value }
  }

  /** Takes the answer to the user's wish to be in a group. Answers why they aren't, if so. */
  async function enter(reply: Reply<GroupOrderInfo | null>): Promise<GroupEnd | 'unreachable' | undefined> {
    if (!reply.ok && reply.reason !== 'refused') return 'unreachable'
    const end = endOf(reply, { userId: session.userId, isJoining: true })
    if (end || !reply.ok || !reply.data) return end
    const place = usePlace()
    const { countryCode = place.countryCode } = reply.data
    if (countryCode !== place.countryCode) place.set({ countryCode })
    take(reply.data)
    await load()
  }

  return {
    info,
    id,
    skey,
    isLeader,
    members,
    own,
    finished,
    choosing: computed(() => members.value.length - finished.value),
    hasChosen,
    pages,
    state,
    refresh: load,
    tryAgain,

    /** Starts a group order, for one restaurant or for those of an area. */
    async start(where: { restaurantId?: number; combineOrderAreaId?: number }) {
      const user = await guest()
      const reply = await createGroup({ ...user, inviteUserId: user.userId, ...where })
      const isOpen = { status: 'A', inviteUserId: user.userId } as const
      return enter(mapReply(reply, (group) => (group?.orderTransactionId ? { ...group, ...isOpen } : null)))
    },
    async join(invitation: { inviteUserId?: number; orderTransactionId?: number | string }) {
      const user = await guest()
      const reply = await joinGroup({ ...user, ...invitation })
      if (!reply.ok || reply.data?.status === 'A') return enter(reply)
      // Only members see what a closed group has ordered.
      const known = await getGroup({ userId: user.userId, ...invitation })
      const end = await enter(known.ok ? known : reply)
      const isRunning = running.orderTransactionId === Number(invitation.orderTransactionId)
      // The page tells it. Otherwise the user would read it twice.
      if (end && end !== 'unreachable' && isRunning && session.userId === user.userId) forget()
      return end
    },
    /** Lets the user change the dishes that they have submitted. Answers whether they can. */
    async revise() {
      running.hasSubmitted = false
      const query = { userId: session.userId, orderTransactionId: id.value }
      const reply = await reviseChoice(query, { loading: 'common.waiting', otherwise: 'tips.requestFailed' })
      if (reply.ok) {
        restoreCart()
        const orderUserList = members.value.map((member) => (member === own.value ? { ...member, status: '' } : member))
        info.value = { ...info.value!, orderUserList }
      }
      void load()
      return reply.ok
    },
    /** Cancels the group if the user leads it, or else leaves it, after asking. */
    async end() {
      const [title, question, send] = isLeader.value
        ? (['together.cancel', 'group.cancelTip', cancelGroup] as const)
        : (['together.leave', 'together.leaveTip', leaveGroup] as const)
      const texts = { title: t(title), content: t(question), cancelText: t('together.stay') }
      if (!(await showModal({ ...texts, showCancel: true }))) return
      await whileEnding(async () => {
        const query = { userId: session.userId, orderTransactionId: id.value }
        const reply = await send(query, { loading: 'common.waiting', otherwise: 'tips.requestFailed' })
        if (!reply.ok) return
        forget()
        await switchTab(homePage)
      })
    },
    whileEnding,
    /** Forgets the group once its order is accepted. */
    forget,
    $reset() {
      info.value = undefined
    },
  }
})
