import { showLoading, showToast } from '@/kit/dialogs'
import { locale, t, type MessageKey } from '@/locale'
import { usePlace } from '../place/store'
import { useSession } from '../session/store'
import { ask } from './headStart'
import { hostConfig } from './hostConfig'
import { carryCallsBy } from './http'
import { questionOf, readAnswer, type Failure } from './wire'

/** Gives every call what the app has: who asks and from where, the waiting and the telling. */
export const startCalls = () =>
  carryCallsBy(async (spec, data, options) => {
    const { countryCode, loading = spec.loading, otherwise, silent } = options
    const done = !silent && loading && showLoading(loading)
    const { accessToken } = useSession()
    const place = countryCode ? { ...usePlace().$state, countryCode } : usePlace()
    const question = questionOf(spec, data, { hosts: hostConfig, accessToken, place, locale: locale.value })
    const reply = readAnswer(spec, await ask(question))
    if (done) done()
    if (silent) return reply
    if (!reply.ok) {
      if (otherwise || !spec.quiet) tellFailure(reply, otherwise)
    } else if (spec.tells && reply.message) {
      showToast(reply.message)
    }
    return reply
  })

function tellFailure({ reason, message }: Failure, otherwise?: MessageKey) {
  const words = otherwise ?? (reason === 'unreachable' ? 'tips.requestFailed' : undefined)
  if (message && (reason === 'refused' || !words)) showToast(message)
  else if (words) showToast(t(words), { icon: 'error' })
}
