import { TAG, unescapeHtml } from '#domain/texts.ts'
import { fieldsOf, isRecord } from '#domain/values.ts'
import { formatPercent } from '#kit/format.ts'
import type { ReasoningLevel } from '#service/api/attemptsApi.ts'

type TagTone = 'ok' | 'warn' | 'danger' | 'info'

export interface StrandSummary {
  tags: { text: string; tone: TagTone }[]
  note?: string
  tip?: string
}

/** How a strand of the running analysis names a level; the verdict words some of them otherwise. */
export const LIVE_REASONING_LABELS: Record<ReasoningLevel, string> = {
  clear: '思路清晰',
  partial: '思路部分完整',
  error: '思路有误',
  unclear: '思路还没说清',
  blank: '未写思路',
}

/** The parts of an analysis as the service sends them; any member may be missing. */
interface JudgePart {
  correctness?: { is_correct?: boolean }
  reasoning_quality?: { level?: string; score?: number }
  derived_answer?: string
}
interface DomainPart {
  requirement_completion?: { completion?: number | string }[]
  misconception_hits?: (string | { name?: string; misconception?: string })[]
  theorem_assessment?: string
}
interface CapabilityPart {
  capability_deltas?: { dimension?: string; delta?: number; basis?: string }[]
}
interface TeachPart {
  recommendation?: string
}

const MOST_REQUIREMENTS = 4
const MOST_DIMENSIONS = 6
/** A shorter reason says nothing. */
const SHORTEST_BASIS = 4

export function stripAnalysisMarkup(text: unknown): string {
  return unescapeHtml(String(text ?? '').replace(TAG, ''))
    .replace(/\*\*([^*]+)\*\*/g, '$1')
    .replace(/`([^`]+)`/g, '$1')
    .replace(/^- /gm, '· ')
}

const partOf = <Part extends object>(data: unknown): Partial<Part> => fieldsOf(data) as Partial<Part>
const listOf = <Entry>(list: readonly Entry[] | undefined): Entry[] =>
  Array.isArray(list) ? list.filter((entry) => entry !== null && entry !== undefined) : []

export function summariseJudge(data: unknown): StrandSummary {
  const { correctness, reasoning_quality: quality, derived_answer: derived } = partOf<JudgePart>(data)
  const tags: StrandSummary['tags'] = []
  if (correctness?.is_correct === true) tags.push({ text: '答案正确', tone: 'ok' })
  if (correctness?.is_correct === false) tags.push({ text: '答案有误', tone: 'danger' })
  if (quality?.level) {
    const { level, score } = quality
    const label = LIVE_REASONING_LABELS[level as ReasoningLevel] ?? `思路${level}`
    tags.push({
      text: typeof score === 'number' ? `${label} ${formatPercent(score)}` : label,
      tone: level === 'error' ? 'danger' : level === 'clear' ? 'ok' : 'warn',
    })
  }
  return { tags, note: derived ? `推导答案：${stripAnalysisMarkup(derived)}` : undefined }
}

function completionOf(completion: unknown): number[] {
  const value = typeof completion === 'string' && completion.trim() ? Number(completion) : completion
  return typeof value === 'number' && Number.isFinite(value) ? [Math.round(Math.min(100, Math.max(0, value)))] : []
}

export function summariseDomain(data: unknown): StrandSummary {
  const part = partOf<DomainPart>(data)
  const completions = listOf(part.requirement_completion).flatMap(({ completion }) => completionOf(completion))
  if (completions.length > 0) {
    const unfinished = completions.filter((completion) => completion < 100).length
    return {
      tags: completions.slice(0, MOST_REQUIREMENTS).map((completion) => ({
        text: `掌握度 ${completion}%`,
        tone: completion === 100 ? 'ok' : completion >= 60 ? 'warn' : 'danger',
      })),
      note: unfinished ? `还有 ${unfinished} 项没练到位,已记下具体要补的方向(见下方结果页)` : '这一项已练到位',
    }
  }
  const hits = listOf(part.misconception_hits)
    .map((hit) => String((isRecord(hit) ? hit.name || hit.misconception : hit) ?? '').trim())
    .filter(Boolean)
  const tags: StrandSummary['tags'] = [{ text: '知识点已定位', tone: 'info' }]
  if (hits.length > 0) tags.push({ text: `命中误区 ${hits.length} 处`, tone: 'warn' })
  return {
    tags,
    note: stripAnalysisMarkup(part.theorem_assessment).trim() || undefined,
    tip: hits.length > 0 ? `易错：${hits.join('·')}` : undefined,
  }
}

export function summariseCapability(data: unknown): StrandSummary {
  const changes = listOf(partOf<CapabilityPart>(data).capability_deltas).flatMap(({ dimension, delta, basis }) =>
    typeof delta === 'number' ? [{ dimension, delta, basis }] : [],
  )
  if (changes.length === 0) return { tags: [{ text: '本次未产生能力维度变化', tone: 'info' }] }
  return {
    tags: changes.slice(0, MOST_DIMENSIONS).map(({ dimension, delta }) => ({
      text: `${dimension || '维度'} ${delta >= 0 ? '+' : ''}${delta}`,
      tone: delta >= 0 ? 'ok' : 'danger',
    })),
    note: changes.map(({ basis }) => stripAnalysisMarkup(basis).trim()).find((basis) => basis.length >= SHORTEST_BASIS),
  }
}

/** The advice comes with its own strand, or at the latest with the verdict. */
export function summariseTeach(data: unknown, verdictAdvice?: string): StrandSummary {
  const advice = partOf<TeachPart>(data).recommendation || verdictAdvice
  return { tags: [], note: advice ? stripAnalysisMarkup(advice) : undefined }
}
