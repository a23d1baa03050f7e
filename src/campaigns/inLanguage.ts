import { locale } from '@/locale'

/** The operator has the texts and pictures of campaigns in Chinese, and in English for everybody else. */
export const isChinese = () => locale.value === 'zh-CN'

/** Chooses the part of a picture's name for the reader: in "main{|-en}.png" it is nothing in Chinese, and "-en" in English. */
export const inLanguage = (picture: string) =>
  picture.replace(/\{(.*)\|(.*)\}/, (_, zh: string, en: string) => (isChinese() ? zh : en))
