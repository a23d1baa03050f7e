import { ref, useTemplateRef } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

/** The form with `ref="form"`: it is sent once at a time, and leads the user to what is missing. */
export function useForm() {
  const form = useTemplateRef<HTMLFormElement>('form')
  const sending = ref(false)

  const goTo = (field: string) => (form.value?.elements.namedItem(field) as HTMLElement | null)?.focus()

  return {
    sending,
    goTo,
    refuse(field: string, why: MessageKey) {
      showToast(t(why))
      goTo(field)
    },
    /** Makes an action that doesn't begin again before it has ended. */
    once: (send: () => Promise<unknown>) => async () => {
      if (sending.value) return
      sending.value = true
      await send().finally(() => { sending.value = false })
    },
  }
}
