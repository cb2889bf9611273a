// What each form of the recognition bench finds. No picture is read: whatever is sent counts as the one sheet below.
import type { OcrBlock, OcrQuestion, OcrTestResult } from '#api/ocrTestApi.ts'
import { SHEETS, type Sheet, type SheetQuestion } from '#seed/sheets.ts'
import { countOf, sumOf } from '#server/sums.ts'
import { type Block, drawSheet, onGrid } from './sheetDrawing.ts'

const { math1, math2, physics, chinese } = SHEETS

/** A question of every outcome; a choice, a figure and a passage are among them. */
const BENCH_SHEET: Sheet = {
  subject: '综合',
  heading: '综合练习',
  stage: 'junior',
  questions: [
    math1.questions[1],
    physics.questions[3],
    math2.questions[2],
    math2.questions[3],
    chinese.questions[3],
  ].map((question, at) => ({ ...question, no: String(at + 1) })),
}

const { questions: QUESTIONS } = BENCH_SHEET
const WITH_PASSAGE = QUESTIONS.filter(({ material }) => material)
const RED_MARKS: Record<string, [mark: string, markRaw: string]> = {
  correct: ['tick', '✓'],
  wrong: ['cross', '✗'],
  partial: ['half', '✓ 加一点'],
  blank: ['cross', '✗'],
}

function typeOf({ kind, text }: Block): string {
  if (kind !== 'text') return kind === 'title' ? 'title' : 'figure'
  if (QUESTIONS.some(({ written }) => written === text)) return 'handwriting'
  return /^\d+\. /.test(text) ? 'question' : 'paragraph'
}

const blocks: OcrBlock[] = drawSheet(BENCH_SHEET).blocks.map((block, at) => {
  const bboxRaw = onGrid(block.rect)
  const [left, top, right, bottom] = bboxRaw
  const bbox = [left, top, right - left, bottom - top].map((permille) => permille / 1000)
  return { type: typeOf(block), readingOrder: at + 1, text: block.text, bbox, bboxRaw }
})

function printed(question: SheetQuestion): OcrQuestion & { stem: string } {
  const [stem, ...options] = question.stem.split('\n')
  const questionType = options.length > 0 ? '选择题' : '解答题'
  const passageIndex = WITH_PASSAGE.indexOf(question)
  return { questionNo: question.no, questionType, maxScore: question.score[1], passageIndex, stem, options }
}

const text = blocks.flatMap((block) => block.text || []).join('\n')
const choices = QUESTIONS.map(printed).filter(({ options }) => options?.length)
const passages = WITH_PASSAGE.map(({ no, material = '' }) => ({ text: material, questionNos: [no], pageIndex: 0 }))

const gradeMarks = QUESTIONS.map(({ no, outcome, score, slip }) => {
  const [mark, markRaw] = RED_MARKS[outcome] ?? ['none', '']
  const given = mark !== 'none' && { earnedScore: score[0], maxScore: score[1], note: slip?.cause }
  return { questionNo: no, mark, markRaw, outcome, ...given }
})
const markedAs = (wanted: string) => countOf(gradeMarks, ({ outcome }) => outcome === wanted)

const handwrites = QUESTIONS.map(({ no, written, more }) => ({
  questionNo: no,
  answer: more?.studentAnswer ?? written,
  blank: !written,
  legibility: more?.needsReview ? 'partial' : 'clear',
}))

const readings = WITH_PASSAGE.map((question, index) => ({
  ...passages[index],
  index,
  kind: 'reading',
  chars: passages[index].text.length,
  questions: [printed(question)],
  truncation: 'head',
  complete: false,
  headClip: true,
  tailClip: false,
  confidence: 'low',
  evidence: ['图内只有一句原文', '句前没有标题'],
}))

export const BENCH_FINDINGS: Record<string, Partial<OcrTestResult>> = {
  text: { text, counts: { chars: text.length } },
  block: {
    blocks,
    bboxMeta: { unit: 'permille', shape: 'xyxy', decidedBy: 'voted', matched: blocks.length, total: blocks.length },
    counts: { blocks: blocks.length },
  },
  option: {
    questions: choices.map(({ questionNo, options }) => ({ questionNo, options })),
    counts: { questions: choices.length, optionCount: sumOf(choices, ({ options = [] }) => options.length) },
  },
  stem: { questions: QUESTIONS.map(printed), passages, counts: { questions: QUESTIONS.length } },
  grade: {
    gradeMarks,
    counts: {
      correct: markedAs('correct'),
      wrong: markedAs('wrong'),
      partial: markedAs('partial'),
      marked: countOf(gradeMarks, ({ mark }) => mark !== 'none'),
    },
  },
  handwrite: {
    handwrites,
    counts: {
      blank: countOf(handwrites, ({ blank }) => blank),
      unsure: countOf(handwrites, ({ legibility }) => legibility !== 'clear'),
    },
  },
  reading: {
    readings,
    pageEdge: { top: 'clean', bottom: 'clean' },
    counts: { passages: readings.length, incomplete: readings.length, headCut: readings.length, tailCut: 0 },
  },
}

const ALL_AT_ONCE = ['block', 'stem', 'grade', 'handwrite', 'reading'].map((form) => BENCH_FINDINGS[form])
BENCH_FINDINGS.whole = Object.assign({}, ...ALL_AT_ONCE, {
  counts: Object.assign({}, ...ALL_AT_ONCE.map(({ counts }) => counts)),
})
