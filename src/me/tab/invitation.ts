/** What somebody shares with the friends whom he invites, by the country. */
const amounts: Record<string, string | undefined> = {
  SG: '$12',
  KH: '$12',
  CN: '$12',
  MY: 'RM40',
  VN: 'đ50,000',
  ID: 'Rp50,000',
}

export const sharedIn = (countryCode: string) => amounts[countryCode || 'SG']
