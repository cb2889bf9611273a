import type { Table } from '#domain/lookup.ts'
import type { QuestionType } from '#domain/questionType.ts'

export const TYPE_LABELS: Table<Exclude<QuestionType, 'essay'>, string> = {
  choice: '选择题',
  fill: '填空题',
  match: '连线题',
}
