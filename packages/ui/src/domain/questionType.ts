/** How a question is answered. The finer kinds that each subject names stand in `QUESTION_TYPES`. */
export type QuestionType = 'choice' | 'fill' | 'match' | 'essay'

/** What an answer is made of. Whoever treats answers by their kind asks here, so that a new type has to say what it is. */
export const ANSWER_KINDS: Record<QuestionType, 'letters' | 'pairs' | 'result' | 'text'> = {
  choice: 'letters',
  match: 'pairs',
  fill: 'result',
  essay: 'text',
}

/** A choice question that came without its options is answered by typing, like any other. */
export const hasOptions = <Question extends { type?: string; options?: string[] | null }>(
  question: Question,
): question is Question & { options: string[] } => question.type === 'choice' && Boolean(question.options?.length)

/** What people write into the bank by hand. */
export type HandWrittenType = Exclude<QuestionType, 'match'>
