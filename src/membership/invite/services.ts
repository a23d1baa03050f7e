import { needsData } from '@/app/services/answers'
import { endpoint, listEndpoint, type EndpointSpec } from '@/app/services/http'

export interface InviteStep {
  title: string
  /** What it begins with, and what it leads to. */
  process: string[]
  /** Files in the folder of the country. */
  images: string[]
}
/** Some of the operator's editors write a colon after the names of these fields. */
export type SentStep = { [Field in keyof InviteStep as Field | `${Field}:`]?: InviteStep[Field] }

/** The texts and pictures of the page in one language. The pictures are files in the folder of the country. */
export interface InvitePageInfo {
  banner: string
  processList?: SentStep[]
  share?: { title: string; image: string }
}

interface InviteRules {
  pageTitle: string
  title: string
  list?: string[]
  reminder?: { title: string; content: string }
}

export type InLanguages<Text> = Partial<Record<'zh' | 'en', Text>>

/** The services answer with several codes. Only 0 is a refusal. */
const byBody = { badCodes: [0], token: 'header', quiet: true } satisfies Partial<EndpointSpec>

/** Where friends can't be invited yet, there is no `activity`. */
export const getInvitePage = endpoint<{}, { activity?: InLanguages<InvitePageInfo> }>({
  base: 'hbAddress',
  post: 'member/inviteNew/pageinfo',
  ...byBody,
})

export const getInviteRules = needsData(
  endpoint<{}, { activity?: { rules?: InLanguages<InviteRules> } } | undefined>({
    base: 'hbAddress',
    post: 'member/inviteNew/ruleInfo',
    ...byBody,
  }),
)

/** A friend who has registered. */
export interface InvitedFriend {
  /** With stars in it. */
  mobile: string
  dateString: string
}
export const getInvitedFriends = endpoint<{ userId: number }, { dataList?: InvitedFriend[]; total?: number }>({
  base: 'hbAddress',
  post: 'member/inviteNew/listMyInviteUser',
  numbers: ['total'],
  ...byBody,
})

/** The user's own link, and a picture of its QR code on the image host. */
export const getInviteLink = endpoint<{ userId: number }, { filePath?: string; h5indexpage?: string }>({
  base: 'restaurantAddress',
  post: 'member/inviteNew/qrcode',
  ...byBody,
})

/** A friend as the older pages list them. */
interface InviteRecord {
  userHeadImg: string
  nickName: string
  invitedDate: string
  /** The voucher that the user got for this friend. Empty until the friend has completed the profile. */
  vouchersName: string
}
export const getInviteRecords = listEndpoint<{ userId: number }, InviteRecord>({
  base: 'apiAddress',
  get: 'order/member/invited/record',
  quiet: true,
})
