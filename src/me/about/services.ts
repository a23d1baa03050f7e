import { endpoint } from '@/app/services/http'

/** Where the operator's help desk is. */
export const getHelpDesk = endpoint<{ userId: number }, { url: string }>({
  base: 'apiAddress',
  get: 'apph5/helpdesk/url',
})
