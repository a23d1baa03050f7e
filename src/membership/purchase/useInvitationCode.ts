import { computed, onScopeDispose, ref, watch } from 'vue'
import type { BillCycle } from '@/app/memberCards'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { checkInvitationCode } from '../services'

/** How long the user has to stop typing, in ms. */
const PAUSE = 500

interface Options {
  code: () => string
  /** The plan that the code should pay for. */
  billCycle: () => BillCycle | ''
  /** Shorter codes are only checked when the user wants to buy. */
  leastLength: number
}

/** Checks an invitation code while the user types. It counts only for the very code and plan that were checked. */
export function useInvitationCode({ code, billCycle, leastLength }: Options) {
  const typed = computed(() => code().trim())
  const question = computed(() => `${billCycle()} ${typed.value}`)
  /** Why a code was refused, by question. Accepted ones have an empty text. */
  const answers = ref<Partial<Record<string, string>>>({})
  const answer = computed(() => (typed.value ? answers.value[question.value] : undefined))

  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  async function check() {
    clearTimeout(timer)
    if (!typed.value || answer.value !== undefined) return
    const asked = question.value
    const reply = await checkInvitationCode({ code: typed.value, billCycle: billCycle() })
    if (reply.ok) answers.value[asked] = ''
    else if (reply.reason === 'refused') answers.value[asked] = reply.message || t('membership.noSuchCode')
    else showToast(t('tips.requestFailed'))
  }

  // A code that stands there when the user chooses another plan is checked again, however short it is.
  watch([typed, billCycle], ([code], [before]) => {
    clearTimeout(timer)
    if (code && (code === before || code.length >= leastLength)) timer = setTimeout(check, PAUSE)
  })

  return {
    check,
    /** The code pays for the card. */
    applies: computed(() => answer.value === ''),
    fault: computed(() => answer.value || undefined),
    /** Nobody knows yet what the code is worth. */
    isUnchecked: computed(() => Boolean(typed.value) && answer.value === undefined),
    /** Somebody else may have used it meanwhile. */
    forget() {
      answers.value = {}
    },
  }
}
