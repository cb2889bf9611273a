import type { Sheet, SheetQuestion, Slip } from './sheets.ts'

type Unnumbered = Omit<SheetQuestion, 'no'>

export const right = (point: string, stem: string, key: string, full = 10): Unnumbered => ({
  point,
  stem,
  written: key,
  key,
  outcome: 'correct',
  score: [full, full],
})

export const wrong = (point: string, stem: string, [written, key]: [string, string], slip: Slip): Unnumbered => ({
  point,
  stem,
  written,
  key,
  outcome: 'wrong',
  score: [0, 10],
  slip,
})

export const numbered = (questions: Unnumbered[], first = 1): SheetQuestion[] =>
  questions.map((question, at) => ({ no: String(first + at), ...question }))

/** A page of exercises; `about` is the rest of its heading. */
export const sheet = (
  pupils: Pick<Sheet, 'stage' | 'years'>,
  subject: string,
  about: string,
  questions: Unnumbered[],
): Sheet => ({ ...pupils, subject, heading: `${subject}练习：${about}`, questions: numbered(questions) })
