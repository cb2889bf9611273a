import type { PageRect } from './examPapersApi.ts'
import { del, get, getList, post, put } from './http.ts'
import { path } from './path.ts'

export type HomeworkPhotoAvailability = {
  enabled: boolean
  /** The operators' switch. */
  featureEnabled: boolean
  remaining: number
  dailyQuota: number
}

export type HomeworkPhotoStatus =
  'pending' | 'analyzing' | 'awaiting_confirm' | 'confirmed' | 'partial_failed' | 'failed'

export type HomeworkPhotoTaskRow = {
  id: string
  pageCount: number
  status: HomeworkPhotoStatus
  failedPages: number[]
  createdAt: string
  summary?: { itemCount: number; wrong: number; correctedOk: number }
}

export type HomeworkPhotoBgJob = {
  status: 'idle' | 'running' | 'done' | 'failed' | 'skipped'
  done?: number
  total?: number
  error?: string
}

export type HomeworkPhotoTask = {
  id: string
  status: HomeworkPhotoStatus
  createdByRole?: string
  createdAt: string
  failedPages: number[]
  discardedCount?: number
  bg?: Partial<Record<'proofread' | 'autojudge' | 'attribution' | 'draft', HomeworkPhotoBgJob>>
}

export type HomeworkBlockType = 'question' | 'response' | 'correction' | 'other'
export type TeacherMark = 'none' | 'right' | 'wrong' | 'partial'
export type HomeworkTextIssue = 'missing' | 'extra' | 'garbled' | 'misread'

export type HomeworkPhotoBlock = {
  blockId: string
  type: HomeworkBlockType
  text: string
  /** The proofread text. */
  textFinal?: string
  confidence?: number
  legible?: boolean
  uncertain?: boolean
  formula?: boolean
  teacherMark?: TeacherMark
  bbox?: PageRect
  aiFix?: { text: string; kind: HomeworkTextIssue; reason?: string }
  aiIssue?: { kind: HomeworkTextIssue; reason?: string }
}

export type HomeworkOutcome = 'correct' | 'wrong' | 'partial' | 'undecidable' | 'unknown'

export type HomeworkPhotoVerdict = {
  responseCorrect: HomeworkOutcome
  improvement?: 'improved' | 'unchanged_wrong' | 'regressed' | 'no_correction_needed'
  notAttempted?: 'blank' | 'missing'
  undecidableReason?: string
  keyPoints?: { text: string; hit: boolean; reason?: string; slot?: string }[]
  derivedAnswer?: string
}

export type HomeworkPhotoItem = {
  id: string
  taskId: string
  /** Page and place on it name the item when it is saved or judged. */
  pageIndex: number
  index: number
  blocks: HomeworkPhotoBlock[]
  textConfirmedBy?: 'user' | 'auto_high_confidence' | 'auto_unconfirmed'
  outcome?: HomeworkOutcome
  preOutcome?: HomeworkOutcome
  preOutcomeBasis?: string
  preOutcomeOverturned?: boolean
  verdict?: HomeworkPhotoVerdict
  userOutcome?: HomeworkOutcome
  answerSource?: { level: 'L1' | 'L2' | 'L3'; derivedByAi?: boolean }
  attribution?: { reason?: string; evidence?: string }
  mistakeBookEntryId?: string
}

export type HomeworkPhotoTaskDetail = {
  task: HomeworkPhotoTask
  pages: { status: string }[]
  items: HomeworkPhotoItem[]
}

export type ConfirmedBlocks = {
  blocks: {
    blockId: string
    type: HomeworkBlockType
    textFinal?: string
    teacherMark?: TeacherMark
    uncertain?: boolean
  }[]
  /** Judge without proofreading. */
  skipGate2?: true
}

const photos = (studentId: string) => path`/students/${studentId}/homework-photos`

export const homeworkPhotosApi = {
  availability: (studentId: string) => get<HomeworkPhotoAvailability>(path`${photos(studentId)}/availability`),
  /** Pages are data URLs. */
  createTask: (studentId: string, pages: string[]) =>
    post<{ taskId: string; pageCount: number; ocrModel?: string }>(path`${photos(studentId)}/tasks`, { pages }),
  /** Answers when the recognition has ended. */
  analyze: (studentId: string, taskId: string) =>
    post<{ failedPages: number[] }>(path`${photos(studentId)}/tasks/${taskId}/analyze`),
  getTask: (studentId: string, taskId: string) =>
    get<HomeworkPhotoTaskDetail>(path`${photos(studentId)}/tasks/${taskId}`),
  listTasks: (studentId: string, days = 30) =>
    getList<HomeworkPhotoTaskRow>(path`${photos(studentId)}/tasks?days=${days}`),
  pages: (studentId: string, taskId: string) =>
    getList<{ pageIndex: number; pageId: string }>(path`${photos(studentId)}/tasks/${taskId}/pages`),
  /** Loaded with the user's sign-in. */
  imagePath: (studentId: string, pageId: string) => String(path`${photos(studentId)}/pages/${pageId}/image`),
  cropPage: (studentId: string, pageId: string, rect: PageRect) =>
    put<{ pageIndex: number; width: number; height: number; clearedItems: number }>(
      path`${photos(studentId)}/pages/${pageId}/crop`,
      { rect },
    ),
  saveBlocks: (studentId: string, taskId: string, pageIndex: number, itemIndex: number, blocks: ConfirmedBlocks) =>
    put<Pick<HomeworkPhotoItem, 'textConfirmedBy'>>(
      path`${photos(studentId)}/tasks/${taskId}/items/${pageIndex}/${itemIndex}/blocks`,
      blocks,
    ),
  /** `frozen`: the item had its verdict already and nothing was computed again. */
  judge: (studentId: string, taskId: string, pageIndex: number, itemIndex: number, rejudge = false) =>
    post<{ frozen?: boolean }>(path`${photos(studentId)}/tasks/${taskId}/items/${pageIndex}/${itemIndex}/verdict`, {
      rejudge,
    }),
  arbitrate: (studentId: string, itemId: string, arbitration: { responseCorrect: 'correct' | 'wrong' }) =>
    put(path`${photos(studentId)}/items/${itemId}/arbitration`, arbitration),
  removeTask: (studentId: string, taskId: string) => del(path`${photos(studentId)}/tasks/${taskId}`),
  discardItem: (studentId: string, itemId: string) =>
    del<{ keptMistakeBookEntry?: boolean }>(path`${photos(studentId)}/items/${itemId}`),
  restoreItem: (studentId: string, itemId: string) => post(path`${photos(studentId)}/items/${itemId}/restore`),
  contribute: (
    studentId: string,
    itemId: string,
    contribution: { consented?: boolean; [field: string]: unknown } = {},
  ) =>
    post<unknown>(path`${photos(studentId)}/items/${itemId}/contribute`, {
      ...contribution,
      consented: contribution.consented ?? true,
    }),
}
