import { useEffect, useMemo, useState } from 'react'
import { type CollocationHit, collocationsApi } from '#service/api/collocationsApi.ts'
import { createStore, useStore } from '#service/store.ts'
import type { CollocationMark } from './MorphemeText.tsx'
import { COLLOCATION_SCAN_MIN_WORDS, normalizePhraseText } from './phrases.ts'

export type { CollocationHit } from '#service/api/collocationsApi.ts'

interface Scan {
  studentId: string
  /** The hits' offsets hold for this text only. */
  text: string
  hits: readonly CollocationHit[]
}

const KEPT_SCANS = 400

/** The scans of this run, oldest first. */
const scans = createStore<ReadonlyMap<string, Scan>>(new Map())

function keepScan(key: string, scan: Scan): void {
  scans.set((present) => {
    const next = new Map(present)
    const [oldest] = next.keys()
    if (!next.has(key) && next.size >= KEPT_SCANS && oldest !== undefined) next.delete(oldest)
    return next.set(key, scan)
  })
}

/** A phrase is collected for one pupil; the same text may have been scanned for another. */
function markCollected(studentId: string, phrase: string, collected: boolean): void {
  const mark = (hit: CollocationHit) => (hit.phrase === phrase ? { ...hit, collected } : hit)
  scans.set(
    (present) =>
      new Map(
        Array.from(present, ([key, scan]) => [
          key,
          scan.studentId === studentId ? { ...scan, hits: scan.hits.map(mark) } : scan,
        ]),
      ),
  )
}

function scanKey(text: string, studentId: string, limit: number): string {
  const plain = normalizePhraseText(text)
  const digest = plain.length <= 120 ? plain : [plain.length, plain.slice(0, 60), plain.slice(-40)].join('|')
  return [studentId, limit, digest].join('::')
}

const isWorthScanning = (text: string) => (text.match(/[a-z][a-z'’-]*/gi)?.length ?? 0) >= COLLOCATION_SCAN_MIN_WORDS

/** Two texts that share a scan may differ in their blanks or, long ones, in the middle. */
const withoutOffsets = ({ start, end, ...hit }: CollocationHit): CollocationHit => hit

const NO_HITS: readonly CollocationHit[] = []

interface ScannerOptions {
  /** Where the text stands, for the pupil's notebook. */
  sourceKind?: string
  sourceRef?: string
  limit?: number
}

/** The collocations of a text, and the way to put them into the pupil's notebook. */
export function useCollocationScanner(
  text: string | null | undefined,
  studentId: string | null | undefined,
  { sourceKind = 'reader', sourceRef, limit = 6 }: ScannerOptions = {},
) {
  const key = useMemo(
    () => (text && studentId && isWorthScanning(text) ? scanKey(text, studentId, limit) : null),
    [text, studentId, limit],
  )
  const scan = useStore(scans).get(key ?? '')
  const hits = useMemo(() => {
    if (!scan) return NO_HITS
    return scan.text === text ? scan.hits : scan.hits.map(withoutOffsets)
  }, [scan, text])

  useEffect(() => {
    if (!key || !text || !studentId || scans.get().has(key)) return
    collocationsApi.scan(studentId, text, limit).then(
      (answer) => keepScan(key, { studentId, text, hits: Array.isArray(answer) ? answer : [] }),
      // Without marks the text reads as well; it is scanned again the next time it is shown.
      () => {},
    )
  }, [key, studentId, text, limit])

  const [collecting, setCollecting] = useState<string | null>(null)
  const collect = async (phrase: string, { viewed }: { viewed?: boolean } = {}): Promise<boolean> => {
    if (!studentId) return false
    if (hits.some((hit) => hit.phrase === phrase && hit.collected)) return true
    setCollecting(phrase)
    markCollected(studentId, phrase, true)
    try {
      await collocationsApi.collect(studentId, { phrase, sourceKind, sourceRef, viewed: viewed === true })
      return true
    } catch {
      markCollected(studentId, phrase, false)
      return false
    } finally {
      setCollecting((present) => (present === phrase ? null : present))
    }
  }
  return { hits, collect, collecting }
}

/** A further name; the linter knows the hook by its own. */
export { useCollocationScanner as CollocationScanner }

const isWordCharacter = (character: string | undefined) => character !== undefined && /[a-z'’-]/i.test(character)

export function isWordSpan(text: string, start = -1, end = -1): boolean {
  return (
    Number.isInteger(start) &&
    Number.isInteger(end) &&
    start >= 0 &&
    end > start &&
    end <= text.length &&
    !isWordCharacter(text[start - 1]) &&
    !isWordCharacter(text[end])
  )
}

const SLOT_WORDS: ReadonlySet<string> = new Set(['sth', 'sb', "sb's", "sth's", 'somebody', 'something'])

/** Where the hits show in a text; of two that overlap the one that begins first. */
export function resolveCollocationMarks(
  text: string | null | undefined,
  hits: readonly CollocationHit[] | null | undefined,
): CollocationMark[] {
  if (!text || !hits) return []
  const marks = hits.flatMap((hit, index) => {
    const phrase = hit.phrase.trim()
    const span = phrase && spanOf(text, phrase, hit)
    return span ? [{ id: `cz-${index}`, phrase, ...span }] : []
  })
  let covered = 0
  return marks
    .sort((a, b) => a.start - b.start)
    .filter(({ start, end }) => {
      if (start < covered) return false
      covered = end
      return true
    })
}

function spanOf(text: string, phrase: string, { start = -1, end = -1 }: CollocationHit) {
  if (isWordSpan(text, start, end)) return { start, end }
  // As written in the phrase, a slot stands nowhere in the text.
  if (phrase.split(/\s+/).some((word) => SLOT_WORDS.has(word.toLowerCase()))) return null
  const at = text.toLowerCase().indexOf(phrase.toLowerCase())
  const found = { start: at, end: at + phrase.length }
  return isWordSpan(text, found.start, found.end) ? found : null
}

/** The marks of a stretch of the text, for pages that draw a text in pieces. */
export function clipMarksToRange(
  marks: readonly CollocationMark[] | null | undefined,
  start: number,
  end: number,
): CollocationMark[] {
  if (!marks || end <= start) return []
  return marks
    .filter((mark) => mark.end > start && mark.start < end)
    .map((mark) => ({ ...mark, start: Math.max(mark.start, start) - start, end: Math.min(mark.end, end) - start }))
}
