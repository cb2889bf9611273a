import { cutTo } from '#domain/texts.ts'
import type { ConceptionContent, DraftOutline } from '#service/api/writingApi.ts'
import { mainNodes } from '../chain.ts'

export type MarkStatus = DraftOutline['marks'][number]['status']

/** A place of the conception that a check can point at. */
export type OutlineAnchor = { ref: string; kind: 'opening' | 'node' | 'ending'; short: string; label: string }

export interface OutlineProgress {
  scope: 'none' | DraftOutline['scope']
  statusOf: Map<string, MarkStatus>
  /** The last anchor that was reached; −1 when none was. */
  atIndex: number
  done: number
  partial: number
  total: number
  note?: string
}

export const MARK_STATUS_LABELS: Record<MarkStatus, string> = { done: '写到了', partial: '写了一半', none: '还没写到' }

const RANKS: Record<MarkStatus, number> = { done: 3, partial: 2, none: 1 }
const ROLE_TAGS: Record<string, string> = { climax: '【高潮】', turn: '【转折】' }

export function buildOutlineAnchors({ opening, narrative, ending }: ConceptionContent): OutlineAnchor[] {
  const anchors: OutlineAnchor[] = []
  const add = (ref: string, kind: OutlineAnchor['kind'], short: string, more: string) =>
    anchors.push({ ref, kind, short, label: cutTo(short + more, 40) })
  const typeOf = (step?: { type?: string }) => (step?.type?.trim() ? `（${step.type.trim()}）` : '')

  const draft = opening?.draft?.trim()
  if (typeOf(opening) || draft) add('opening', 'opening', '开头', typeOf(opening) + (draft ? `：${draft}` : ''))
  const nodes = mainNodes(narrative?.nodes).filter(({ event }) => event?.trim())
  for (const [at, { id, role, detail, event }] of nodes.entries()) {
    const ref = id?.trim()
    if (!ref || anchors.some((anchor) => anchor.ref === ref)) continue
    add(
      ref,
      'node',
      `第 ${at + 1} 步`,
      `${ROLE_TAGS[role ?? ''] ?? ''}${detail === '详' ? '（详写）' : ''}：${event?.trim()}`,
    )
  }
  if (typeOf(ending) || ending?.draft?.trim()) add('ending', 'ending', '结尾', typeOf(ending))
  return anchors
}

type CheckedOutline = { outline?: DraftOutline; stale: boolean; at?: string }

/** Paragraphs add up to their best status; the latest look at the whole article then overrules them. */
export function computeOutlineProgress(
  outlines: readonly CheckedOutline[],
  anchors: readonly OutlineAnchor[],
): OutlineProgress {
  const timeOf = ({ at }: CheckedOutline) => Date.parse(at ?? '') || 0
  const inScope = (scope: DraftOutline['scope']) =>
    outlines.filter(({ stale, outline }) => !stale && outline?.scope === scope)
  const paragraphs = inScope('paragraph')
  const overall = inScope('overall')
    .sort((a, b) => timeOf(a) - timeOf(b))
    .at(-1)?.outline

  const statusOf = new Map<string, MarkStatus>()
  for (const { ref, status } of paragraphs.flatMap(({ outline }) => outline?.marks ?? [])) {
    const held = statusOf.get(ref)
    if (!held || RANKS[status] > RANKS[held]) statusOf.set(ref, status)
  }
  for (const { ref, status } of overall?.marks ?? []) statusOf.set(ref, status)

  const statuses = anchors.map(({ ref }) => statusOf.get(ref))
  return {
    scope: overall ? 'overall' : paragraphs.length > 0 ? 'paragraph' : 'none',
    statusOf,
    atIndex: statuses.findLastIndex((status) => status === 'done' || status === 'partial'),
    done: statuses.filter((status) => status === 'done').length,
    partial: statuses.filter((status) => status === 'partial').length,
    total: anchors.length,
    note: overall?.note || undefined,
  }
}

export function outlineNoteLines(outline: DraftOutline, anchors: readonly OutlineAnchor[]): string[] {
  const marks = outline.marks ?? []
  if (outline.scope === 'paragraph') {
    if (marks.length === 0) return ['这一段还没对到构思里的某一步（过渡段也可以不对应）。']
    const nameOf = (ref: string) => anchors.find((anchor) => anchor.ref === ref)?.short ?? ref
    return [
      `这一段对应：${marks.map(({ ref, status }) => `${nameOf(ref)} · ${MARK_STATUS_LABELS[status]}`).join('，')}`,
    ]
  }
  const marked = (isReached: boolean) =>
    anchors.filter((anchor) => marks.some(({ ref, status }) => ref === anchor.ref && (status !== 'none') === isReached))
  const last = marked(true).at(-1)
  const missing = marked(false).map(({ short }) => short)
  const lines = [`${last ? `整篇写到 ${last.short}` : '整篇还没写到构思里的任何一步'}（共 ${anchors.length} 个位置）`]
  if (missing.length > 0)
    lines.push(`还差：${missing.slice(0, 3).join('、')}${missing.length > 3 ? ` 等 ${missing.length} 处` : ''}`)
  return lines
}
