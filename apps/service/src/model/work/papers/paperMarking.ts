// Stands in for recognising and judging. Nothing here can read a photo: it is taken for a sheet of its subject.
import type { PaperQuestionRow } from '#api/examPapersApi.ts'
import { EXAM_PAPER_KIND_LABELS, EXAM_PAPER_TITLE_MAX, normalizeExamPaperKind } from '#domain/examPapers.ts'
import type { Question } from '#model/practice/questions.ts'
import { pointOf } from '#model/school/contentNodes.ts'
import { requirementsOf } from '#model/school/syllabus.ts'
import { isWrongLikeOutcome } from '#page/papers/resultLabels.ts'
import { DIFFICULTY } from '#seed/questionBank.ts'
import { SHEETS, type Sheet, type SheetName, type SheetQuestion } from '#seed/sheets.ts'
import { now } from '#server/days.ts'
import { newRecordId, type PageRecord } from './paperPages.ts'
import type { PaperRecord } from './papers.ts'
import { drawSheet, ocrMarkdownOf, SHEET_SIZE, turnedRect } from './sheetDrawing.ts'
import { subjectsIn } from './subjectNames.ts'

/** A similar question that was made for a wrong one; `day` once it has been answered. */
export interface Variant {
  questionId: string
  day?: string
  score?: number
  /** Right, but without a reason that would show it, and no follow-up has done so yet. */
  mayBeGuess?: boolean
}

export type QuestionRecord = PaperQuestionRow & {
  variants?: Variant[]
  /** When a similar question was last looked for there was none. */
  hasNoneAlike?: boolean
}

const WRITTEN = new Map(
  Object.values(SHEETS).flatMap(({ questions, subject, stage }) =>
    questions.map((one) => [one.stem, { ...one, subject, stage }] as const),
  ),
)

export const writtenOf = ({
  stem = '',
}: Pick<PaperQuestionRow, 'stem'>): SheetQuestion & Pick<Sheet, 'subject' | 'stage'> => WRITTEN.get(stem)!

/** What a question tests. */
export function pointOfRow(row: Pick<PaperQuestionRow, 'stem'>) {
  const { point, subject } = writtenOf(row)
  const known = pointOf(`node-${point}`)
  if (known) return known
  const { id: reqId, name, topic: module } = requirementsOf(subject).find((each) => each.name === point)!
  return { id: undefined, reqId, name, subject, module }
}

/** As a question of the bank, to be compared with those. */
export function questionOfRow(row: QuestionRecord): Question {
  const { stem, material = '', key, subject, stage, slip } = writtenOf(row)
  const { id, reqId, name } = pointOfRow(row)
  return {
    _id: row.id,
    subject,
    type: 'fill',
    content: `${material}\n${stem}`,
    answer: key,
    analysis: slip?.steps.join('') ?? '',
    keyPoints: [],
    reqId,
    stage,
    // The usual one of its stage.
    difficulty: DIFFICULTY[stage] + 1,
    ...(id ? { knowledgePointIds: [id] } : { knowledgePointIds: [], topic: name }),
  }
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
const isLocated = ({ isDrawn, picture }: PageRecord): boolean =>
  Boolean(isDrawn) && picture.width * picture.height === SHEET_SIZE.width * SHEET_SIZE.height

/** A page for which its subject has no sheet is one on which nothing was read. */
function assignSheets({ subject, subjectSource, title, note, pages }: PaperRecord, names: SheetName[]): void {
  const isOther = ({ sheet, isDrawn }: PageRecord) => sheet && !isDrawn && SHEETS[sheet].subject !== subject
  // Whoever corrects the subject wants the photos read as that.
  if (subject && subjectSource === 'user') for (const page of pages.filter(isOther)) page.sheet = undefined
  const [named = '数学'] = subjectsIn(`${title} ${note}`)
  const wanted = subject || named
  const unused = names
    .filter((name) => SHEETS[name].subject === wanted)
    .filter((name) => pages.every(({ sheet }) => sheet !== name))
  for (const page of pages) page.sheet ??= unused.shift()
}

/** Nobody has told what the photos show, and nothing here can see it. */
export const isSubjectGuessed = ({ subjectSource, titleSource, title, note, pages }: PaperRecord): boolean =>
  subjectSource === 'auto' &&
  pages.some(({ isDrawn }) => !isDrawn) &&
  subjectsIn(`${titleSource === 'user' ? title : ''} ${note}`).length === 0

/** What a note calls the paper; "老师说期末要考" names none. */
const TEST_NAME =
  /(?:第?[一二三四五六七八九十\d]+单元|期中|期末|月考|周测|摸底)(?:考试?|测试|测验|检测|练习|复习|模拟|试?卷)*(?![要会都还没快就才])/

/** Names the paper by its subject, its kind, and what the note or its first page says; unless somebody has named it. */
function nameByContent(paper: PaperRecord, { sheet, isDrawn }: PageRecord): void {
  if (paper.titleSource === 'user') return
  const { subject = '', kind, note = '' } = paper
  const { heading, subject: printed } = SHEETS[sheet!]
  const written = isDrawn ? heading.replace(printed, '').replace(/^练习：/, '') : '本地示例'
  const title = `${subject}${EXAM_PAPER_KIND_LABELS[normalizeExamPaperKind(kind)]}：${TEST_NAME.exec(note)?.[0] ?? written}`
  Object.assign(paper, { title: title.slice(0, EXAM_PAPER_TITLE_MAX), titleSource: 'ai' })
}

/**
 * Questions that the paper has had before keep their ids, revisions and practice, also when it was taken for another subject
 * meanwhile.
 */
export function markPaper(paper: PaperRecord, sheets: SheetName[], at = now()): void {
  assignSheets(paper, sheets)
  const isHomework = paper.kind === 'homework'
  const before = [...(paper.questions ?? []), ...(paper.aside ?? [])]
  const questions = paper.pages.flatMap((page) => {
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
  const aside = before.filter(({ id }) => !questions.some((row) => row.id === id))
  // Those of a page that is gone went with it.
  const duplicates = paper.duplicates?.filter(({ stem = '' }) => questions.some((row) => row.stem?.startsWith(stem)))
  Object.assign(paper, { questions, aside, duplicates, dedupedCount: duplicates?.length })
  const first = paper.pages.find(({ sheet }) => sheet)
  if (!paper.subject && first) Object.assign(paper, { subject: SHEETS[first.sheet!].subject, subjectSource: 'auto' })
  if (first) nameByContent(paper, first)
  Object.assign(paper, {
    analysis: { generatedAt: at },
    scenario: questions.length
      ? { homework: 'homework_graded', exam: 'exam_standard', sheet: 'sheet_questions' }[paper.kind ?? 'exam']
      : 'blank_material',
    blankCause: questions.length ? undefined : 'no_content',
    denominatorKind: paper.kind === 'exam' ? 'score' : 'count',
    accuracyBasis: isHomework ? 'ai_only' : 'answer_key',
    coverage: { level: 'ok' },
    excludedPages: paper.pages
      .filter(({ sheet, status }) => !sheet && status === 'done')
      .map(({ pageIndex }) => ({
        pageIndex,
        hint: '本地示例没有更多题目了，这一页没有读，也不收费',
        qualityScore: 100,
      })),
    // What went wrong in an earlier run is over with this one.
    failedPages: [],
    scenarioFlags: [],
    reviewNotes: [],
    judgeCoverage: undefined,
  })
}
