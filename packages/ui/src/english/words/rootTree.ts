import { entryOf } from '#domain/lookup.ts'
import type { RootSplit, RootTree, RootTreeNode } from '#service/api/vocabularyApi.ts'

/** How a word's spelling differs from its parts put together: making, running, happiness, boxes. */
export const SPELLING_CHANGE_LABELS = { edrop: '去 e', double: '双写', y2i: 'y→i', adde: '补 e' } as const

type SpellingChange = keyof typeof SPELLING_CHANGE_LABELS

interface SpellingNote {
  note: (typeof SPELLING_CHANGE_LABELS)[SpellingChange] | null
  /** Index of the segment before the seam where the change lies, or -1. */
  at: number
  /** Whether the segments explain the word. */
  ok: boolean
}

export function spellingChangeNote(segments: readonly { text: string }[], word: string): SpellingNote {
  const parts = segments.map(({ text }) => text.toLowerCase())
  const joined = parts.join('')
  const written = word.toLowerCase()
  if (parts.length <= 1 || joined === written) return { note: null, at: -1, ok: true }

  const changes = parts.every((part) => /^[a-z]+$/.test(part)) ? findChanges(joined, written, seamFinder(parts)) : {}
  for (const change of ['edrop', 'double', 'y2i', 'adde'] as const) {
    const at = changes[change]
    if (at !== undefined) return { note: SPELLING_CHANGE_LABELS[change], at, ok: true }
  }
  return { note: null, at: -1, ok: false }
}

const without = (text: string, at: number) => text.slice(0, at) + text.slice(at + 1)

/** Every single-letter change that leads from the joined parts to the word, with its seam. */
function findChanges(joined: string, written: string, seamAt: (at: number) => number | undefined) {
  const changes: Partial<Record<SpellingChange, number>> = {}
  const longer = joined.length > written.length ? joined : written
  for (let at = 0; at < longer.length; at++) {
    const seam = seamAt(at)
    if (joined.length === written.length + 1) {
      if (joined[at] === 'e' && without(joined, at) === written) changes.edrop = seam ?? -1
    } else if (joined.length === written.length - 1) {
      if (seam === undefined || without(written, at) !== joined) continue
      if (at > 0 && written[at] === written[at - 1]) changes.double = seam
      else if (written[at] === 'e') changes.adde = seam
    } else if (joined[at] === 'y' && written[at] === 'i' && without(joined, at) === without(written, at)) {
      changes.y2i = seam ?? -1
    }
  }
  return changes
}

/** Tells which segment ends at a letter or right beside it. */
function seamFinder(parts: readonly string[]): (at: number) => number | undefined {
  const seams = new Map<number, number>()
  let length = 0
  for (const [index, part] of parts.slice(0, -1).entries()) {
    length += part.length
    seams.set(length, index)
  }
  return (at) => seams.get(at) ?? seams.get(at + 1) ?? seams.get(at - 1)
}

/** The Chinese glosses of a meaning that may be told in two languages. */
export function chineseGlossOf(text: string | null | undefined): string | null {
  if (!text) return null
  const chinese = text.match(/[\u4e00-\u9fa5][\u4e00-\u9fa5，、；;（）()·\s…]*/)?.[0]
  if (!chinese) return text.trim()
  const glosses = chinese
    // What it opened was not Chinese.
    .replace(/[\s(（]+$/, '')
    .split(/[，、；;]/)
    .map((gloss) => gloss.trim())
    .filter(Boolean)
  return [...new Set(glosses)].join('，')
}

export interface SplitRow {
  node: RootTreeNode
  split?: RootSplit
  spelling?: SpellingNote
  /** The word is explained by its segments. */
  isSplit: boolean
}

/** A root's family down to a depth, the nearest relatives first. */
export function splitRowsOf({ nodes, splits }: RootTree, maxDepth: number): SplitRow[] {
  return (nodes ?? [])
    .filter(({ depth }) => depth <= maxDepth)
    .sort((a, b) => a.depth - b.depth || a.word.localeCompare(b.word))
    .map((node) => {
      const split = entryOf(splits ?? {}, node.word)
      const spelling = split && spellingChangeNote(split.segments ?? [], node.word)
      return { node, split, spelling, isSplit: spelling?.ok === true }
    })
}

/** Whether a morpheme is itself a root from which words are derived. */
export function isDerivationRoot(tree: RootTree | null, key: string): tree is RootTree {
  if (!tree || tree.treeSize < 2) return false
  const wanted = key.trim().toLowerCase()
  const root = tree.nodes?.find(({ isRoot }) => isRoot) ?? tree.nodes?.[0]
  return (
    tree.rootKey.trim().toLowerCase() === wanted &&
    root?.word.trim().toLowerCase() === wanted &&
    (root.childCount ?? 0) >= 1
  )
}
