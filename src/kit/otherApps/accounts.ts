import { showActionSheet } from '@/kit/dialogs'
import { text } from '@/kit/texts'

/**
 * Signing in with an account of another app. A phone's app kit asks that app, which a browser can't. With the demo
 * services, the user picks a test account instead. A build for real services has none: all who pick the same one would be
 * the same customer.
 */
export const hasAccounts = !import.meta.env.VITE_SERVICE_DOMAIN

const people = hasAccounts
  ? [
      { id: 'lin-mei', name: 'Lin Mei' },
      { id: 'arjun', name: 'Arjun' },
      { id: 'new-friend', name: 'New friend' },
    ]
  : []

async function pick(provider: string) {
  if (!hasAccounts) return
  const index = await showActionSheet({
    title: `${provider} · ${text('app.testAccounts')}`,
    actions: people.map(({ name }) => name),
  })
  return index === undefined ? undefined : people[index]
}

export async function authoriseWechat() {
  const person = await pick('WeChat')
  return (
    person && {
      account: { openid: `wx-${person.id}`, unionid: `wxu-${person.id}` },
      profile: { nickName: person.name, gender: 0, avatarUrl: '' },
    }
  )
}

export async function authoriseApple() {
  const person = await pick('Apple')
  return person && { authResult: { openid: `apple-${person.id}`, fullName: person.name } }
}

export async function authoriseFacebook() {
  const person = await pick('Facebook')
  return person && { id: `fb-${person.id}`, name: person.name, email: `${person.id}@example.com`, picture: '' }
}

export async function authoriseAlipay() {
  const person = await pick('Alipay')
  return person && { authCode: `ali-${person.id}` }
}
