import { deliveryLocationPage } from '@/account/routes'
import { track } from '@/app/reports'
import { useSession } from '@/app/session'
import { open } from '@/kit/pages'

/** Lets the user say where to deliver to. */
export function changePlace() {
  track('Change Adress', { user_id: useSession().userId })
  void open(deliveryLocationPage)
}
