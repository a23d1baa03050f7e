import { showModal, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Obstacle, Spot } from '../profile'

/** The first control that isn't filled in yet, in the part of the screen with this `data-spot`. */
function findControl(spot: Spot, screen: HTMLElement) {
  const controls = screen.querySelectorAll<HTMLButtonElement | HTMLInputElement>(
    `button[data-spot=${spot}], [data-spot=${spot}] :is(button, input)`,
  )
  return [...controls].find(({ value }) => !value.trim()) ?? controls[0]
}

/** Says why an order can't go yet, and leads to where the user can change that. */
export function showObstacle({ why, at }: Obstacle, screen: HTMLElement) {
  const control = at && findControl(at, screen)
  if (!control) return void showModal({ content: t(...why) })
  control.scrollIntoView({ block: 'center' })
  control.focus()
  // Dishes can be added in several ways. The user decides, as some of them leave the checkout.
  const opens = at !== 'dishes' && control instanceof HTMLButtonElement && !control.disabled
  // A page or sheet that opens asks for what is missing.
  if (opens) control.click()
  else showToast(t(...why))
}
