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
}

interface ActionSheetOptions {
  title?: string
  actions: string[]
  /** The place of the one that holds now, where one does. */
  chosen?: number
}

interface Question {
  modal?: ModalOptions
  actions?: ActionSheetOptions
}

let count = 0
const questions = shallowReactive<(Question & { id: number; answer: (answer?: number) => void })[]>([])

/** The one that is on the screen; the next one waits until it is answered. */
export const question = computed(() => questions[0])

/** Answers it with the place of what was chosen; with nothing when it was left. */
export const answerQuestion = (answer?: number) => questions.shift()?.answer(answer)

const ask = (asked: Question) =>
  new Promise<number | undefined>((answer) => {
    questions.push({ ...asked, id: ++count, answer })
  })

/** Asks, or just tells: true when confirmed, false when cancelled or left by the way back. */
export const showModal = async (modal: ModalOptions) => (await ask({ modal })) !== undefined

/** Lets one of several actions be chosen: its place in the list, or nothing. */
export const showActionSheet = (actions: ActionSheetOptions) => ask({ actions })

/** The windows that are open over the page in front, the newest last. */
export const openWindows = shallowReactive(new Set<HTMLDialogElement>())

export interface Toast {
  text: string
  icon?: 'success' | 'error'
}

export const toast = shallowRef<Toast>()
let toastEnds: ReturnType<typeof setTimeout>

/** A short message that goes by itself. A newer one takes its place. */
export function showToast(text: string, { icon, duration = 1800 }: { icon?: Toast['icon']; duration?: number } = {}) {
  toast.value = { text, icon }
  clearTimeout(toastEnds)
  toastEnds = setTimeout(() => {
    toast.value = undefined
  }, duration)
}

const loadings = shallowReactive(new Set<{ text: TextKey; page: typeof topPage.value }>())
export const loading = computed(() => [...loadings].findLast(({ page }) => page === topPage.value))

/**
 * Shows that something is under way and holds back taps until the function it returns is called, or the user has left the
 * page: an answer may never come.
 */
export function showLoading(text: TextKey) {
  const one = { text, page: topPage.value }
  loadings.add(one)
  return () => {
    loadings.delete(one)
  }
}
