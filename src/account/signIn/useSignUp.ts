import { md5 } from 'js-md5'
import { ref } from 'vue'
import { track } from '@/app/reports'
import { showFailure } from '@/app/services/calls'
import { isUnanswered } from '@/app/services/http'
import { INVITER } from '@/app/session'
import { useForm } from '@/components/form/useForm'
import { showToast } from '@/kit/dialogs'
import { back, replace, usePage } from '@/kit/pages'
import { t } from '@/locale'
import { isPasswordOf } from '../isPasswordOf'
import { signInPage, signUpPage } from '../routes'
import { register, type Registration } from '../services'
import { useCodeCheck } from '../useCodeCheck'
import { usePhone } from './usePhone'

export function useSignUp() {
  const { query, shown, answer } = usePage(signUpPage)
  const form = useForm()
  const { country, mobile, getsCodes, checkMobile, secondsLeft, sendCode } = usePhone(form, {
    seconds: 59,
    startsAt: 'success',
  })
  const otpCode = ref('')
  const isCodeRight = useCodeCheck(form)
  const password = ref('')

  const submit = form.once(async () => {
    if (!checkMobile()) return
    if (getsCodes.value && !otpCode.value) return form.refuse('code', 'login.tipsO')
    if (!password.value) return form.refuse('password', 'login.tipsP')

    // Read once: the account gets the number that was proven, even if the user types on meanwhile.
    const phone = { country: country.value, mobile: mobile.value }
    const registration: Registration = {
      mobile: phone.mobile,
      password: md5(password.value),
      areaCode: phone.country.dialCode,
      nickName: phone.mobile,
      countryCode: phone.country.code,
      inviteUserId: localStorage.getItem(INVITER) ?? '',
    }
    const provenMobile = getsCodes.value ? phone.mobile : ''
    const sentCode = {
      mobileCountryCode: registration.areaCode,
      mobile: provenMobile,
      otpCode: otpCode.value,
      serviceType: 'divudodu-memberinfo',
    } as const
    if (provenMobile && !(await isCodeRight(sentCode))) return

    const reply = await register(registration, { loading: 'common.waiting' })
    const isRegistered = reply.ok || (await isPasswordOf(registration.mobile, registration.password))
    if (isRegistered || !isUnanswered(reply))
      track('RegisterResult', {
        register_method: 'phone',
        account: provenMobile,
        is_success: String(isRegistered),
        fail_reason: isRegistered ? '' : reply.message,
        membership_agreement: '',
        user_agreement: '',
      })
    if (!isRegistered) return showFailure(reply, 'tips.requestFailed')
    if (registration.inviteUserId) localStorage.removeItem(INVITER)
    showToast(t('sign.success'), { icon: 'success' })
    if (query.back) await answer(phone)
    else if (shown.value) await replace(signInPage)
  })

  const leave = () => (query.back ? back() : replace(signInPage))

  return { country, mobile, otpCode, password, getsCodes, secondsLeft, sendCode, sending: form.sending, submit, leave }
}
