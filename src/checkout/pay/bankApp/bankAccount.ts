const {
  VITE_SERVICE_DOMAIN: hasServices,
  VITE_BANK: bank,
  VITE_BANK_ACCOUNT_NAME: name,
  VITE_BANK_ACCOUNT: number,
} = import.meta.env

/** The operator's account for transfers. The demo services have a made-up one; for others it has to be set. */
export const bankAccount = hasServices
  ? { bank, name, number }
  : {
      bank: 'Harbour Bank',
      name: 'Vorlo Demo Pte. Ltd.',
      number: '012-345678-9',
    }
