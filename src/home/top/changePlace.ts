import { deliveryLocationPage } from '@/account/routes'
import { track } from '@/app/reports'
import { open } from '@/kit/pages'

/** Lets the user change the delivery location. */
export function changePlace() {
  track('Change Adress')
  void open(deliveryLocationPage)
}
