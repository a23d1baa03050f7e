import { endpoint } from '@/app/services/http'

/** Whether the city has group orders, and combined orders from several restaurants. */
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
