/** The operator's account for transfers. The demo services have a made-up one; for others it has to be set. */
export const bankAccount = import.meta.env.VITE_SERVICE_DOMAIN
  ? {
      bank: import.meta.env.VITE_BANK,
      name: import.meta.env.VITE_BANK_ACCOUNT_NAME,
      number: import.meta.env.VITE_BANK_ACCOUNT,
    }
  : {
      bank: 'Harbour Bank',
      name: 'Vorlo Demo Pte. Ltd.',
      number: '012-345678-9',
    }
