import { computed, shallowRef, watch } from 'vue'
import { addressBookPage } from '@/account/routes'
import type { OrderRecord } from '@/app/orders'
import { splitAddress } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import { useSession } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { showActionSheet, showToast } from '@/kit/dialogs'
import { open, switchTab, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '../routes'
import { useDrafts } from './drafts'
import { faultsOf, requestOf, RIGHT_ADDRESS, type Faults } from './requestForm'
import { requestAfterSale, type Problem } from './services'

/** So long after the last change the form says what isn't right, in milliseconds. */
const THINKING = 500

/**
 * What a user asks for after an order. There has to be a problem that it can have. `reload` shows how things stand with the
 * order now, and tells whether it has a request.
 */
export function useRequestForm(order: OrderRecord, problems: Problem[], reload: () => Promise<boolean>) {
  const { orderTransactionId: orderId } = order
  const { isOnTop } = usePage()
  const { goTo, once, sending } = useForm()
  const drafts = useDrafts()
  const { draft, photos } = drafts.of(order)

  const problemId = computed({
    get: () => (problems.some(({ id }) => String(id) === draft.problemId) ? draft.problemId : String(problems[0]!.id)),
    // What can be wished for belongs to a problem.
    set: (problemId) => Object.assign(draft, { problemId, appealId: '' }),
  })
  const problem = computed(() => problems.find(({ id }) => String(id) === problemId.value)!)
  const request = computed(() =>
    requestOf(draft, {
      orderId,
      problem: problem.value,
      photos: photos.paths.value.map(pictureAddress),
      userId: useSession().userId,
    }),
  )

  const faults = shallowRef<Faults>({})
  let timer: ReturnType<typeof setTimeout>
  function check() {
    clearTimeout(timer)
    faults.value = faultsOf(request.value)
    return Object.keys(faults.value)[0]
  }
  function checkSoon() {
    clearTimeout(timer)
    timer = setTimeout(check, THINKING)
  }
  watch(() => [draft.email, draft.phone, draft.description, draft.address, draft.appealId], checkSoon)

  async function chooseAppeal() {
    const { appealVOS } = problem.value
    const index = await showActionSheet({
      title: t('asale.a8'),
      actions: appealVOS.map(({ appeal }) => appeal),
      chosen: appealVOS.findIndex(({ id }) => id === draft.appealId),
    })
    if (index !== undefined) draft.appealId = appealVOS[index]!.id
  }

  async function chooseAddress() {
    const address = await open(addressBookPage, { navigationType: 5 })
    if (address) draft.address = t('afterSale.rightAddress', { address: splitAddress(address) })
  }

  const submit = once(async () => {
    const { appealId, items, photoUrlList } = request.value
    if (appealId !== RIGHT_ADDRESS && photos.isUploading.value) return showToast(t('asale.b1'))
    if (items.length && !photoUrlList.length) return showToast(t('asale.b2'))
    const wrong = check()
    if (wrong) {
      showToast(t('afterSale.incomplete'))
      return goTo(wrong)
    }

    const reply = await requestAfterSale(request.value)
    if (reply.ok) {
      showToast(reply.message, { icon: 'success' })
      if (isOnTop()) await switchTab(ordersPage)
      return drafts.drop(orderId)
    }
    // It may be too late by now, another window may have been quicker, or this very answer got lost.
    const isAsked = await reload()
    if (reply.message) showToast(reply.message)
    else if (!isAsked) showToast(t('tips.requestFailed'), { icon: 'error' })
  })

  return { chooseAddress, chooseAppeal, checkSoon, draft, faults, photos, problemId, request, sending, submit }
}
