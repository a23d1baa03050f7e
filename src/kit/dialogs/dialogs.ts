import { computed, shallowReactive, shallowRef } from 'vue'
import { topPage } from '@/kit/pages/stack'
import type { TextKey } from '@/kit/texts'

export interface ModalOptions {
  title?: string
  content?: string
  /** Two buttons instead of one. */
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
  /** What the confirming button opens in the browser. */
  link?: string
  /** Closes the question without an answer, if it isn't needed any more. */
  signal?: AbortSignal
}

interface ActionSheetOptions {
  title?: string
  actions: string[]
  /** The index of the present choice. */
  chosen?: number
}

interface Question {
  modal?: ModalOptions
  actions?: ActionSheetOptions
}

let count = 0
const questions = shallowReactive<(Question & { id: number; answer: (answer?: number) => void })[]>([])

/** The question on the screen. The next one waits until it is answered. */
export const question = computed(() => questions[0])

/** Answers the question on the screen with the index of the chosen action, or with nothing. */
export const answerQuestion = (answer?: number) => questions.shift()?.answer(answer)

const ask = (question: Question) =>
  new Promise<number | undefined>((answer) => {
    const asked = { ...question, id: ++count, answer }
    questions.push(asked)
    question.modal?.signal?.addEventListener('abort', () => {
      const at = questions.indexOf(asked)
      if (at >= 0) questions.splice(at, 1)
      answer(undefined)
    })
  })

/** Shows a question or a notice. Answers whether the user confirmed it. */
export const showModal = async (modal: ModalOptions) => (await ask({ modal })) !== undefined

/** Lets the user choose one of several actions. Answers its index, or nothing. */
export const showActionSheet = (actions: ActionSheetOptions) => ask({ actions })

/** The windows that are open over the page in front, the newest last. */
export const openWindows = shallowReactive(new Set<HTMLDialogElement>())

export interface Toast {
  text: string
  icon?: 'success' | 'error'
  /** For screen readers alone, where others can see it without words. */
  isOnlyHeard?: boolean
}

export const toast = shallowRef<Toast>()
let toastEnds: ReturnType<typeof setTimeout>

/** Shows a short message, which disappears by itself. A newer one replaces it. */
export function showToast(
  text: string,
  { duration = 1800, ...looks }: Omit<Toast, 'text'> & { duration?: number } = {},
) {
  toast.value = { text, ...looks }
  clearTimeout(toastEnds)
  toastEnds = setTimeout(() => {
    toast.value = undefined
  }, duration)
}

const loadings = shallowReactive(new Set<{ text: TextKey; page: typeof topPage.value }>())
/** What is under way on the page in front. A question has to be answered first. */
export const loading = computed(() =>
  question.value ? undefined : [...loadings].findLast(({ page }) => page === topPage.value),
)

/**
 * Shows that something is loading, and blocks taps until the returned function is called. Leaving the page ends it, too, as
 * an answer may never come.
 */
export function showLoading(text: TextKey) {
  const added = { text, page: topPage.value }
  loadings.add(added)
  return () => {
    loadings.delete(added)
  }
}
