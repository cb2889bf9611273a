// What was found of red pen, handwriting and passages: labels, filters, and the tables for the clipboard.
import type { OcrGradeMark, OcrHandwrite, OcrReading } from '#service/api/ocrTestApi.ts'
import type { Colour, Tone } from './labels.ts'

interface Verdict {
  label: string
  tone: Tone
  colour: Colour
}

export const OCR_GRADE_OUTCOMES: Record<string, Verdict> = {
  correct: { label: '判对', tone: 'ok', colour: 'green' },
  wrong: { label: '判错', tone: 'bad', colour: 'red' },
  partial: { label: '半对', tone: 'warn', colour: 'orange' },
  blank: { label: '未作答', tone: 'plain', colour: 'grey' },
  unknown: { label: '无判改', tone: 'plain', colour: 'grey' },
}

export const OCR_LEGIBILITY: Record<string, Verdict> = {
  clear: { label: '清晰', tone: 'ok', colour: 'green' },
  partial: { label: '部分难辨', tone: 'warn', colour: 'orange' },
  illegible: { label: '基本不可辨', tone: 'bad', colour: 'red' },
}

export const OCR_READING_TRUNCATIONS: Record<string, Verdict & { hint: string }> = {
  none: { label: '完整', tone: 'ok', colour: 'green', hint: '文章与文后小题都在图内' },
  head: { label: '上文被截断', tone: 'bad', colour: 'red', hint: '图里是文章的后半段 —— 要往回找上一页/上一张图' },
  tail: { label: '下文被截断', tone: 'warn', colour: 'orange', hint: '图里是文章的前半段 —— 要往下找下一页/下一张图' },
  both: { label: '上下都被截断', tone: 'bad', colour: 'crimson', hint: '开头和结尾都不在 —— 这段是文章的中段' },
  unknown: {
    label: '完整性判不了',
    tone: 'plain',
    colour: 'grey',
    hint: '模型没给结论或没给证据 —— 不能当成完整，需人工核对原图',
  },
}

export const OCR_READING_KINDS: Record<string, string> = { reading: '阅读理解', cloze: '完形填空', other: '其他短文' }

export const outcomeOf = ({ outcome }: OcrGradeMark) => OCR_GRADE_OUTCOMES[outcome] ?? OCR_GRADE_OUTCOMES.unknown

export const legibilityOf = ({ legibility }: OcrHandwrite): Verdict =>
  OCR_LEGIBILITY[legibility] ?? { label: legibility, tone: 'plain', colour: 'grey' }

export const truncationOf = ({ truncation }: OcrReading) =>
  OCR_READING_TRUNCATIONS[truncation] ?? OCR_READING_TRUNCATIONS.unknown

export const kindLabel = ({ kind }: OcrReading): string => OCR_READING_KINDS[kind] ?? OCR_READING_KINDS.other

export const hasRedPen = ({ mark }: OcrGradeMark): boolean => mark !== 'none'

/** Empty without a score. */
export function scoreText({ earnedScore, maxScore }: OcrGradeMark): string {
  if (earnedScore == null) return ''
  return maxScore == null ? String(earnedScore) : `${earnedScore}/${maxScore}`
}

/** Which rows each button keeps, by its label. */
export type Filters<Row> = Record<string, (row: Row) => boolean>

export const GRADE_FILTERS: Filters<OcrGradeMark> = {
  判错: ({ outcome }) => outcome === 'wrong',
  半对: ({ outcome }) => outcome === 'partial',
  有红笔: hasRedPen,
  无红笔: (mark) => !hasRedPen(mark),
}

export const HANDWRITE_FILTERS: Filters<OcrHandwrite> = {
  未作答: ({ blank }) => blank,
  字迹难辨: ({ legibility }) => legibility !== 'clear',
}

export const READING_FILTERS: Filters<OcrReading> = {
  不完整: ({ complete }) => complete === false,
  上文缺: ({ headClip }) => headClip,
  下文缺: ({ tailClip }) => tailClip,
  判不了: ({ complete }) => complete === null,
}

type Field = string | number | null | undefined

/** A tab or a line break inside a field would shift the columns of the pasted table. */
const inOneCell = (field: Field) => String(field ?? '').replace(/\s+/g, (gap) => (/[\t\r\n]/.test(gap) ? ' ' : gap))

const table = (header: string, rows: Field[][]) =>
  [header, ...rows.map((row) => row.map(inOneCell).join('\t'))].join('\n')

const yes = (holds: boolean) => (holds ? '是' : '')

export const gradeTable = (marks: OcrGradeMark[]): string =>
  table(
    '题号\t卷面红笔\t判定\t得分\t批语',
    marks.map((mark) => [mark.questionNo, mark.markRaw, outcomeOf(mark).label, scoreText(mark), mark.note]),
  )

export const handwriteTable = (answers: OcrHandwrite[]): string =>
  table(
    '题号\t作答\t未作答\t字迹',
    answers.map((one) => [one.questionNo, one.answer, yes(one.blank), legibilityOf(one).label]),
  )

export const readingTable = (readings: OcrReading[]): string =>
  table(
    '序号\t类别\t题号\t字数\t小题数\t判定\t上文缺\t下文缺\t置信\t依据',
    readings.map((reading) => [
      reading.index + 1,
      kindLabel(reading),
      reading.questionNos?.join('/'),
      reading.chars,
      reading.questions?.length ?? 0,
      truncationOf(reading).label,
      yes(reading.headClip),
      yes(reading.tailClip),
      reading.confidence === 'high' ? '高' : '低',
      reading.evidence?.join('；'),
    ]),
  )
