/*
 * Opens two pages of terms in Vietnamese and looks for a sentence and the title, then compares
 * translations with the English texts by structure. `outlineOf` blanks each string but keeps the
 * nesting, so a missing paragraph or list line fails whatever the words are.
 */
import { expect, it } from 'vitest'
import { startApp } from '../../../tests/startApp'
import { benefitsStatement } from './benefitsStatement'
import { subscriptionTerms } from './subscriptionTerms'

it.each([
  ['subscribe-term', 'Điều khoản & Điều kiện', /bản tiếng Anh được ưu tiên áp dụng/],
  ['benefits-term', 'Quyền lợi hội viên', /giảm tối đa S\$3 phí vận chuyển/],
])('Vietnamese readers can read %s', async (page, title, sentence) => {
  const { screen } = await startApp({ at: `user/pages/vip/${page}`, locale: 'vn' })
  await screen.findByText(sentence)
  expect(document.title).toBe(title)
})

type Text = string | Text[]

/** The text without its words: its paragraphs and lists. */
const outlineOf = (text: Text): Text => (typeof text === 'string' ? '' : text.map(outlineOf))

// The Chinese benefits have no row here, as they are divided differently from the English ones.
it.each([
  ['Chinese terms', subscriptionTerms.zh.sections, subscriptionTerms.en.sections],
  ['Vietnamese terms', subscriptionTerms.vn.sections, subscriptionTerms.en.sections],
  ['Vietnamese benefits', benefitsStatement.vn, benefitsStatement.en],
])('%s have each paragraph of the English ones in its place', (_, translated, english) => {
  expect(outlineOf(translated)).toEqual(outlineOf(english))
})
