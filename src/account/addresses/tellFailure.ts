import type { Reply } from '@/app/http'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'

/** The services give the reason for a refusal; of any other failure, only what didn't work can be told. */
export function tellFailure(reply: Extract<Reply<unknown>, { ok: false }>, otherwise: MessageKey) {
  showToast((reply.reason === 'refused' && reply.message) || t(otherwise))
}
