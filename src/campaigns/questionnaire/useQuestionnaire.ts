/*
 * Loads a partner's questions and rules, keeps the answers through a reload, and sends them. The
 * entries lie in the same order as the questions and their options, so they are made anew when the
 * questions that arrive have another shape. `submit` looks for a fault first, then saves as a
 * signed-in user, and `isSaved` tells the page that it's done.
 */
import { computed, reactive, ref, watch } from 'vue'
import { asUser } from '@/app/session/asUser'
import { useForm } from '@/components/form/useForm'
import { useLoaded } from '@/components/list/useLoaded'
import { keepForReload } from '@/kit/pages'
import { answersOf, faultIn, firstEntries, type Entries } from './entries'
import { getQuestionnaireRules, getQuestions, saveAnswers } from './services'

/** The questions of a partner, and what the user answers. */
export function useQuestionnaire() {
  const { data: questions, state, load } = useLoaded(() => getQuestions())
  const { data: rules } = useLoaded(() => getQuestionnaireRules(), { isExtra: true })

  // Wrapped in an object, so that the whole list can be replaced and still be kept.
  const answers = reactive({ entries: [] as Entries })
  keepForReload(answers, ({ entries }) => Array.isArray(entries))
  watch(questions, (asked = []) => {
    const fields = (lists: { length: number }[]) => lists.map(({ length }) => length).join()
    // Compares the number of options of each question: three questions with two each give "2,2,2"
    // on both sides. Kept answers that fit stay, others would be read at the wrong option or at
    // none.
    const isSame = fields(answers.entries) === fields(asked.map(({ optionList }) => optionList))
    if (!isSame) answers.entries = firstEntries(asked, new Date())
  })

  const isSaved = ref(false)
  const form = useForm()
  const submit = form.once(async () => {
    const fault = faultIn(questions.value!, answers.entries)
    if (fault) return form.refuse(fault.at, fault.why)
    // The red packet goes to the user's account.
    const reply = await asUser(() =>
      saveAnswers(
        { questionAnswerList: answersOf(questions.value!, answers.entries) },
        { loading: 'common.waiting', otherwise: 'partner.notSent' },
      ),
    )
    // `reply` may be undefined, when `asUser` comes back without an answer. Then the form stays as
    // it is.
    if (reply?.ok) isSaved.value = true
  })

  return {
    questions,
    state,
    load,
    rules,
    answers,
    submit,
    sending: form.sending,
    isSaved,
    amount: computed(() => rules.value?.joinAmount),
  }
}
