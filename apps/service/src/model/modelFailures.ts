import { control } from '#server/answer.ts'
import { memory } from '#server/store.ts'

/** The work of a model whose failure can be tried. */
type Work =
  'cn_phrase_review' | 'homework_photo_layout' | 'homework_tasks' | 'pet_chat' | 'reading_feedback' | 'sentence_judge'

/** How many of the next pieces of each work fail. */
const asked = memory(() => new Map<Work, number>())

control<{ work: Work; times?: number }>('PUT /model-failures', ({ body: { work, times = 1 } }) => {
  asked().set(work, times)
  return Object.fromEntries(asked())
})

/** Whether this piece of work fails. No model is called, so none fails by itself: only a trial asks for it. */
export function modelFails(work: Work): boolean {
  const left = asked().get(work) ?? 0
  if (left > 0) asked().set(work, left - 1)
  return left > 0
}
