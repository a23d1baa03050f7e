import type { Board } from '@/app/share/drawPoster'
import { t } from '@/locale'
import { inviteFolder, inviteLanguage, invitePicture } from './folder'

/** The poster for friends. Below its picture are two texts and the code that they scan. */
export function invitePoster(code: string, countryCode: string): Board {
  const background = invitePicture(`poster-${inviteFolder(countryCode)}-${inviteLanguage()}.png`)
  const title = t('invite.posterTitle')
  const [titleTop, textTop] = title.includes('\n') ? [316, 367] : [328, 354]
  const [width, height] = [300, 397]
  return {
    width,
    height,
    pieces: [
      { left: 0, top: 0, width, height, radius: 16, picture: background },
      { left: 16, top: titleTop, width: 185, text: title, size: 15, weight: 700, colour: '#231f17' },
      { left: 16, top: textTop, width: 185, text: t('invite.posterText'), size: 11, colour: '#6f695e' },
      { left: 209, top: 309, width: 75, height: 75, picture: code },
    ],
  }
}
