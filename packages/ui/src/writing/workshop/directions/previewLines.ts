import { DETAIL_KIND_LABELS, MATERIAL_KIND_LABELS } from '../forms/kinds.ts'

export const DIRECTION_KIND_LABELS: Record<string, string> = {
  ...MATERIAL_KIND_LABELS,
  ...DETAIL_KIND_LABELS,
  sense: '五感',
}

/** A line with a tag is a smaller remark under the others. */
type PreviewLine = { text: string; tag?: string }

type Loose = Record<string, unknown>

// A direction is a model's work, so no field is taken for what it should be.
const text = (value: unknown) => (typeof value === 'string' ? value : '')
const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
const rows = (value: unknown) => list(value).map((row) => (row ?? {}) as Loose)
const kindLabel = (kind: unknown) => DIRECTION_KIND_LABELS[text(kind)] ?? text(kind)
const remark = (type: unknown, ...more: string[]): PreviewLine => ({
  tag: '类型',
  text: [text(type), ...more.filter(Boolean)].join('\u3000·\u3000'),
})

const ROLE_MARKS: Record<string, string> = { turn: '【转折】', climax: '【高潮】' }

export function previewLines(stepKey: string, content: object, nodeLabel: (id: string) => string): PreviewLine[] {
  const payload = (content ?? {}) as Loose
  const node = (id: unknown) => nodeLabel(text(id))
  const items = rows(payload.items)
  switch (stepKey) {
    case 'theme':
      return [{ text: `「${text(payload.sentence)}」` }]
    case 'materials':
      return [
        ...items.map((item, at) => ({
          text: `${at + 1}. [${kindLabel(item.kind)}] ${text(item.text)}${text(item.nodeRef) && `\u3000→ ${node(item.nodeRef)}`}`,
        })),
        ...items.map(({ purpose }) => ({ tag: '为什么用它', text: text(purpose) })).filter((line) => line.text),
      ]
    case 'narrative':
      return rows(payload.nodes).map(({ event, detail, role }, at) => ({
        text: `${at + 1}. ${text(event)}${detail === '详' ? '（详写）' : ''}${ROLE_MARKS[text(role)] ?? ''}`,
      }))
    case 'emotion': {
      const points = rows(payload.points).map(
        ({ nodeId, label, intensity }) =>
          `${node(nodeId)}：${text(label)} ${Number.isFinite(intensity) ? intensity : 0} 分`,
      )
      return [{ text: points.join('\u3000→\u3000') }]
    }
    case 'details':
      return items.map((item) => ({
        text: `[${kindLabel(item.kind)}] ${text(item.text)}\u3000→ ${node(item.nodeRef)}`,
      }))
    case 'opening':
      return [
        { text: text(payload.draft) },
        remark(payload.type, text(payload.purpose), text(payload.echoNodeId) && `呼应 ${node(payload.echoNodeId)}`),
      ]
    case 'ending': {
      const setups = list(payload.setupNodeIds).map(node).join('、')
      const target = text(payload.echoTarget)
      return [
        { text: text(payload.draft) },
        remark(payload.type, target && `呼应${target}`, setups && `铺垫：${setups}`),
      ]
    }
    default:
      return [{ text: '（这一步没有可预览的内容）' }]
  }
}

const MAIN_FIELDS: Record<string, string> = {
  theme: 'sentence',
  opening: 'draft',
  ending: 'draft',
  materials: 'items',
  details: 'items',
  narrative: 'nodes',
  emotion: 'points',
}

/** Whether picking a direction would replace something. */
export function hasStepContent(stepKey: string, content: object): boolean {
  const value = (content as Loose)[MAIN_FIELDS[stepKey] ?? '']
  return list(value).length > 0 || text(value).trim() !== ''
}
