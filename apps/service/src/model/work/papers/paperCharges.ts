// What marking a paper costs, and what of it the family has paid for.
import { fnv1aHex } from '#domain/hash.ts'
import { charge } from '#model/family/credits.ts'
import { costOfWork } from '#model/purse/charges.ts'
import type { PageRecord } from './paperPages.ts'
import type { PaperRecord } from './papers.ts'

const READING = [['ocr', 4200, 1300]] as const
const JUDGING = [
  ['analyze', 5200, 2100],
  ['gap', 2400, 700],
] as const

/** A page is read as it stands now: turned or cropped it is another one. */
const readingOf = ({ picture }: PageRecord): string => fnv1aHex(picture.markup)

/** All pages are judged together, as what the family says that they are. */
const judgementOf = ({ pages, subject, kind, note = '' }: PaperRecord): string =>
  fnv1aHex([...pages.map(readingOf).sort(), subject, kind, note].join('\n'))

/** Stands for the next judgement, whatever that will be. */
const OWED = 'owed'

/** For one that was no fault of the family's. */
export const oweJudgement = ({ paidFor }: PaperRecord): void => void paidFor.push(OWED)

/** Whether its next judgement costs nothing. */
export const isPaidFor = (paper: PaperRecord): boolean =>
  [judgementOf(paper), OWED].some((name) => paper.paidFor.includes(name))

/** For what was paid elsewhere. */
export function countAsPaid(paper: PaperRecord): void {
  paper.paidFor.push(...paper.pages.map(readingOf), judgementOf(paper))
}

/** Each page that could be read is paid once, and so is each judgement. */
export function chargePaper(paper: PaperRecord, studentId: string, at?: string): void {
  const { id, title, subject, pages, paidFor } = paper
  const readings = pages.flatMap((page) => (page.sheet ? { name: readingOf(page), steps: READING } : []))
  const judgement = { name: judgementOf(paper), steps: isPaidFor(paper) ? [] : JUDGING }
  const unpaid = [...readings, judgement].filter(({ name }) => !paidFor.includes(name))
  for (const [sub, promptTokens, completionTokens] of unpaid.flatMap(({ steps }) => [...steps])) {
    charge(studentId, costOfWork(studentId, promptTokens, completionTokens), {
      scene: 'exam_paper',
      promptTokens,
      completionTokens,
      meta: { sub, paperId: id, paperTitle: title, paperSubject: subject },
      at,
    })
  }
  paper.paidFor = [...paidFor.filter((name) => name !== OWED), ...unpaid.map(({ name }) => name)]
}
