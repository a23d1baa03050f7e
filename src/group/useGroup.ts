import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import { cartKeyOf, useCart } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { onNewsAnywhere } from '@/app/news'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { findPlace, findPlaceAnew } from '@/app/place/findPlace'
import { showFailure } from '@/app/services/calls'
import { useSession } from '@/app/session'
import { useSentOrders } from '@/checkout/order/sentOrders'
import type { LoadState } from '@/components/list/outcome'
import { useNewestAnswer } from '@/components/list/useNewestAnswer'
import { homePage } from '@/home/routes'
import { showModal } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { restoreChoice } from './cart/restoreChoice'
import { findGroup, type GroupTies } from './findGroup'
import { explainEnd, openGroupOrder, type GroupEnd } from './groupEnd'
import { hasFinished, type GroupOrderInfo } from './records'
import { useRunningGroup } from './runningGroup'
import { cancelGroup, leaveGroup, reviseChoice } from './services'
import { useWhyAgain } from './whyAgain'

/**
 * The group order that the user is in. It stays up to date on every page, and a reload or a second window finds it again.
 * When it ends, the user is told once.
 */
export const useGroup = defineStore('group', () => {
  const session = useSession()
  const running = useRunningGroup()

  const info = shallowRef<GroupOrderInfo & Pick<GroupTies, 'orderTransactionId'>>()
  const id = computed(() => info.value?.orderTransactionId ?? 0)
  /** The key of the user's own cart in the group. */
  const cartKey = computed(() => cartKeyOf({ orderTransactionId: id.value }))
  /** The user who leads the group. */
  const leader = ref(0)
  const isLeader = computed(() => leader.value === session.userId)

  const own = computed(() => info.value?.orderUserList?.find(({ userId }) => userId === session.userId))
  /** The user first, and then the others in the order in which they came. */
  const members = computed(() => {
    const { orderUserList = [] } = info.value ?? {}
    return own.value ? [own.value, ...orderUserList.filter((member) => member !== own.value)] : orderUserList
  })
  /** One of those where the group orders. All are in the same country, and in the same area if there are several. */
  const restaurant = computed(
    () =>
      info.value?.restaurantList?.[0]
      ?? members.value.flatMap(({ orderRestaurantList = [] }) => orderRestaurantList)[0],
  )
  const countryCode = computed(() => info.value?.countryCode ?? restaurant.value?.countryCode ?? usePlace().countryCode)
  const finished = computed(() => members.value.filter(hasFinished).length)
  /** The user has submitted their dishes. */
  const hasChosen = computed(() => Boolean(own.value && hasFinished(own.value)))
  const whyAgain = useWhyAgain(
    () => own.value,
    () => members.value,
  )

  /** The number of open pages that need the group. They close when it ends. */
  const pages = ref(0)

  /** This device has just learnt of the group, and the user may have submitted dishes on another one. */
  let isNewHere = false

  /** Answers have some of the group's fields. The others stay as they are. */
  function show(group: GroupOrderInfo, ties: GroupTies) {
    const { orderTransactionId } = ties
    info.value = { ...(id.value === orderTransactionId && info.value), ...group, orderTransactionId }
    leader.value = ties.leader
    isNewHere ||= running.orderTransactionId !== orderTransactionId
    running.$patch(ties)
    // The answer to somebody who joins doesn't say what the members have chosen.
    if (!own.value) return
    if (isNewHere && !useCart(cartKey.value).lines.value.length) restoreChoice(cartKey.value, own.value)
    isNewHere = false
  }

  /** The user is ending the group, or reads that it has ended. */
  let isEnding = false

  const { state, load, tryAgain } = useNewestAnswer(
    () => findGroup(info.value),
    ({ end, group, ties }): LoadState => {
      if (isEnding) return 'done'
      if (end) void whileEnding(() => close(end))
      else if (group && ties) show(group, ties)
      else info.value = undefined
      return 'done'
    },
  )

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
    const key = cartKeyOf({ orderTransactionId })
    useCart(key).clear()
    delete useSentOrders().orders[key]
    running.$reset()
  }

  /** The invitation may have moved the app to another country. Pages that are open there change with the place. */
  function returnFromAbroad() {
    findPlaceAnew()
    void findPlace()
  }

  async function close(end: GroupEnd) {
    const ended = running.orderTransactionId
    // The user has ended the group in another window, or has read there that it is over.
    if (!ended) return
    const isLed = running.leader === session.userId
    let order = end.orderTransactionId
    // Leaders have ordered or cancelled themselves, perhaps just before a reload or on another phone.
    if (isLed && order) useCheckoutMemory().forgetOrder(cartKeyOf({ orderTransactionId: order }))
    const userKnows = isLed && (order ? pages.value > 0 : end.why === 'group.errors.c')
    if (!userKnows) order = await explainEnd(end)
    // Whoever reloads before they have read it is told again.
    if (running.orderTransactionId === ended) {
      // Whoever is still in the group finds their dishes when they enter it again.
      if (end.isUnsure) running.$reset()
      else forget()
    }
    returnFromAbroad()
    if (order) await openGroupOrder(order, session.userId)
    else if (pages.value) await switchTab(homePage)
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

  let nextLoad: Promise<boolean> | undefined
  /** Loads once for everything that members do at about the same time. */
  const loadSoon = () =>
    (nextLoad ??= pause(300).then(() => {
      nextLoad = undefined
      return load()
    }))
  watch(
    () => running.orderTransactionId > 0 && session.isSignedIn,
    (isOpen, _, onCleanup) => {
      if (isOpen) onCleanup(onNewsAnywhere(loadSoon))
    },
    { immediate: true },
  )

  return {
    info,
    id,
    cartKey,
    restaurant,
    countryCode,
    currency: computed(() => currencyOf({ countryCode: countryCode.value })),
    leader,
    isLeader,
    members,
    own,
    finished,
    choosing: computed(() => members.value.length - finished.value),
    hasChosen,
    /** Why the services want the user to choose again, if they do. */
    whyAgain,
    pages,
    state,
    refresh: load,
    tryAgain,

    /** Shows a group that the user has just started or joined. */
    async enter(group: GroupOrderInfo, ties: GroupTies) {
      show(group, ties)
      await load()
    },
    /** Lets the user change the dishes that they have submitted. Answers whether they can. */
    async revise() {
      const query = { userId: session.userId, orderTransactionId: id.value }
      const reply = await reviseChoice(query, { loading: 'common.waiting', otherwise: 'tips.requestFailed' })
      if (reply.ok) {
        restoreChoice(cartKey.value, own.value!)
        const orderUserList = members.value.map((member) => (member === own.value ? { ...member, status: '' } : member))
        info.value = { ...info.value!, orderUserList }
      }
      void load()
      return reply.ok
    },
    /** Asks the user, and then cancels the group if they lead it, or takes them out of it. */
    async end() {
      const [title, question, send, whyOver] = isLeader.value
        ? (['together.cancel', 'group.cancelTip', cancelGroup, 'group.errors.c'] as const)
        : (['together.leave', 'together.leaveTip', leaveGroup, 'together.missing'] as const)
      const texts = { title: t(title), content: t(question), cancelText: t('together.stay') }
      if (!(await showModal({ ...texts, showCancel: true }))) return
      await whileEnding(async () => {
        const query = { userId: session.userId, orderTransactionId: id.value }
        const reply = await send(query, { loading: 'common.waiting' })
        // The services may have done it all the same: if their answer got lost, browsers ask again, and that is refused.
        const found = reply.ok ? undefined : await findGroup(info.value)
        const end = found?.ok ? found.data.end : undefined
        if (reply.ok || (end?.why === whyOver && !end.isUnsure)) {
          forget()
          returnFromAbroad()
          if (pages.value) await switchTab(homePage)
        } else if (!end) showFailure(reply, 'tips.requestFailed')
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
