/** A voucher for money in the user's wallet. */
export interface RedPacket {
  id: number
  /** Names it in choices and orders. */
  userVoucherId: number
  name: string
  nameEn?: string
  /** "A" can be used. */
  status: string
  /** The kind: what it takes off, and for which orders. See `rules.ts`. */
  useWay: string | number
  /** What it is worth. */
  balance: number
  currencySign: string
  useUnit?: string
  useConditions?: {
    desc?: string
    minOrderAmount?: number | string
    /** Only these count, where they are named. */
    restaurantId?: number | string
    restaurantIds?: (number | string)[]
    dishIds?: string[]
  }
  /** The recommended dishes have to cost more than this. */
  useRestrictions?: number
  promotionDesc?: string
  expireDate?: string
  linkUrl?: string
  /** How the user got it, such as "newUserRegister". */
  obtainWay?: string
  /** 1000: the operator. */
  promoter?: number
  /** It holds at some hours only; "I": not now. */
  periodTime?: string
  periodStatus?: 'A' | 'I'
}

/** A red packet in an order, with what it takes off there. */
export interface UsedRedPacket extends RedPacket {
  useAmount: number
}

/** A red packet as its new owner is told of it. */
export interface GrantedPacket extends Pick<RedPacket, 'name' | 'currencySign' | 'expireDate'> {
  amount: number
  remark?: string
  useConditions?: { desc?: string }
}

/** What somebody is answered who asks for red packets. */
export interface Grant {
  /** 1: there was something for this user. */
  haveRedPackage?: number | string
  redPackages?: GrantedPacket[]
}
export const grantedBy = ({ haveRedPackage, redPackages = [] }: Grant) =>
  Number(haveRedPackage) === 1 ? redPackages : []
