import { usePlace } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import { locale } from '@/locale'

const folders: Partial<Record<string, string>> = { MY: 'malaysia', VN: 'vietnam', ID: 'indonesia' }

/** The folder with a country's pictures for inviting friends. Countries without one get Singapore's. */
export const inviteFolder = (countryCode: string) => folders[countryCode] ?? 'singapore'

/** The language of the operator's texts and pictures. There are no Vietnamese ones. */
export const inviteLanguage = () => (locale.value === 'zh-CN' ? 'zh' : 'en')

/** The address of a picture in the folder of the user's country. */
export const invitePicture = (file: string) =>
  pictureAddress(`inviteNewUser/${inviteFolder(usePlace().countryCode)}/${file}`)
