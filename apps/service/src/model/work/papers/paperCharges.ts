import { charge } from '#model/family/credits.ts'
import { costOfWork } from '#model/purse/charges.ts'
import type { PaperRecord } from './papers.ts'

/**
 * What marking a paper costs: each page that had to be read, then judging the whole and searching it for gaps, unless
 * that was paid when it was misjudged.
 */
export function chargePaper(
  { id, title, subject, wasMisjudged }: PaperRecord,
  studentId: string,
  pagesRead: number,
  at?: string,
): void {
  const reading = Array.from({ length: pagesRead }, () => ['ocr', 4200, 1300] as const)
  const judging = [
    ['analyze', 5200, 2100],
    ['gap', 2400, 700],
  ] as const
  const steps = wasMisjudged ? reading : [...reading, ...judging]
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
