/** How a question is answered. The finer kinds that each subject names stand in `QUESTION_TYPES`. */
export type QuestionType = 'choice' | 'fill' | 'match' | 'essay'

/** A choice question that came without its options is answered by typing, like any other. */
export const hasOptions = <Question extends { type?: string; options?: string[] | null }>(
  question: Question,
): question is Question & { options: string[] } => question.type === 'choice' && Boolean(question.options?.length)

/** What people write into the bank by hand. */
export type HandWrittenType = Exclude<QuestionType, 'match'>
