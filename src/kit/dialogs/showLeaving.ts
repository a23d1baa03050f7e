import { nextTick } from 'vue'
import { atRest } from '@/kit/timing'
import { openWindows } from './dialogs'

/**
 * Lets a window go as it came. The page below can be used meanwhile, as this only shows what was in the window. It has to be
 * called before Vue removes that: afterwards, nobody knows how far it was scrolled.
 */
export async function showLeaving(dialog: HTMLDialogElement) {
  if (!dialog.open) return
  const windows = [...openWindows]
  const below = windows[windows.indexOf(dialog) - 1] ?? document.body
  const content = dialog.firstElementChild!
  const scrolled = [content, ...content.querySelectorAll('*')]
    .map((part) => ({ part, left: part.scrollLeft, top: part.scrollTop }))
    .filter(({ left, top }) => left || top)
  await nextTick()

  const leaving = dialog.cloneNode() as HTMLDialogElement
  leaving.removeAttribute('open')
  leaving.classList.add('leaving')
  leaving.inert = true
  leaving.append(content)
  below.append(leaving)
  for (const { part, ...place } of scrolled) part.scrollTo({ ...place, behavior: 'instant' })
  await atRest(content)
  leaving.remove()
}
