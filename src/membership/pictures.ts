import { pictureAddress } from '@/app/services/hostConfig'
import { language } from '@/locale'

/** A picture of the memberships in the image store. */
export const memberPicture = (name: string) => pictureAddress(`resource/user-vip/${name}.png`)

/** One that has words on it, in the user's language. */
export const memberPictureInWords = (name: string) =>
  memberPicture(`${name}-${{ en: 'en', zh: 'zh-CN', vn: 'vn' }[language.value]}`)

/** The same for pictures whose Chinese names have no ending. */
export const memberPictureWithWords = (name: string) =>
  memberPicture(name + { en: '-en', zh: '', vn: '-vn' }[language.value])
