import { showLoading, showToast } from '@/kit/dialogs'
import { language, locale, t, type MessageKey } from '@/locale'
import { usePlace } from '../place/store'
import { sendInSession } from '../session/sendInSession'
import { useSession } from '../session/store'
import { learnTime } from '../time/now'
import { leaveOutChineseNames, withChineseNames } from './chineseNames'
import { ask } from './headStart'
import { hostConfig } from './hostConfig'
import { sendCallsWith } from './http'
import { questionOf, readAnswer, type Reply } from './wire'

/** Lets calls reach the services: adds the session and the place, shows that they wait, and reports failures to the user. */
export const startCalls = () =>
  sendCallsWith(async (spec, data, options) => {
    const { countryCode, loading = spec.loading, otherwise, inBackground } = options
    const endLoading = !inBackground && loading && showLoading(loading)
    const send = async () => {
      const { accessToken } = useSession()
      const place = countryCode ? { ...usePlace().$state, countryCode } : usePlace()
      const isVietnamese = language.value === 'vn'
      const sent = isVietnamese ? withChineseNames(data) : data
      const question = questionOf(spec, sent, { hosts: hostConfig, accessToken, place, locale: locale.value })
      const answer = await ask(question)
      if (answer?.lead) learnTime(answer.lead)
      const reply = readAnswer(spec, answer)
      if (isVietnamese) leaveOutChineseNames(reply.data)
      return reply
    }
    const reply = await (inBackground || spec.token === 'none' || spec.forSigningIn ? send() : sendInSession(send))
    if (endLoading) endLoading()
    if (!reply.ok && !inBackground && (otherwise || !spec.quiet)) showFailure(reply, otherwise)
    return reply
  })

/** Tells the user why a call has failed. `otherwise` stands for a failure without a reason. */
export function showFailure({ reason, message }: Pick<Reply<unknown>, 'reason' | 'message'>, otherwise?: MessageKey) {
  const ownText = otherwise ?? (reason === 'refused' ? undefined : 'tips.requestFailed')
  if (message && (reason === 'refused' || !otherwise)) showToast(message)
  else if (ownText) showToast(t(ownText), { icon: 'error' })
}
