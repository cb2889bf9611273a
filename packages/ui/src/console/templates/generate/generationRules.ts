/*
 * Turns a plan into the request for batch generation, one poll of a background job into a patch
 * for its task, and a list of templates into tallies. Nothing here keeps state: the poll returns
 * just the fields it learned.
 */
import { countEach } from '#domain/lists.ts'
import { failureMessage } from '#kit/data/errorText.ts'
import {
  type GenerationPlanRow,
  type GenerationRequest,
  type GenerationResult,
  type TemplateRecord,
  templatesAdminApi,
} from '#service/api/templatesAdminApi.ts'
import { apiBaseUrl } from '#service/identity.ts'

export interface Plan {
  kpId: string
  kpName: string
  rows: GenerationPlanRow[]
}

/**
 * Spreads each inclusive difficulty range into a list: min 2 and max 4 give length 3 and so [2, 3,
 * 4]. Equal bounds give one entry, a max below min an empty list.
 */
export const generationRequestOf = ({ kpId, rows }: Plan): GenerationRequest => ({
  knowledgePointId: kpId,
  plan: rows.map(({ type, min_difficulty: min, max_difficulty: max }) => ({
    type,
    difficulties: Array.from({ length: max - min + 1 }, (_, step) => min + step),
  })),
})

export interface GenerationTask {
  id: number
  kpId: string
  kpName: string
  status: 'running' | 'done' | 'error'
  jobId?: string
  /** Only of a task in the background. */
  jobState?: string
  result?: GenerationResult
  error?: string
}

/** What one look at a background job tells of its task. */
export async function pollGenerationJob(jobId: string): Promise<Partial<GenerationTask>> {
  const { status, result, error } = await templatesAdminApi.generateStatus(jobId)
  if (status === 'completed') return { status: 'done', result }
  if (status === 'failed') return { status: 'error', error: error || '生成失败' }
  if (status === 'not_found') return { status: 'error', error: '异步任务不存在' }
  // `status` is left out here, so laying this patch over a running task keeps it running.
  return { jobState: status }
}

/** All but the total are counted over the templates that the answer lists. */
export interface TemplateCounts {
  total: number
  active: number
  offline: number
  byDifficulty: [key: string, count: number][]
  byType: [type: string, count: number][]
}

export function countTemplates(total: number, items: TemplateRecord[]): TemplateCounts {
  // Whatever is not exactly 'active' ends up in `offline`, which is found by subtraction.
  const active = items.filter(({ status }) => status === 'active').length
  // Sorted as numbers before the labels are made, since as text d10 would come before d2.
  const difficulties = items.map(({ difficulty }) => difficulty).sort((one, other) => one - other)
  return {
    total,
    active,
    offline: items.length - active,
    byDifficulty: [...countEach(difficulties.map((difficulty) => `d${difficulty}`))],
    byType: [...countEach(items.map(({ type }) => type))],
  }
}

/**
 * Just this exact message, which Chromium gives when a fetch gets no response, leads to the reload
 * hint.
 */
export const countFailureText = (reason: string, failure: unknown): string =>
  failureMessage(failure, '') === 'Failed to fetch'
    ? 'Failed to fetch — 网络/渲染进程异常,请按 Ctrl+Shift+R 硬刷新,或在桌面窗口的菜单里选「查看 → 重新加载」'
    : `${reason}(请求 ${apiBaseUrl()}/admin/templates)`
