import type { Context } from 'hono'
import type { AdBanner } from '@/app/ads'
import { fullAddress, textFor } from '../../server/request.ts'
import type { AdvertKind } from '../pictures/advert.ts'
import type { Advert } from './advert.ts'

/** The end of an advert's picture's path: what is written on it. */
export const wordsFor = (c: Context, { title, text }: Pick<Advert, 'title' | 'text'>) =>
  `${encodeURIComponent(textFor(c, title))}?text=${encodeURIComponent(text ? textFor(c, text) : '')}`

/** A path that ends in .html is one of the operator's own web pages. */
export const linkFor = (c: Context, link: string) => (link.endsWith('.html') ? fullAddress(c, link) : link)

/** Makes adverts what the phone that asks gets of them. */
export const advertFor = (c: Context, kind: AdvertKind) =>
  ({ picture, title, text, adLink, src, ...more }: Advert, index: number): AdBanner => ({
    action: 'navigate',
    ...more,
    adId: index + 1,
    adName: textFor(c, title),
    adImage: `advert/${kind}/${picture}/${wordsFor(c, { title, text })}`,
    adLink: linkFor(c, typeof adLink === 'string' ? adLink : textFor(c, adLink)),
    ...(src && { src: fullAddress(c, src) }),
  })
