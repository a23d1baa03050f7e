/** The amounts that users share with the friends whom they invite, by country. */
const amounts: Record<string, string | undefined> = {
  SG: '$12',
  KH: '$12',
  CN: '$12',
  MY: 'RM40',
  VN: 'đ50,000',
  ID: 'Rp50,000',
}

export const invitationAmount = (countryCode: string) => amounts[countryCode || 'SG']
