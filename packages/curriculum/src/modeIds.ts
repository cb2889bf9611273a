import { createHash } from 'node:crypto'
import type { ExamModeRow } from '@vellora/ui/src/domain/examModes.ts'

export const MIX_JOINER = ' ＋ '

/** Takes the differences of typing out of a text, so that they don't change an id. "～" and "。" stay. */
export const fold = (text: string): string =>
  text
    .replace(/[\uff01-\uff5d]/g, (sign) => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))
    .replaceAll('、', ',')
    .replace(/\s/g, '')

const hash = (text: string): string => createHash('sha1').update(text).digest('hex').slice(0, 8)

export const digest = (text: string): string => hash(fold(text))

/** The last segment of a mode id. The "＋" between the mixed pieces stays full-width. */
export function rowHash(row: Omit<ExamModeRow, 'modeId'>): string {
  const labels = [row.题型, row.任务功能, row.情境, row.核心素养].map(fold)
  const mixingKey = row.混合对象?.split(MIX_JOINER).map(fold).join('＋') ?? ''
  return hash([...labels, row.难度, mixingKey].join('|'))
}

/** UTF-8 bytes sort as code points do, on every machine and in every locale. */
export const byCodePoint = (a: string, b: string): number => Buffer.compare(Buffer.from(a), Buffer.from(b))
