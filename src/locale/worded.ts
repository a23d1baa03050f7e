import { language, t, type MessageKey } from '.'

const isVietnamese = (text: string) => /[\u0300-\u036f]|đ/i.test(text.normalize('NFD'))

/**
 * A text of the services that belongs to a code. They may have none, or none in Vietnamese. Then readers get the app's own text
 * for the code, if there is one.
 */
export const worded = (text = '', ofCode?: MessageKey) =>
  ofCode && (!text || (language.value === 'vn' && !isVietnamese(text))) ? t(ofCode) : text
