import { isEmail } from '@/components/form/isEmail'
import type { MessageKey } from '@/locale'
import type { AfterSaleRequest } from './services'

type Checked = Pick<AfterSaleRequest, 'email' | 'additionalDescription' | 'appealId'>

/** What to tell under the fields that aren't right yet. */
export function faultsOf(request: Checked): { [Field in keyof Checked]?: MessageKey } {
  return {
    ...(!isEmail(request.email) && { email: request.email.trim() ? 'afterSale.wrongEmail' : 'afterSale.noEmail' }),
    ...(!request.additionalDescription.trim() && { additionalDescription: 'afterSale.noDescription' }),
    ...(!request.appealId && { appealId: 'afterSale.noAppeal' }),
  }
}
