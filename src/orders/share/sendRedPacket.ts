import { linkTo } from '@/app/links'
import { shareTo } from '@/app/share/shareTo'
import { sharedRedPacketPage } from '@/wallet/routes'

/** Sends friends the card by which each of them gets something of what an order earned. */
export const sendRedPacket = (title: string, order: { shareUser: number; shareId: string; countryCode?: string }) =>
  shareTo('friends', { title, link: linkTo(sharedRedPacketPage, order) })
