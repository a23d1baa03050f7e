/*
 * Checks the pure functions behind the questionnaire without the app. Three questions cover the
 * kinds of option: circles, choices of year and month, and texts. The entries are built once for a
 * fixed day, and each test swaps in the answers it is about.
 */
import { expect, it } from 'vitest'
import { answersOf, choose, faultIn, firstEntries } from './entries'
import type { Question } from './services'

const questions = [
  {
    questionId: 1,
    questionTitle: '想学什么',
    optionList: ['数学', '美术'].map((optionName) => ({ optionType: 'radio', optionName })),
  },
  {
    questionId: 2,
    questionTitle: '孩子生日',
    optionList: [
      { optionType: 'select', validateType: 'year' },
      { optionType: 'select', validateType: 'month' },
    ],
  },
  {
    questionId: 3,
    questionTitle: '联系方式',
    optionList: [
      { optionType: 'input', validateType: 'tel' },
      { optionType: 'input', validateType: 'email' },
    ],
  },
] as Question[]

/**
 * Months count from 0 in a `Date`, so this is 5 March 2025, and the birthday starts as "2025" and
 * "3".
 */
const entries = firstEntries(questions, new Date(2025, 2, 5))

it('the answers are in Chinese, with dates and texts joined', () => {
  const [subjects, birthday] = entries
  const answers = answersOf(questions, [
    choose(subjects!, 1, questions[0]!),
    birthday!,
    ['91234567', 'mei@example.com'],
  ])
  expect(answers).toEqual([
    { questionId: 1, questionTitle: '想学什么', answer: '美术' },
    { questionId: 2, questionTitle: '孩子生日', answer: '2025-3' },
    { questionId: 3, questionTitle: '联系方式', answer: '91234567,mei@example.com' },
  ])
})

// Names count from 0: "answer-2-0" is the first text of the third question. The rows are an empty
// text, a number that doesn't start with 8 or 9, an address without a dot after the @, and an
// address inside other text, which passes.
it.each([
  [['', ''], 'answer-2-0', 'questionnaire.incomplete'],
  [['71234567', 'mei@example.com'], 'answer-2-0', 'questionnaire.phone'],
  [['91234567', 'mei@example'], 'answer-2-1', 'questionnaire.email'],
  [['91234567', 'me: mei.lin@my-school.edu.sg!'], undefined, undefined],
])('%j are checked', (contact, at, why) => {
  const fault = faultIn(questions, [...entries.slice(0, 2), contact])
  // Without a fault both are undefined, as in the last row.
  expect([fault?.at, fault?.why]).toEqual([at, why])
})
