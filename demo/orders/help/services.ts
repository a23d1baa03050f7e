/*
 * Answers the app's request for the questions of one category, in the language of the request.
 */
import { Hono } from 'hono'
import type { getHelpQuestions } from '@/orders/help/services'
import { answer } from '../../server/answer.ts'
import { languageOf, queryOf } from '../../server/request.ts'
import { questionsOf } from './questions.ts'

/** Frequently asked questions. */
export const helpServices = new Hono().get('/divudodu/wxapi/user/helpcenter/questions/get', (c) => {
  const { categoryId } = queryOf<typeof getHelpQuestions>(c)
  // A missing or unreadable category becomes `NaN` here, which leads to an empty list.
  return answer<typeof getHelpQuestions>(c, questionsOf(Number(categoryId), languageOf(c)))
})
