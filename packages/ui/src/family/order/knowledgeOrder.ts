import { groupBy, toggled } from '#domain/lists.ts'
import type { SubjectRequirementGroup } from '#service/api/textbookSyncApi.ts'

export type RequirementRow = SubjectRequirementGroup['items'][number] & Omit<SubjectRequirementGroup, 'items'>

/** The requirements of one subject. */
export interface Library {
  rows: readonly RequirementRow[]
  byId: ReadonlyMap<string, RequirementRow>
  stages: readonly string[]
}

export interface StageFilter {
  all: boolean
  chosen: readonly string[]
}

export const ALL_STAGES: StageFilter = { all: true, chosen: [] }

const stagesOf = (rows: readonly RequirementRow[]) => [...new Set(rows.map(({ stage }) => stage))]

export function libraryOf(groups: readonly SubjectRequirementGroup[]): Library {
  const rows = groups.flatMap(({ items, ...group }) => (items ?? []).map((item) => ({ ...item, ...group })))
  return { rows, byId: new Map(rows.map((row) => [row.reqId, row])), stages: stagesOf(rows) }
}

export function stageScopeText(rows: readonly RequirementRow[]): string {
  const stages = stagesOf(rows)
  const first = stages.slice(0, 2).join(' + ') || '—'
  return stages.length > 2 ? `${first} 等 ${stages.length} 个` : first
}

export function withStageToggled({ chosen }: StageFilter, stage: string, stages: readonly string[]): StageFilter {
  const next = toggled(chosen, stage)
  return { all: stages.every((each) => next.includes(each)), chosen: next }
}

export const rowsInScope = ({ rows }: Library, { all, chosen }: StageFilter): readonly RequirementRow[] =>
  all ? rows : rows.filter(({ stage }) => chosen.includes(stage))

export function candidatesOf(rows: readonly RequirementRow[], order: readonly string[]): RequirementRow[] {
  const arranged = new Set(order)
  return rows.filter(({ reqId }) => !arranged.has(reqId))
}

export function matchesOf(rows: readonly RequirementRow[], search: string): RequirementRow[] {
  const wanted = search.trim().toLowerCase()
  return rows.filter(({ shortName, text }) => [shortName, text].some((field) => field?.toLowerCase().includes(wanted)))
}

/** Stages, domains and topics that hold a match. Each keeps its place in the library when its first rows are taken. */
export function candidateTree(rows: readonly RequirementRow[], matches: readonly RequirementRow[]) {
  const matching = new Set(matches)
  const branches = (of: readonly RequirementRow[], field: 'stage' | 'domain' | 'topic') =>
    [...groupBy(of, (row) => row[field])]
      .map(([name, all]) => ({ name, all, items: all.filter((row) => matching.has(row)) }))
      .filter(({ items }) => items.length > 0)

  return branches(rows, 'stage').map((stage) => ({
    stage: stage.name,
    count: stage.items.length,
    domains: branches(stage.all, 'domain').map((domain) => ({
      key: `${stage.name}|${domain.name}`,
      domain: domain.name,
      count: domain.items.length,
      topics: branches(domain.all, 'topic').map(({ name, items }) => ({ topic: name, grades: items[0].grades, items })),
    })),
  }))
}

export const withAdded = (order: readonly string[], rows: readonly RequirementRow[]): string[] => [
  ...new Set([...order, ...rows.map(({ reqId }) => reqId)]),
]

export function withMoved(order: string[], reqId: string, by: -1 | 1): string[] {
  const at = order.indexOf(reqId)
  const neighbour = order[at + by]
  return at < 0 || neighbour === undefined ? order : order.with(at, neighbour).with(at + by, reqId)
}

/** Entries that have left the library are stale. */
export const withoutStale = (order: readonly string[], { byId }: Library): string[] =>
  order.filter((reqId) => byId.has(reqId))

export interface OrderCounts {
  total: number
  arranged: number
  stale: number
  rest: number
}

export function orderCounts(order: readonly string[], library: Library): OrderCounts {
  const total = library.rows.length
  const arranged = withoutStale(order, library).length
  return { total, arranged, stale: order.length - arranged, rest: Math.max(0, total - arranged) }
}

export function conclusionOf({ arranged, stale }: OrderCounts): string {
  if (stale > 0) {
    return `已安排 ${arranged} 条在库学习项。另有 ${stale} 条已不在当前课标库中，保存时会一并移除 —— 也可点左侧「清理已失效」先看一眼。`
  }
  return arranged > 0
    ? `已排 ${arranged} 条学习项，系统调整计划时会优先安排它们；未安排的按「先补没练过的、再练久没练的」排序。`
    : '还没有安排任何学习项。从右栏按学段/领域/主题挑几条后点「保存顺序」，系统调整计划时会优先安排它们。'
}

export function saveHintOf(isDirty: boolean, stale: number): string {
  if (!isDirty) return '当前顺序与已保存的一致'
  return stale > 0 ? `把当前顺序写入该学科（会同时移除 ${stale} 条已失效项）` : '把当前顺序写入该学科的学习顺序'
}
