import { linkTo } from '@/app/links'
import { share } from '@/kit/otherApps/share'
import { sharedRedPacketPage } from '@/wallet/routes'

/** Sends friends the card by which each of them gets something of what an order earned. */
export const sendRedPacket = (title: string, order: { shareUser: number; shareId: string; countryCode?: string }) =>
  share({ title, text: 'Vorlo', url: linkTo(sharedRedPacketPage, order) })
