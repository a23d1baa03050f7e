import { showModal } from '@/kit/dialogs'
import { savePicture, tellSaved } from '@/kit/media/savePicture'
import { t } from '@/locale'

interface Words {
  /** Whether he wants it. */
  question: string
  /** What to do with it. */
  saved: string
  confirmText?: string
}

/** Saves the code that leads into a group, if the user agrees. The other app reads it from the photo album. */
export async function saveCode(code: string, name: string, { question, saved, confirmText }: Words) {
  const isWanted = await showModal({
    content: question,
    showCancel: true,
    cancelText: t('scan.i'),
    confirmText: t('scan.h'),
  })
  if (!isWanted) return
  const isSaved = await savePicture(code, name)
  if (isSaved) void showModal({ title: t('scan.j'), content: saved, confirmText })
  else tellSaved(isSaved)
}
