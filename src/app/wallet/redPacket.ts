/** A voucher for money in the user's wallet. */
export interface RedPacket {
  id: number
  /** Identifies it in choices and orders. */
  userVoucherId: number
  name: string
  nameEn?: string
  /** "A": it can be used. */
  status: string
  /** What it takes off, and for which orders. See `rules.ts`. */
  useWay: string | number
  /** What it is worth. */
  balance: number
  currencySign: string
  useUnit?: string
  useConditions?: {
    desc?: string
    minOrderAmount?: number | string
    /** If any of these are set, only they count. */
    restaurantId?: number | string
    restaurantIds?: (number | string)[]
    dishIds?: string[]
  }
  /** The minimum for recommended dishes, which have to cost more than this. */
  useRestrictions?: number
  promotionDesc?: string
  expireDate?: string
  linkUrl?: string
  /** How the user got it, such as "newUserRegister". */
  obtainWay?: string
  /** 1000: the operator. */
  promoter?: number
  /** The hours in which it can be used. "I": not now. */
  periodTime?: string
  periodStatus?: 'A' | 'I'
}

/** A red packet in an order, with the amount that it takes off. */
export interface UsedRedPacket extends RedPacket {
  useAmount: number
}

/** A red packet that a user has just received. */
export interface GrantedPacket extends Pick<RedPacket, 'name' | 'currencySign' | 'expireDate'> {
  amount: number
  remark?: string
  useConditions?: { desc?: string }
}

/** The answer to a request for red packets. */
export interface Grant {
  /** 1: the user received some. */
  haveRedPackage?: number | string
  redPackages?: GrantedPacket[]
}
export const grantedBy = ({ haveRedPackage, redPackages = [] }: Grant) =>
  Number(haveRedPackage) === 1 ? redPackages : []
