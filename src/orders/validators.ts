/**
 * Turns form input into a verdict whose empty `err` means that it passes. The e-mail pattern sees
 * the untrimmed text, so spaces around an address fail.
 */
const email = /^[A-Za-z0-9]+([_.][A-Za-z0-9]+)*@([A-Za-z0-9-]+\.)+[A-Za-z]{2,6}$/

const verdict = (err: string) => ({ pass: !err, err })

export function validateEmail(text: string) {
  if (!text.trim()) return verdict('邮箱不能为空')
  return verdict(email.test(text) ? '' : '请输入正确的邮箱')
}

export const validateEmpty = (text: string) => verdict(text.trim() ? '' : '输入不能为空')

/** The first answer offered is the empty one. */
export const validateIndexNoZero = (index: number | string) =>
  verdict(Number(index) === 0 ? '请选择希望的处理结果' : '')
