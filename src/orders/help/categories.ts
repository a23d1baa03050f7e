import { pictureAddress } from '@/app/services/hostConfig'

/** The id of the category with the most frequent questions. */
export const HOT_QUESTIONS = 8

/** The services have no category 3. */
export const categories = [
  { id: 1, title: 'issue.q1', picture: 'issue_cost.png' },
  { id: 2, title: 'issue.q2', picture: 'issue_order.png' },
  { id: 4, title: 'issue.q3', picture: 'issue_platform.png' },
  { id: 5, title: 'issue.q4', picture: 'issue_order problem.png' },
] as const

export const helpPicture = (name: string) => pictureAddress(`helpcenter/${name}`)
