import { open } from '@/kit/pages'
import { trackAction } from '../reports'
import { midAutumnPage } from '../routes'

export function visitFestivalShop() {
  trackAction('goMidAutumnMainPage')
  void open(midAutumnPage)
}
