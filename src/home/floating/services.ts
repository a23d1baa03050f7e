import { endpoint } from '@/app/services/http'

/** Whether the city has group orders, and orders from several restaurants at once. */
export interface OrderingWays {
  group?: boolean
  combine?: boolean
}

export const getOrderingWays = endpoint<{}, OrderingWays>({
  base: 'hostName',
  get: 'divudodu/getGroupOrCombineConfig',
  token: 'header',
  quiet: true,
})
