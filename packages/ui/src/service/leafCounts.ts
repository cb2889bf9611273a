import { windowStorage } from './store.ts'

const ENGLISH_TREE_LEAF_COUNTS_KEY = 'vellora.english-tree.leafcounts.v1'
const MAX_AGE_MS = 2 * 60 * 60 * 1000
const MAX_AHEAD_MS = 60 * 1000

interface EnglishTreeLeafCounts {
  /** The growth value at which they were counted. */
  g: number
  at: number
  counts: Record<string, number>
}

/** Keeps how many leaves each twig of the English tree carries, for the next answers that are sent. */
export function storeEnglishTreeLeafCounts(growth: number, counts: Record<string, number>): void {
  const record: EnglishTreeLeafCounts = { g: growth, at: Date.now(), counts }
  windowStorage.setJson(ENGLISH_TREE_LEAF_COUNTS_KEY, record)
}

/** They decide what an answer earns, so they must not go along with the next pupil's answers. */
export const forgetEnglishTreeLeafCounts = (): void => windowStorage.remove(ENGLISH_TREE_LEAF_COUNTS_KEY)

/** Adds the leaf counts to an answer when the tree was seen lately. */
export function withEnglishTreeLeafCounts<Payload extends object>(
  payload: Payload,
): Payload & { englishTreeLeafCounts?: Record<string, number> } {
  const stored = windowStorage.getJson(ENGLISH_TREE_LEAF_COUNTS_KEY) as { at?: unknown; counts?: unknown } | null
  const at = stored?.at
  if (typeof at !== 'number' || !Number.isFinite(at)) return payload
  const age = Date.now() - at
  if (age > MAX_AGE_MS || age < -MAX_AHEAD_MS) return payload
  if (typeof stored?.counts !== 'object' || stored.counts === null) return payload
  const entries = Object.entries(stored.counts)
    .map(([twig, count]) => [twig, Math.floor(Number(count))] as const)
    .filter(([twig, count]) => twig !== '' && Number.isFinite(count) && count >= 0)
  return entries.length > 0 ? { ...payload, englishTreeLeafCounts: Object.fromEntries(entries) } : payload
}

interface TreeSnapshot {
  nodes: readonly { id: string; kind: string }[]
  leaves: readonly { leafId: string }[]
}

/** Twig id to number of leaves. A leaf belongs to the first twig among itself and its three nearest ancestors. */
export function countLeavesPerTwig(
  snapshot: TreeSnapshot | null | undefined,
  parentOf: (id: string) => string | null | undefined,
): Record<string, number> {
  const counts: Record<string, number> = {}
  const twigs = new Set(snapshot?.nodes.filter((node) => node.kind === 'twig').map((node) => node.id))
  for (const { leafId } of snapshot?.leaves ?? []) {
    let id: string | null | undefined = leafId
    for (let looked = 0; id && looked < 4; looked++) {
      if (twigs.has(id)) {
        counts[id] = (counts[id] ?? 0) + 1
        break
      }
      id = parentOf(id)
    }
  }
  return counts
}
