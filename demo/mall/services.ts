import { Hono } from 'hono'
import type { getShopInfoMarket } from '@/restaurant/services'
import { answerInLanguage } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { mallShopOf } from './records.ts'

const noSuchShop = { en: 'This shop is no longer here', zh: '该店铺不存在' }

export const services = ({ catalogue }: World) =>
  new Hono().get('/vavavuredirer/wxapi/shop/info', (c) => {
    const shop = catalogue.byId(Number(queryOf<typeof getShopInfoMarket>(c).shopId))
    insist(shop?.mall, noSuchShop)
    return answerInLanguage<typeof getShopInfoMarket>(c, mallShopOf(shop))
  })
