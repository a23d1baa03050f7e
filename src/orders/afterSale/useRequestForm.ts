/*
 * Keeps the state of the after-sale form and sends it. The draft and its photos come from the
 * drafts store, and `request` is derived from them, so the checks and the sending work on the same
 * data. Edits lead to a delayed check, while `submit` checks at once, sends, and then reloads
 * whatever the answer was.
 */
import { computed, shallowRef, watch } from 'vue'
import { addressBookPage } from '@/account/routes'
import type { OrderRecord } from '@/app/orders'
import { addressAsText } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import { useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { showActionSheet, showToast } from '@/kit/dialogs'
import { open, switchTab, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '../routes'
import { useDrafts } from './drafts'
import { faultsOf, possibleClaims, requestOf, RIGHT_ADDRESS, type Faults } from './requestForm'
import { requestAfterSale, type Problem } from './services'

const CHECK_DELAY = 500

/**
 * The form of an after-sale request. `problems` has at least one entry. `reload` loads the order again, opens the page of its
 * request if it has one now, and answers whether it has.
 */
export function useRequestForm(order: () => OrderRecord, problems: () => Problem[], reload: () => Promise<boolean>) {
  const { orderTransactionId: orderId } = order()
  const { isOnTop } = usePage()
  const { goTo, once, sending } = useForm()
  const drafts = useDrafts()
  const { draft, photos } = drafts.draftOf(order())

  // The draft may name no problem, or one that the list doesn't have; the first problem stands in
  // then. This is why the list must not be empty.
  const problem = computed(() => problems().find(({ id }) => String(id) === draft.problemId) ?? problems()[0]!)
  const problemId = computed({
    get: () => String(problem.value.id),
    // Each problem has its own appeals.
    set: (problemId) => Object.assign(draft, { problemId, appealId: '' }),
  })
  // Reading goes through `possibleClaims` with the order's present dishes, while the draft keeps
  // what was set. `request` therefore takes the claims from here and not from the draft.
  const claims = computed({
    get: () => possibleClaims(draft.claims, order().orderDishLists),
    set: (claims) => Object.assign(draft, { claims }),
  })
  const request = computed(() =>
    requestOf(
      { ...draft, claims: claims.value },
      {
        orderId,
        problem: problem.value,
        photos: photos.paths.value.map(pictureAddress),
        userId: useSession().userId,
      },
    ),
  )

  const faults = shallowRef<Faults>({})
  let timer: ReturnType<typeof setTimeout>
  // Drops a check that is still pending, as this one replaces it. Answers the name of the first
  // field with a fault, or undefined if there is none.
  function check() {
    clearTimeout(timer)
    faults.value = faultsOf(request.value)
    return Object.keys(faults.value)[0]
  }
  // Each call starts the delay anew: edits at 0 and 300 ms lead to one check at 800 ms.
  function checkSoon() {
    clearTimeout(timer)
    timer = setTimeout(check, CHECK_DELAY)
  }
  // The getter builds a new array on each run, so a change to one of these fields is enough to
  // trigger the check.
  watch(() => [draft.email, draft.phone, draft.description, draft.address, draft.appealId, draft.claims], checkSoon)

  async function chooseAppeal() {
    const { appealVOS } = problem.value
    const index = await showActionSheet({
      title: t('asale.a8'),
      actions: appealVOS.map(({ appeal }) => appeal),
      chosen: appealVOS.findIndex(({ id }) => id === draft.appealId),
    })
    // Index 0 is a valid choice, so only undefined may count as no choice.
    if (index !== undefined) draft.appealId = appealVOS[index]!.id
  }

  async function chooseAddress() {
    const address = await open(addressBookPage, { navigationType: 5 })
    if (address) draft.address = t('afterSale.rightAddress', { address: addressAsText(address) })
  }

  const submit = once(async () => {
    const { appealId, items, photoUrlList } = request.value
    // Photos that aren't ready hold up the sending, except when the appeal is to correct the
    // address.
    if (appealId !== RIGHT_ADDRESS && photos.whyNotReady.value) return showToast(photos.whyNotReady.value)
    // A claim for single items needs at least one photo.
    if (items.length && !photoUrlList.length) return showToast(t('asale.b2'))
    const wrongField = check()
    if (wrongField) {
      showToast(t('afterSale.incomplete'))
      return goTo(wrongField)
    }

    const reply = await requestAfterSale(request.value)
    if (reply.ok) showToast(reply.message, { icon: 'success' })
    // Even without an accepted answer there may be a request now: from another window, or only the answer got lost.
    const hasRequest = await reload()
    // The draft is dropped only after an accepted answer, so the user can try again after a
    // failure. If `reload` found a request, it has opened that page already, and neither the
    // orders tab nor a failure message is wanted.
    if (reply.ok) {
      drafts.drop(orderId)
      if (!hasRequest && isOnTop()) await switchTab(ordersPage)
    } else if (!hasRequest) showToast(reply.message || t('tips.requestFailed'))
  })

  return { checkSoon, chooseAddress, chooseAppeal, claims, draft, faults, photos, problemId, request, sending, submit }
}
