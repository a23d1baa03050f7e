import { open } from '@/kit/pages'
import { trackAction } from '../campaignReports'
import { midAutumnPage } from '../routes'

export function visitFestivalShop() {
  trackAction('goMidAutumnMainPage')
  void open(midAutumnPage)
}
