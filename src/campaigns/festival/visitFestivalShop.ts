import { track } from '@/app/reports'
import { open } from '@/kit/pages'
import { midAutumnPage } from '../routes'

export function visitFestivalShop() {
  track('goMidAutumnMainPage', { user_name: '' })
  void open(midAutumnPage)
}
