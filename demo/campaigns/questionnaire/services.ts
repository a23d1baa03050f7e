/*
 * Serves the questions and rules, and takes the answers. Saving needs a signed-in user and as many
 * answers as there are questions; the first time, it also puts a red packet into the user's
 * wallet.
 */
import { Hono } from 'hono'
import type { getQuestionnaireRules, getQuestions, saveAnswers } from '@/campaigns/questionnaire/services'
import { answer, insistUser } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import { fullAddress, type Sent } from '../../server/request.ts'
import { anyRestaurant } from '../../wallet/redPackets.ts'
import type { World } from '../../world/world.ts'
import { JOIN_AMOUNT, questions, rules } from './questions.ts'

const incomplete = { en: 'Please fill in everything', zh: '请填写完整信息' }

/** The questions of a partner. Each user gets one red packet for the answers. */
export function questionnaireServices(world: World) {
  // Kept in memory for as long as these services exist, so a newly created world starts with
  // nobody rewarded.
  const rewarded = new Set<number>()

  return new Hono()
    .basePath('/zazoverevezur/wxapi/financialInsurance')
    .get('/getQuestionList', (c) => answer<typeof getQuestions>(c, questions))
    .get('/getRule', (c) => {
      const picture = fullAddress(c, '/images/resource/rjoin/school.png')
      return answer<typeof getQuestionnaireRules>(c, { ...rules, rulePicture: picture, rulePictureEn: picture })
    })
    .post('/saveAnswerList', async (c) => {
      const { info } = insistUser(c, world)
      const { questionAnswerList } = await c.req.json<Sent<typeof saveAnswers>>()
      // The heading counts as a question too, so four answers have to arrive. A refusal here comes
      // before any reward.
      insist(questionAnswerList.length === questions.length, incomplete)
      // Nothing is awaited between this check and the add below, so two requests at once can't
      // both earn a packet. Answering again still succeeds, just without a second one.
      if (!rewarded.has(info.userId)) {
        world.wallets.of(info.userId).give({
          name: { en: 'Curious Carp', zh: '好奇鲤红包' },
          useWay: '2',
          balance: JOIN_AMOUNT,
          days: 30,
          promotionDesc: anyRestaurant,
        })
      }
      rewarded.add(info.userId)
      return answer<typeof saveAnswers>(c, null)
    })
}
