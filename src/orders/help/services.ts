import { listEndpoint } from '@/app/services/http'

export interface HelpQuestion {
  title: string
  content: string
}

export const getHelpQuestions = listEndpoint<{ categoryId: number; local?: string }, HelpQuestion>({
  base: 'apiAddress',
  get: 'user/helpcenter/questions/get',
  token: 'header',
  quiet: true,
})
