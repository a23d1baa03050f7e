import type { MessageKey } from '@/locale'
import type { AfterSaleRequest } from './services'

const email = /^[A-Za-z0-9]+([_.][A-Za-z0-9]+)*@([A-Za-z0-9-]+\.)+[A-Za-z]{2,6}$/

type Checked = Pick<AfterSaleRequest, 'email' | 'additionalDescription' | 'appealId'>

/** What to tell under the fields that aren't right yet. */
export function faultsOf(request: Checked): { [Field in keyof Checked]?: MessageKey } {
  return {
    ...(!email.test(request.email) && { email: request.email.trim() ? 'afterSale.wrongEmail' : 'afterSale.noEmail' }),
    ...(!request.additionalDescription.trim() && { additionalDescription: 'afterSale.noDescription' }),
    ...(!request.appealId && { appealId: 'afterSale.noAppeal' }),
  }
}
