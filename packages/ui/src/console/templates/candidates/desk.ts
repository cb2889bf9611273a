// The desk on which candidates lie between their source (chat windows, pasted text, files) and the library.
import { writeErrorText } from '#kit/data/errorText.ts'
import { type BatchCheckRow, type TemplateCandidate, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { createStore, type Store } from '#service/store.ts'
import { offeredName, type PointChoice, subjectOfNode } from '../nodeWalks.ts'
import { parseTemplateReply } from './templateReply.ts'

type WebState = 'idle' | 'running' | 'rereading' | 'done' | 'error'
export type Verdict = Omit<BatchCheckRow, 'index'>
type ResultLine = { ok: boolean; text: string }

export interface DeskState {
  web: WebState
  /** Never changed in place: late work tells by this very list whether it is still wanted. */
  candidates: TemplateCandidate[]
  /** By position. Only files name points; otherwise the chosen one holds for all. */
  points: (string | undefined)[] | null
  /** By position; a gap awaits its check. */
  verdicts: (Verdict | undefined)[]
  progress: { done: number; total: number } | null
  raw: string
  message: string
  results: ResultLine[]
}

export type Desk = Store<DeskState>

/** New candidates take everything that was known by position with them. */
export const laidOut = (candidates: TemplateCandidate[], points: DeskState['points'] = null) => ({
  candidates,
  points,
  verdicts: [],
  progress: null,
})

export const cleared = (web: WebState): DeskState => ({ web, ...laidOut([]), raw: '', message: '', results: [] })

export const createDesk = (): Desk => createStore(cleared('idle'))

export const put = (desk: Desk, fields: Partial<DeskState>): void => desk.set((state) => ({ ...state, ...fields }))

export const isShown = (desk: Desk, candidates: TemplateCandidate[]): boolean => desk.get().candidates === candidates

/** A check that fails gives no verdicts, and storing then treats its candidates as new. */
export const verdictsOn = (...request: Parameters<typeof templatesAdminApi.checkBatch>): Promise<BatchCheckRow[]> =>
  templatesAdminApi.checkBatch(...request).then(
    (answer) => answer?.results ?? [],
    () => [],
  )

export async function precheckCandidates(desk: Desk, candidates: TemplateCandidate[], pointId: string): Promise<void> {
  const verdicts: DeskState['verdicts'] = []
  for (const row of await verdictsOn(pointId, candidates)) verdicts[row.index] = row
  if (isShown(desk, candidates)) put(desk, { verdicts })
}

export async function parsePastedTemplates(desk: Desk, text: string, { pointId, nodes }: PointChoice): Promise<void> {
  if (!text.trim()) return put(desk, { message: '请先粘贴模板 JSON(格式见文本框提示)。' })
  const { items, error } = parseTemplateReply(text, subjectOfNode(pointId, nodes))
  if (!items)
    return desk.set({ ...cleared('error'), raw: text, message: `JSON 解析失败: ${error}(原文已展示在下方,可对照修正)` })
  desk.set({ ...cleared('done'), candidates: items })
  await precheckCandidates(desk, items, pointId)
}

const labelOf = ({ type, difficulty }: TemplateCandidate) => `${type} d${difficulty}`

async function storeOne(candidate: TemplateCandidate, pointId: string, choice: PointChoice): Promise<ResultLine> {
  if (!pointId) return { ok: false, text: `${labelOf(candidate)}: 未确定归属考点(文件名未匹配且未选考点),未入库` }
  const target = `→ ${offeredName(choice, pointId) ?? pointId} | `
  try {
    const stored = await templatesAdminApi.create({ ...candidate, knowledgePointId: pointId, source: 'derived' })
    return { ok: true, text: target + labelOf(stored) }
  } catch (failure) {
    return { ok: false, text: `${target}${labelOf(candidate)}: ${writeErrorText(failure)}` }
  }
}

/** Works from what lay there at the start: the chat windows may deliver others in the minutes that it takes. */
export async function storeTemplateCandidates(desk: Desk, choice: PointChoice): Promise<void> {
  const { candidates, verdicts, points } = desk.get()
  if (candidates.length === 0) return
  const results: ResultLine[] = []
  let skipped = 0
  for (const [place, candidate] of candidates.entries()) {
    if (verdicts[place]?.isDuplicate) {
      skipped++
      results.push({ ok: false, text: `${labelOf(candidate)}: 与现有模板重复,已跳过` })
    } else results.push(await storeOne(candidate, points?.[place] ?? choice.pointId, choice))
  }
  put(desk, { results })
  if (isShown(desk, candidates))
    put(desk, { ...laidOut([]), web: 'idle', message: skipped > 0 ? `跳过重复 ${skipped} 项` : '' })
}

export const discardCandidates = (desk: Desk): void => put(desk, { ...laidOut([]), web: 'idle', message: '' })
