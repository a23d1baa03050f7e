import { language, t, type MessageKey } from '.'

const isVietnamese = (text: string) => /[\u0300-\u036f]|đ/i.test(text.normalize('NFD'))

/**
 * A text of the services that belongs to a code. They may have none in Vietnamese. So where the app has a text for the code,
 * Vietnamese readers get that.
 */
export const worded = (text: string, ofCode: MessageKey | undefined) =>
  language.value === 'vn' && ofCode && !isVietnamese(text) ? t(ofCode) : text
