import { SHEETS, type SheetName } from '#seed/sheets.ts'
import { dayAgo, timeAgo } from '#server/days.ts'
import { countAsPaid } from './paperCharges.ts'
import { markPaper, type QuestionRecord, type Variant } from './paperMarking.ts'
import { pageRecord } from './paperPages.ts'
import type { PaperRecord } from './papers.ts'
import { drawSheet } from './sheetDrawing.ts'

/** The paper whose wrong questions show each stage of practice. */
const MATH_EXAM = '65f0c0ffee000000000000aa'

type Head = Pick<PaperRecord, 'id' | 'kind' | 'title' | 'createdAt'> & Partial<PaperRecord>

function uploaded(sheets: SheetName[], head: Head): PaperRecord {
  const pages = sheets.map((sheet, index) =>
    pageRecord(drawSheet(SHEETS[sheet]).picture, index, { sheet, isDrawn: true }),
  )
  return {
    status: 'pending',
    titleSource: 'ai',
    subject: SHEETS[sheets[0]].subject,
    subjectSource: 'auto',
    pages,
    paidFor: [],
    ...head,
  }
}

/** `since` is what has happened to its questions after the marking, by their numbers. */
function marked(sheets: SheetName[], head: Head, since: Record<string, Partial<QuestionRecord>> = {}): PaperRecord {
  const paper = uploaded(sheets, { status: 'done', ...head })
  for (const page of paper.pages) page.status = head.failedPages?.includes(page.pageIndex) ? 'failed' : 'done'
  markPaper(paper, sheets, paper.createdAt)
  for (const row of paper.questions ?? []) Object.assign(row, since[row.questionNo ?? ''])
  countAsPaid(paper)
  return Object.assign(paper, head)
}

const tried = (questionId: string, daysBack: number, score: number): Variant => ({
  questionId,
  day: dayAgo(daysBack),
  score,
})

const mathExam = () =>
  marked(
    ['math1', 'math2'],
    {
      id: MATH_EXAM,
      kind: 'exam',
      title: '数学单元卷',
      createdAt: timeAgo(2, '20:05'),
      note: '第二单元测验。第 9 题没来得及做。',
    },
    {
      3: { id: '65f0c0ffee00000000000002', variants: [tried('q-math-factor', 1, 0), tried('q-math-factor-2', 0, 60)] },
      6: {
        variants: [tried('q-math-factor-3', 1, 100)],
        appeal: { status: 'pending', note: '(3 − x)² 和 (x − 3)² 是相等的', requestedAt: timeAgo(1, '19:40') },
      },
      8: { id: '65f0c0ffee00000000000001', variants: [{ questionId: 'q-math-isosceles' }] },
      9: { id: '65f0c0ffee00000000000003', variants: [tried('q-math-extremum-2', 1, 0)] },
    },
  )

/** Everything that can be amiss with a marked paper. */
const mixedPages = () =>
  marked(['chinese', 'physics', 'math2'], {
    id: 'paper-mixed',
    kind: 'sheet',
    title: '书包里的散页',
    createdAt: timeAgo(16, '20:05'),
    status: 'partial_failed',
    failedPages: [2],
    kindSource: 'auto',
    kindConfidence: 0.62,
    analysisStale: true,
    staleReasons: ['note_changed'],
    note: '这几张是不同的课上发的。',
    scenarioFlags: ['low_coverage', 'numbering_gap'],
    coverage: { level: 'low', pageCoverage: 2 / 3, questionCoverage: 9 / 14, anchorCoverage: 1 },
    judgeCoverage: { complete: false, total: 9, judged: 7, failed: 2, reasons: [{ key: 'timeout', n: 2 }] },
    reviewNotes: [{ code: 'numbering_gap', hint: '第 3 页从第 7 题开始，前面可能还有一页没有拍。' }],
    excludedPages: [{ pageIndex: 2, hint: '字迹没能读出来', qualityScore: 38.4 }],
    preprocessWarnings: [{ code: 'uneven_light', pageIndexes: [1], hint: '纸面一侧偏暗，已做增强' }],
    orphanAnswers: [{ pageIndex: 1, text: 'v = s ÷ t' }],
    dedupedCount: 1,
    duplicates: [{ questionNo: '5', stem: '汽车的速度是 72 km/h', kind: 'exact' }],
    practiceArchive: {
      archiveId: 'archive-1',
      pendingCount: 1,
      rows: [
        {
          rowKey: 'q-chinese-sentence',
          questionNo: '3',
          stemPreview: '修改病句：通过这次活动',
          studentAnswer: '把“懂得”改成“明白”。',
          completedAt: timeAgo(15, '19:30'),
        },
      ],
    },
  })

/** Newest first: each kind, and each status. */
export const seedPapers = (): PaperRecord[] => [
  uploaded(['english1'], {
    id: 'paper-running',
    kind: 'homework',
    title: '英语作业',
    createdAt: timeAgo(0, '20:05'),
    status: 'analyzing',
  }),
  marked(
    ['physics'],
    { id: 'paper-physics', kind: 'homework', title: '物理作业', createdAt: timeAgo(1, '19:10') },
    { 2: { variants: [tried('q-physics-bridge-2', 0, 100)] } },
  ),
  uploaded(['chinese'], {
    id: 'paper-pending',
    kind: 'sheet',
    title: '课堂小练习',
    createdAt: timeAgo(1, '18:30'),
    subject: '',
    subjectSource: 'pending',
  }),
  mathExam(),
  uploaded(['physics'], {
    id: 'paper-fallback',
    kind: 'exam',
    title: '物理周测',
    createdAt: timeAgo(3, '19:15'),
    status: 'analyzing',
    fallbackError: '模型的输出在卷面中间被截断了。',
  }),
  marked(
    ['english1', 'english2'],
    {
      id: 'paper-english',
      kind: 'exam',
      title: '英语单元卷',
      createdAt: timeAgo(6, '20:05'),
      vocabContact: { wordCount: 31, linkedCount: 28, newCount: 4, skippedCount: 3 },
    },
    { 2: { variants: [tried('q-english-borrow-2', 5, 100)] } },
  ),
  marked(
    ['chinese'],
    { id: 'paper-chinese', kind: 'homework', title: '语文作业', createdAt: timeAgo(9, '20:05') },
    { 3: { variants: [tried('q-chinese-sentence-2', 8, 100)] } },
  ),
  marked(['chinese'], {
    id: 'paper-superseded',
    kind: 'homework',
    title: '语文作业',
    createdAt: timeAgo(9, '19:50'),
    isSuperseded: true,
  }),
  uploaded(['math1'], {
    id: 'paper-failed',
    kind: 'homework',
    title: '数学作业',
    createdAt: timeAgo(12, '20:05'),
    status: 'failed',
  }),
  mixedPages(),
]
