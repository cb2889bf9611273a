// Questions that operators take into the bank. Pupils are served them like any other.
import type { HandWrittenType } from '#domain/questionType.ts'
import { typeFor } from '#seed/templates.ts'
import { slice } from '#server/store.ts'
import { requireContentNode } from './contentNodes.ts'
import { now } from './days.ts'
import { addQuestion, allQuestions, type Question, requireAnswer, standardAnswer } from './questions.ts'
import { isActive, subjectOfPoint, type Template, templatesOf } from './templates.ts'

export interface Incoming {
  content: string
  answer: string
  type: HandWrittenType
  /** From 1 to 5; the bank counts to 10. */
  difficulty: number
  options?: string[]
  analysis?: string
}

/** Counted apart from the bank, which shrinks when a question is withdrawn. */
const intakes = slice('questionIntakes', 1, () => ({ serial: 0 }))

export const stemsInBank = (): Set<string> => new Set(allQuestions().map(({ content }) => content))

export const templateFor = (pointId: string, kind: Incoming['type']): Template | undefined =>
  templatesOf(pointId).find((one) => isActive(one) && one.type === typeFor(subjectOfPoint(pointId), kind))

const withoutLetters = (options?: string[]) =>
  options?.length ? options.map((option) => option.replace(/^[A-H][.、．]\s*/, '')) : undefined

/** Whether a pupil could give the answer. */
export const isAnswerable = ({ type, options, answer }: Incoming): boolean =>
  standardAnswer({ type, options: withoutLetters(options) }, answer) !== undefined

export function takeIntoBank(
  { content, answer, type, difficulty, options: sent, analysis }: Incoming,
  pointId: string,
  template: Template | undefined,
  intake: Omit<NonNullable<Question['intake']>, 'at'>,
): Question {
  const { stage } = requireContentNode(pointId)
  const options = withoutLetters(sent)
  return addQuestion({
    _id: `q-intake-${++intakes().serial}`,
    subject: subjectOfPoint(pointId) ?? '',
    stage: stage as Question['stage'],
    content: content.trim(),
    type,
    difficulty: 2 * difficulty,
    analysis: analysis ?? '',
    answer: requireAnswer({ type, options }, answer),
    options,
    keyPoints: [],
    knowledgePointIds: [pointId],
    formSource: 'bank',
    templateInfo: template && { template_id: template.template_id },
    // Told to pupils, since what people wrote isn't marked as made by a model.
    source: intake.source,
    intake: { ...intake, at: now() },
  })
}
