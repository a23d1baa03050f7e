import { endpoint } from '@/app/services/http'

/** The web address of the operator's help desk. */
export const getHelpDesk = endpoint<{ userId: number }, { url?: string } | undefined>({
  base: 'apiAddress',
  get: 'apph5/helpdesk/url',
})
