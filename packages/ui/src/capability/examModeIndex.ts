// Finds groups among the shards that are loaded; it loads nothing itself.
import { type ExamModeGroup, type ExamModeKind, type ExamModeRow, examModeGroupKey } from '#domain/examModes.ts'
import { examModesVersion, forEachExamModeGroup } from './examModes.loader.ts'

const groups = new Map<string, ExamModeGroup>()
const rowsTexts = new Map<string, string>()
let builtAt: number | undefined

/** What a search looks through, in lower case. The line breaks keep a keyword from matching across two cells. */
export const examModeRowText = (row: ExamModeRow): string =>
  [row.题型, row.任务功能, row.情境, row.核心素养, row.混合对象].join('\n').toLowerCase()

function refresh(): void {
  if (builtAt === examModesVersion()) return
  groups.clear()
  rowsTexts.clear()
  forEachExamModeGroup((group) => {
    const { kind, reqId, canDoText, elementText, rows } = group
    groups.set(examModeGroupKey(kind, reqId, canDoText, elementText), group)
    if (kind === 'dir' || kind === 'pt') {
      rowsTexts.set(reqId, `${rowsTexts.get(reqId) ?? ''}\n${rows.map(examModeRowText).join('\n')}`)
    }
  })
  builtAt = examModesVersion()
}

export function examModeGroupLookup(
  kind: ExamModeKind,
  reqId: string,
  canDoText = '',
  elementText = '',
): ExamModeGroup | null {
  refresh()
  return groups.get(examModeGroupKey(kind, reqId, canDoText, elementText)) ?? null
}

/** Whether a row of the requirement's directions or elements holds the keyword. */
export function examModeRowsMention(reqId: string, keyword: string): boolean {
  if (!keyword) return false
  refresh()
  return rowsTexts.get(reqId)?.includes(keyword.toLowerCase()) ?? false
}
