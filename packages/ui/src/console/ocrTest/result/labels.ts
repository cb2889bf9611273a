import type { OcrCounts } from '#service/api/ocrTestApi.ts'

/** The tones of the kit's chips. */
export type Tone = 'plain' | 'ok' | 'warn' | 'bad'

/** What a colour means in a result; `data-colour` turns it into ink and edge. */
export type Colour = 'green' | 'orange' | 'red' | 'crimson' | 'blue' | 'grey'

export const OCR_FORM_LABELS: Record<string, string> = {
  text: '识别文字',
  block: '识别区块',
  stem: '识别题干',
  option: '识别选项',
  grade: '红笔判题',
  handwrite: '黑笔作答',
  reading: '阅读理解',
  whole: '整卷识别',
  parallel: '分项并行',
}

export const formLabel = (form: string): string => OCR_FORM_LABELS[form] ?? form

export const docKindLabel = (docKind: string): string => (docKind === 'homework' ? '作业' : '试卷')

/** The name that the provider gets, after a prefix; nothing when that is the registry's own. */
export const remoteSuffix = ({ model, remoteModel }: { model: string; remoteModel?: string }, prefix = ' → ') =>
  remoteModel && remoteModel !== model ? prefix + remoteModel : ''

export const joinedNumbers = (questionNos: string[] | undefined): string => questionNos?.join('/') || '—'

export function formatOcrDuration(ms: number | null | undefined): string {
  if (!ms || ms < 0) return '—'
  return ms >= 1000 ? `${(ms / 1000).toFixed(1)}s` : `${Math.round(ms)}ms`
}

const COUNT_CHIPS: [key: keyof OcrCounts, text: string, tone?: Tone, toneAtZero?: Tone][] = [
  ['questions', '{n} 题'],
  ['blocks', '{n} 区块'],
  ['optionCount', '{n} 选项'],
  ['correct', '对 {n}', 'ok'],
  ['wrong', '错 {n}', 'bad'],
  ['partial', '半对 {n}', 'warn'],
  ['marked', '有红笔 {n}'],
  ['blank', '未作答 {n}'],
  ['unsure', '难辨 {n}', 'warn', 'plain'],
  ['passages', '{n} 篇'],
  ['incomplete', '不完整 {n}', 'bad', 'plain'],
  ['headCut', '上文缺 {n}', 'bad', 'plain'],
  ['tailCut', '下文缺 {n}', 'warn', 'plain'],
  ['undetermined', '判不了 {n}', 'warn', 'plain'],
  ['chars', '{n} 字'],
]

export const ocrCountChips = (counts: OcrCounts | null | undefined): { key: string; text: string; tone: Tone }[] =>
  COUNT_CHIPS.flatMap(([key, text, tone = 'plain', toneAtZero = tone]) => {
    const count = counts?.[key]
    return count == null ? [] : { key, text: text.replace('{n}', String(count)), tone: count > 0 ? tone : toneAtZero }
  })
