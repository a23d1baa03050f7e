import { linkTo } from '@/app/links'
import { shareTo } from '@/app/share/shareTo'
import { sharedRedPacketPage } from '@/wallet/routes'

/** Sends friends the link to the red packet that an order earned. Each of them gets a part of it. */
export const sendRedPacket = (title: string, order: { shareUser: number; shareId: string; countryCode?: string }) =>
  shareTo('friends', { title, link: linkTo(sharedRedPacketPage, order) })
