// Stands in for recognising and judging. Nothing here can read a photo: it is taken for a sheet of its subject.
import type { PaperQuestionRow } from '#api/examPapersApi.ts'
import { isWrongLikeOutcome } from '#page/papers/resultLabels.ts'
import { SHEETS, type SheetName, type SheetQuestion } from '#seed/sheets.ts'
import { pointOf } from './contentNodes.ts'
import { now } from './days.ts'
import { newRecordId, type PageRecord } from './paperPages.ts'
import type { PaperRecord } from './papers.ts'
import { questionsOfNode } from './questions.ts'
import { questionsLike } from './requirementQuestions.ts'
import { drawSheet, ocrMarkdownOf, SHEET_SIZE, turnedRect } from './sheetDrawing.ts'
import { requirementsOf } from './syllabus.ts'

/** A similar question that was made for a wrong one; `day` once it has been answered. */
export interface Variant {
  questionId: string
  day?: string
  score?: number
}

export type QuestionRecord = PaperQuestionRow & { variants?: Variant[] }

const WRITTEN = new Map(
  Object.values(SHEETS).flatMap(({ questions, subject }) =>
    questions.map((one) => [one.stem, { ...one, subject }] as const),
  ),
)

export const writtenOf = ({ stem = '' }: Pick<PaperQuestionRow, 'stem'>): SheetQuestion & { subject: string } =>
  WRITTEN.get(stem)!

/** What a question tests, with the questions of the bank on the same. */
export function pointOfRow(row: Pick<PaperQuestionRow, 'stem'>) {
  const { point, subject } = writtenOf(row)
  const known = pointOf(`node-${point}`)
  if (known) return { ...known, practice: () => questionsOfNode(known.id) }
  const requirement = requirementsOf(subject).find(({ name }) => name === point)!
  const { id: reqId, name, topic: module } = requirement
  return { reqId, name, subject, module, practice: () => questionsLike({ reqId }) }
}

export const wrongRowsOf = (paper: PaperRecord): QuestionRecord[] =>
  (paper.questions ?? []).filter(({ outcome }) => isWrongLikeOutcome(outcome))

function rowOf(written: SheetQuestion, index: number, isHomework: boolean): QuestionRecord {
  const { no, stem, key, outcome, score, slip } = written
  const { reqId, name } = pointOfRow(written)
  const basis = isHomework ? 'ai_solve' : 'answer_key'
  return {
    id: newRecordId(),
    index,
    pageIndex: 0,
    questionNo: no,
    stem,
    studentAnswer: written.written,
    studentAnswerSource: 'ocr',
    correctAnswer: key,
    answerSource: isHomework ? 'ai' : 'paper',
    outcome,
    outcomeBasis: outcome === 'blank' ? 'not_attempted' : basis,
    confidence: 0.96,
    earnedScore: outcome === 'unknown' ? undefined : score[0],
    maxScore: score[1],
    reqIds: [reqId],
    reqShortNames: [name],
    attributionReason: slip?.reason,
    primaryErrorType: slip?.cause,
    errorTypes: slip && [slip.cause],
    gapKind: slip && (slip.gap ? 'knowledge' : 'skill'),
    masteryGaps: slip?.gap && [{ point: slip.gap[0] }],
    ...structuredClone(written.more),
  }
}

/** A drawn page that still has all its edges: only then is it known where its questions lie. */
export const isLocated = ({ isDrawn, picture }: PageRecord): boolean =>
  Boolean(isDrawn) && picture.width * picture.height === SHEET_SIZE.width * SHEET_SIZE.height

function assignSheets(paper: PaperRecord, names: SheetName[]): void {
  const ofSubject = (subject?: string) => names.filter((name) => SHEETS[name].subject === subject)
  const fitting = ofSubject(paper.subject).length > 0 ? ofSubject(paper.subject) : ofSubject('数学')
  const unused = fitting.filter((name) => paper.pages.every(({ sheet }) => sheet !== name))
  for (const page of paper.pages) page.sheet ??= unused.shift()
}

/** Questions that the paper had before keep their ids, revisions and practice. */
export function markPaper(paper: PaperRecord, sheets: SheetName[], at = now()): void {
  assignSheets(paper, sheets)
  const isHomework = paper.kind === 'homework'
  const before = paper.questions ?? []
  paper.questions = paper.pages.flatMap((page) => {
    if (!page.sheet || page.status !== 'done') return []
    const sheet = SHEETS[page.sheet]
    const boxes = isLocated(page) ? drawSheet(sheet).boxes : undefined
    page.ocrChars = boxes && ocrMarkdownOf(sheet, page.rotation).length
    return sheet.questions.map((written, index) => ({
      ...(before.find(({ stem }) => stem === written.stem) ?? rowOf(written, index, isHomework)),
      pageIndex: page.pageIndex,
      bbox: boxes && turnedRect(boxes[index], page.rotation),
      bboxSource: boxes ? 'model' : 'placeholder',
      bboxQuality: boxes ? 'ok' : 'unlocated',
    }))
  })
  const sheet = paper.pages.find((page) => page.sheet)?.sheet
  if (!paper.subject && sheet) Object.assign(paper, { subject: SHEETS[sheet].subject, subjectSource: 'auto' })
  Object.assign(paper, {
    analysis: { generatedAt: at },
    scenario: { homework: 'homework_graded', exam: 'exam_standard', sheet: 'sheet_questions' }[paper.kind ?? 'exam'],
    denominatorKind: paper.kind === 'exam' ? 'score' : 'count',
    accuracyBasis: isHomework ? 'ai_only' : 'answer_key',
    coverage: { level: 'ok' },
    // What went wrong in an earlier run is over with this one.
    failedPages: [],
    scenarioFlags: [],
    reviewNotes: [],
    judgeCoverage: undefined,
  })
}
