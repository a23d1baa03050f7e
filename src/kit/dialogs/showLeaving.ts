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
    .map((part) => ({ part, top: part.scrollTop }))
    .filter(({ top }) => top)
  await nextTick()

  const leaving = dialog.cloneNode() as HTMLDialogElement
  leaving.removeAttribute('open')
  leaving.classList.add('leaving')
  leaving.inert = true
  leaving.append(content)
  below.append(leaving)
  for (const { part, top } of scrolled) part.scrollTop = top
  await atRest(content)
  leaving.remove()
}
