import { costOfWork } from './charges.ts'
import { bookCredits } from './credits.ts'
import type { PaperRecord } from './papers.ts'
import { findPupil } from './pupils.ts'

/** What marking a paper costs: each page that had to be read, then judging the whole and searching it for gaps. */
export function chargePaper(
  { id, title, subject }: PaperRecord,
  studentId: string,
  pagesRead: number,
  at?: string,
): void {
  const reading = Array.from({ length: pagesRead }, () => ['ocr', 4200, 1300] as const)
  const steps = [...reading, ['analyze', 5200, 2100], ['gap', 2400, 700]] as const
  for (const [sub, promptTokens, completionTokens] of steps) {
    bookCredits({
      tenantId: findPupil(studentId).tenantId,
      studentId,
      type: 'consume',
      scene: 'exam_paper',
      amount: -costOfWork(studentId, promptTokens, completionTokens),
      promptTokens,
      completionTokens,
      meta: { sub, paperId: id, paperTitle: title, paperSubject: subject },
      at,
    })
  }
}
