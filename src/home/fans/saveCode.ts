import { showModal } from '@/kit/dialogs'
import { savePicture, showSaved } from '@/kit/media/savePicture'
import { t } from '@/locale'

interface Texts {
  question: string
  /** Says what to do with the saved code. */
  saved: string
  confirmText?: string
}

/** Saves the QR code of a group to the photo album, if the user agrees. The other app reads it from there. */
export async function saveCode(code: string, name: string, { question, saved, confirmText }: Texts) {
  const isConfirmed = await showModal({
    content: question,
    showCancel: true,
    cancelText: t('scan.i'),
    confirmText: t('scan.h'),
  })
  if (!isConfirmed) return
  const isSaved = await savePicture(code, name)
  if (isSaved) void showModal({ title: t('scan.j'), content: saved, confirmText })
  else showSaved(isSaved)
}
