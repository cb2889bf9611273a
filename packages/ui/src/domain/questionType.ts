/** How a question is answered. The finer kinds that each subject names stand in `QUESTION_TYPES`. */
export type QuestionType = 'choice' | 'fill' | 'match' | 'essay'

/** What people write into the bank by hand. */
export type HandWrittenType = Exclude<QuestionType, 'match'>
