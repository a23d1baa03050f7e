import { showActionSheet } from '@/kit/dialogs'
import { text } from '@/kit/texts'
import { canPayInOtherApps, payInOtherApp } from './payments'

/**
 * A bank card that the phone itself debits. A phone's app kit hands over what is sealed for the services; here it is
 * made up, for the demo services to read.
 */
const testCards = ['DBS 4471', 'OCBC 8820']

/** Lets the user register a card. Answers what the services need to know it by. */
export async function registerCard() {
  if (!canPayInOtherApps) return
  const chosen = await showActionSheet({ title: `NETS · ${text('app.testCards')}`, actions: testCards })
  return chosen === undefined ? undefined : testCards[chosen]
}

/** Takes an amount from the card. Answers what the services need to have it; nothing where nothing was taken. */
export async function debitCard(amount: number) {
  const end = await payInOtherApp('NETS', `S$${amount.toFixed(2)}`)
  return end === 'paid' ? `debit ${inCents(amount)}` : undefined
}

/** Asks the card again how a debit ended, where the services couldn't tell. */
export const reportDebit = async (amount: number, doubt = '') => `report ${inCents(amount)} ${doubt}`.trim()

const inCents = (amount: number) => String(Math.round(amount * 100)).padStart(12, '0')
