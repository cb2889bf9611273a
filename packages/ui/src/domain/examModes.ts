/** One way of examining a requirement. */
export interface ExamModeRow {
  题型: string
  任务功能: string
  情境: string
  核心素养: string
  难度: number
  混合对象?: string
  modeId: string
}

/** An element, a direction, a learning item or a topic of the standard. */
export type ExamModeKind = 'pt' | 'dir' | 'item' | 'topic'

/** The exam modes of one tier of one requirement. */
export interface ExamModeGroup {
  kind: ExamModeKind
  reqId: string
  dirIndex: number | null
  elIndex: number | null
  canDoText: string
  elementText: string
  /** A: the basis of teaching, up to the item's cap. B: hints for writing questions, difficulty 1 to 10. */
  axis: 'A' | 'B'
  rows: ExamModeRow[]
  stage: '义教' | '高中'
  subject: string
}

/** The key under which a group is found: kind, id and texts must all agree, character for character. */
export function examModeGroupKey(kind: ExamModeKind, reqId: string, canDoText = '', elementText = ''): string {
  if (kind === 'pt') return `pt|${reqId}|${canDoText}|${elementText}`
  return kind === 'dir' ? `dir|${reqId}|${canDoText}` : `${kind}|${reqId}`
}
