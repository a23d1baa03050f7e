import { showActionSheet } from '@/kit/dialogs'
import { text } from '@/kit/texts'
import { canPayInOtherApps, payInOtherApp } from './payments'

/**
 * Bank cards that the phone itself debits. A phone's app kit would answer with sealed messages for the services. Here the
 * messages are made up, and the demo services can read them.
 */
const testCards = ['DBS 4471', 'OCBC 8820']

/** Lets the user register a card. Answers the message that registers it with the services. */
export async function registerCard() {
  if (!canPayInOtherApps) return
  const chosen = await showActionSheet({ title: `NETS · ${text('app.testCards')}`, actions: testCards })
  return chosen === undefined ? undefined : testCards[chosen]
}

/** Debits the card. Answers the message with which the services get the money, or nothing if the debit failed. */
export async function debitCard(amount: number) {
  const end = await payInOtherApp('NETS', `S$${amount.toFixed(2)}`)
  return end === 'paid' ? `debit ${inCents(amount)}` : undefined
}

/** Asks the card how a debit ended, when the services aren't sure. */
export const reportDebit = async (amount: number, doubt = '') => `report ${inCents(amount)} ${doubt}`.trim()

const inCents = (amount: number) => String(Math.round(amount * 100)).padStart(12, '0')
