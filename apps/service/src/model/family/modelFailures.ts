import { randomUUID } from 'node:crypto'
import type { AiFailureRecord } from '#api/aiFailuresApi.ts'
import { entryOf } from '#domain/lookup.ts'
import { seedFailures } from '#seed/aiFailures.ts'
import { control } from '#server/answer.ts'
import { now } from '#server/days.ts'
import { memory, slice } from '#server/store.ts'
import { findModel, modelChoices, modelFor } from './aiModels.ts'

/** The work of a model whose failure can be tried. */
type Work =
  'cn_phrase_review' | 'homework_photo_layout' | 'homework_tasks' | 'pet_chat' | 'reading_feedback' | 'sentence_judge'

/** Every failure of a model's work, newest first. */
export const aiFailures = slice('aiFailures', 1, (): AiFailureRecord[] =>
  seedFailures().map((record, place) => ({ _id: `aif-${place + 1}`, ...record })),
)

function modelOf(work: Work): string {
  const { ocrModel, petChatModel } = modelChoices()
  const own = { homework_photo_layout: ocrModel, homework_tasks: ocrModel, pet_chat: petChatModel }
  const subjects = { cn_phrase_review: '语文', sentence_judge: '英语' }
  return entryOf(own, work) ?? modelFor(entryOf(subjects, work), 'analysis')
}

/** For the operators' page. */
function logFailure(work: Work): void {
  const model = modelOf(work)
  const provider = findModel(model)?.provider
  const told = { code: 'empty_content', reason: '模型没有给出可用的结果' }
  aiFailures().unshift({ _id: randomUUID(), at: now(), source: 'llm', scene: work, model, provider, ...told })
}

/** How many of the next pieces of each work fail. */
const asked = memory(() => new Map<Work, number>())

control<{ work: Work; times?: number }>('PUT /model-failures', ({ body: { work, times = 1 } }) => {
  asked().set(work, times)
  return Object.fromEntries(asked())
})

/** Whether this piece of work fails. No model is called, so none fails by itself: only a trial asks for it. */
export function modelFails(work: Work): boolean {
  const left = asked().get(work) ?? 0
  if (left <= 0) return false
  asked().set(work, left - 1)
  logFailure(work)
  return true
}
