import { endpoint } from '@/app/services/http'

export interface HelpQuestion {
  title: string
  content: string
}

/** What the operator answers to the questions of a category. */
export const getHelpQuestions = endpoint<{ categoryId: number; local?: string }, HelpQuestion[]>({
  base: 'apiAddress',
  get: 'user/helpcenter/questions/get',
  token: 'header',
  quiet: true,
})
