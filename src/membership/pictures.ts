import { pictureAddress } from '@/app/services/hostConfig'
import { language } from '@/locale'

/** A picture of the memberships in the image store. */
export const memberPicture = (name: string) => pictureAddress(`resource/user-vip/${name}.png`)

/** A picture with words on it, in the user's language. These are stored as NAME-en, NAME-zh-CN and NAME-vn. */
export const memberPictureByLocale = (name: string) =>
  memberPicture(`${name}-${{ en: 'en', zh: 'zh-CN', vn: 'vn' }[language.value]}`)

/** A picture in the user's language, from those that are stored as NAME-en, NAME (in Chinese) and NAME-vn. */
export const memberPictureByLanguage = (name: string) =>
  memberPicture(name + { en: '-en', zh: '', vn: '-vn' }[language.value])

/** The picture of a shared link, in Chinese or English. There are no Vietnamese ones. */
export const memberPictureToShare = (name: string) => memberPicture(language.value === 'zh' ? name : `${name}-en`)
