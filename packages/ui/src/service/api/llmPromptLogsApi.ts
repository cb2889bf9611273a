/*
 * Reads the log of prompts sent to language models, for the admin console. Records arrive in
 * groups, by question or by scene, with separate limits on the groups and on the records in each.
 * Lists may come without the prompt texts, in which case `recordPrompt` fetches a single one by
 * the record's id.
 */
import { get } from './http.ts'
import { path } from './path.ts'

export type PromptLogRecord = {
  id: string
  at: string
  scene?: string | null
  templateKey?: string
  model: string
  durationMs?: number
  ok: boolean
  errorMessage?: string
  promptChars?: number
  prompt?: string | null
  promptOmitted?: boolean
  truncated?: boolean
}

export type QuestionPromptGroup = { questionId: string; lastAt: string; count: number; logs: PromptLogRecord[] }

export type ScenePromptGroup = {
  scene: string | null
  inferred?: boolean
  inferredCount?: number
  lastAt: string
  count: number
  logs: PromptLogRecord[]
}

/**
 * `hitRate` may be null, so check it before formatting it as a number.
 */
type CacheUse = { sampled: number; hitRate: number | null; hitTokens: number; missTokens: number }

export type PromptLogSummary = {
  total: number
  today: number
  questions: number
  retentionDays: number
  byScene: { scene: string | null; count: number }[]
  /**
   * The same four figures twice: once over everything, then once for each scene.
   */
  cache: CacheUse & { byScene: (CacheUse & { scene: string | null })[] }
}

export const llmPromptLogsApi = {
  // The defaults allow up to 10 groups of 30 records, so 300 in one answer.
  recent: (questions = 10, perQuestion = 30) =>
    get<{ groups: QuestionPromptGroup[] }>(
      path`/admin/llm-prompt-logs/recent?questions=${questions}&perQuestion=${perQuestion}`,
    ),
  byQuestion: (questionId: string) => get<unknown>(path`/admin/llm-prompt-logs/questions/${questionId}`),
  /** Without `prompts` the records come without their texts. */
  unscoped: (scenes = 20, perScene = 10, prompts = false) =>
    get<{ groups: ScenePromptGroup[] }>(
      path`/admin/llm-prompt-logs/unscoped?scenes=${scenes}&perScene=${perScene}&prompts=${prompts ? 1 : 0}`,
    ),
  /** Null once the text was purged. */
  recordPrompt: (recordId: string) => get<{ prompt: string | null }>(path`/admin/llm-prompt-logs/records/${recordId}`),
  summary: () => get<PromptLogSummary>(path`/admin/llm-prompt-logs/summary`),
}
