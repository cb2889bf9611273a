import { useEffect, useRef, useState } from 'react'
import { countEach } from '#domain/lists.ts'
import { useLatest } from '#kit/data/latest.ts'
import { CURRICULUM_SOURCES, type CurriculumSource } from '../../curriculumSources.ts'
import { curriculumItemMatches, flattenCurriculum } from './curriculumRules.ts'

export const CROSS_SUBJECT_HIT_LIMIT = 40
const PAUSE_MS = 250

export interface CurriculumHit {
  subjectId: string
  subject: string
  code: string
  name: string
}

export interface CrossSubjectResult {
  loading: boolean
  hits: CurriculumHit[]
}

/** Loads one module after another and tells of the hits so far, for as long as `publish` says that it is wanted. */
async function searchSubjects(
  sources: readonly CurriculumSource[],
  words: string,
  publish: (result: CrossSubjectResult) => boolean,
): Promise<void> {
  let hits: CurriculumHit[] = []
  for (const { id: subjectId, subject, load } of sources) {
    if (hits.length >= CROSS_SUBJECT_HIT_LIMIT) break
    if (!publish({ loading: true, hits })) return
    const standard = await load().catch(() => null)
    if (!standard) continue
    const found = flattenCurriculum(standard)
      .filter(({ item }) => curriculumItemMatches(standard, item, words))
      .map(({ item: { code, name } }) => ({ subjectId, subject, code, name }))
    hits = [...hits, ...found].slice(0, CROSS_SUBJECT_HIT_LIMIT)
  }
  publish({ loading: false, hits })
}

export interface CrossSubjectSearch {
  /** Subject and search words: what the result belongs to. */
  key: string
  result: CrossSubjectResult | null
  isAsked: boolean
  ask: () => void
}

/** Goes on by itself when the subject on screen has nothing; `visible` is null until that subject is loaded. */
export function useCrossSubjectSearch(
  source: CurriculumSource,
  text: string,
  visible: number | null,
): CrossSubjectSearch {
  const words = text.trim()
  const key = `${source.id}|${words}`
  const [askedKey, setAskedKey] = useState<string | null>(null)
  const [result, setResult] = useState<(CrossSubjectResult & { key: string }) | null>(null)
  const started = useRef<{ key: string; loading: boolean }>(null)
  const latest = useLatest()
  const isAsked = askedKey === key

  useEffect(() => {
    if (!words || visible === null || (visible > 0 && !isAsked) || started.current?.key === key) return
    const isLatest = latest()
    // The search that this one silences never ends, so it must be able to start again.
    if (started.current?.loading) {
      started.current = null
      setResult(null)
    }
    const others = CURRICULUM_SOURCES.filter((other) => other !== source)
    const publish = (found: CrossSubjectResult) => {
      if (!isLatest()) return false
      started.current = { key, loading: found.loading }
      setResult({ key, ...found })
      return true
    }
    const timer = setTimeout(() => searchSubjects(others, words, publish), PAUSE_MS)
    return () => clearTimeout(timer)
  }, [text, words, key, source, visible, isAsked, latest])

  return { key, result: result?.key === key ? result : null, isAsked, ask: () => setAskedKey(key) }
}

/** "数学 3 · 化学 1", most hits first. */
export function hitsBySubject(hits: readonly CurriculumHit[]): string {
  return [...countEach(hits.map(({ subject }) => subject))]
    .sort(([, one], [, other]) => other - one)
    .map(([subject, count]) => `${subject} ${count}`)
    .join(' · ')
}
