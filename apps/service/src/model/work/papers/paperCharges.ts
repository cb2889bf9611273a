import { charge } from '#model/family/credits.ts'
import { costOfWork } from '#model/purse/charges.ts'
import type { PaperRecord } from './papers.ts'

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
    charge(studentId, costOfWork(studentId, promptTokens, completionTokens), {
      scene: 'exam_paper',
      promptTokens,
      completionTokens,
      meta: { sub, paperId: id, paperTitle: title, paperSubject: subject },
      at,
    })
  }
}
