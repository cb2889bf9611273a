import { useEffect, useMemo } from 'react'
import { isOneOf } from '#domain/lookup.ts'
import {
  MORPHEME_TYPES,
  MORPHEME_WORD_MAX_LENGTH,
  normalizeAffix,
  normalizeWord,
  tokenizeEnglishWords,
} from '#domain/words.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { type MorphemeDef, type MorphemeFamily, vocabularyApi, type WordRoot } from '#service/api/vocabularyApi.ts'
import { createStore, type Store, useStore } from '#service/store.ts'
import { readable } from '#service/unreadable.ts'
import type { MorphemeSegment, RootMark } from './MorphemeText.tsx'

export type { MorphemeDef } from '#service/api/vocabularyApi.ts'

const WORDS_A_REQUEST = 120
const DEFINITIONS_A_REQUEST = 60
/** Never part of a word. */
const SEPARATOR = '\u0001'

// Everything learned is kept as long as the program runs; null stands for "asked, there is none".
const segmentsOf = new Map<string, readonly MorphemeSegment[] | null>()
const rootMarks = new Map<string, RootMark | null>()
const definitions = new Map<string, MorphemeDef>()
const requests = new Map<string, Promise<void>>()

// Components that read a cache draw again when its count changes.
const segmentChanges = createStore(0)
const rootMarkChanges = createStore(0)
const definitionChanges = createStore(0)
const announce = (changes: Store<number>) => changes.set((count) => count + 1)

const coreList = createStore<readonly MorphemeDef[] | null>(null)
/** Null until the setting is known. */
const markingSwitch = createStore<boolean | null>(null)

/** Whoever asks for the same while it is under way waits for the one request. */
function shareRequest(key: string, load: () => Promise<void>): Promise<void> {
  const running = requests.get(key)
  if (running) return running
  const request = load().finally(() => requests.delete(key))
  requests.set(key, request)
  return request
}

/** The words of a text that can have morphemes, each once. */
function markableWords(text: string | null | undefined): string[] {
  const words = tokenizeEnglishWords(text).map(({ word }) => normalizeWord(word))
  return [...new Set(words)].filter((word) => word.length >= 2 && word.length <= MORPHEME_WORD_MAX_LENGTH)
}

const pendingMorphemeWords = (text: string): string[] =>
  markableWords(text).filter((word) => !segmentsOf.has(word) || !rootMarks.has(word))

const isSpan = ({ start, end }: { start: number; end: number }) =>
  Number.isInteger(start) && Number.isInteger(end) && end > start

const toRootMark = (root: WordRoot | undefined): RootMark | null =>
  root && isSpan(root)
    ? {
        ...root,
        variant: root.variant || root.rootKey,
        meaning: root.meaning || root.rootMeaning,
        variants: Array.isArray(root.variants) ? root.variants : [],
      }
    : null

function loadSegmentBatch(words: readonly string[], studentId: string): Promise<void> {
  const batch = words.slice(0, WORDS_A_REQUEST)
  return shareRequest(['segments', ...batch].join(SEPARATOR), async () => {
    const answer = await vocabularyApi.morphemes(studentId, batch).catch(() => null)
    // Nothing is known of these words, so that the next text that holds them asks again.
    if (!answer) return
    for (const { word, segments, root } of answer) {
      const key = normalizeWord(word)
      const complete = (segments ?? []).filter(({ text }) => text).map(completeSegment)
      if (complete.length > 0) segmentsOf.set(key, complete)
      const mark = toRootMark(root)
      if (mark) rootMarks.set(key, mark)
    }
    for (const word of batch) {
      if (!segmentsOf.has(word)) segmentsOf.set(word, null)
      if (!rootMarks.has(word)) rootMarks.set(word, null)
    }
    announce(segmentChanges)
    announce(rootMarkChanges)
  })
}

function completeSegment(segment: MorphemeSegment): MorphemeSegment {
  const label = segment.label || segment.text
  return { ...segment, label, key: segment.key || normalizeAffix(label) }
}

const loadRootMark = (word: string, studentId: string): Promise<void> =>
  shareRequest(['root', word].join(SEPARATOR), async () => {
    const answer = await vocabularyApi.rootTree(studentId, word).catch(() => undefined)
    if (answer === undefined) return
    rootMarks.set(word, toRootMark(answer?.primary))
    announce(rootMarkChanges)
  })

const loadMorphemeDefBatch = (keys: readonly string[], studentId: string): Promise<void> =>
  shareRequest(['definitions', ...keys].join(SEPARATOR), async () => {
    const answer = await vocabularyApi.morphemeDefs(studentId, [...keys]).catch(() => null)
    for (const definition of answer ?? []) {
      const key = normalizeAffix(definition.key)
      const type = isOneOf(MORPHEME_TYPES, definition.type) ? definition.type : 'unknown'
      if (key) definitions.set(key, { ...definition, type })
    }
    announce(definitionChanges)
  })

/** The segments and roots of a text's words, by normalised word; what isn't known yet is loaded. */
export function useTextMorphemes(text: string | null | undefined, studentId: string | null | undefined) {
  const changes = [useStore(segmentChanges), useStore(rootMarkChanges)]
  useEffect(() => {
    if (!text || !studentId) return
    let wanted = true
    const tried = new Set<string>()
    const load = async () => {
      while (wanted) {
        const batch = pendingMorphemeWords(text)
          .filter((word) => !tried.has(word))
          .slice(0, WORDS_A_REQUEST)
        if (batch.length === 0) return
        for (const word of batch) tried.add(word)
        await loadSegmentBatch(batch, studentId)
      }
    }
    void load()
    return () => {
      wanted = false
    }
  }, [text, studentId])

  return useMemo(() => {
    const morphemes = new Map<string, readonly MorphemeSegment[]>()
    const roots = new Map<string, RootMark>()
    for (const word of markableWords(text)) {
      const segments = segmentsOf.get(word)
      const root = rootMarks.get(word)
      if (segments) morphemes.set(word, segments)
      if (root) roots.set(word, root)
    }
    return { morphemes, roots }
  }, [text, ...changes])
}

export function useWordSegments(word: string | null | undefined, studentId: string | null | undefined) {
  return useTextMorphemes(word, studentId).morphemes.get(normalizeWord(word)) ?? null
}

export function useRootMark(word: string | null | undefined, studentId: string | null | undefined): RootMark | null {
  useStore(rootMarkChanges)
  const key = normalizeWord(word)
  useEffect(() => {
    if (key && studentId && !rootMarks.has(key)) void loadRootMark(key, studentId)
  }, [key, studentId])
  return rootMarks.get(key) ?? null
}

/** Whether words are to be shown with their morphemes; false until the setting is known. */
export function useMorphemeMarking(): boolean {
  useStore(segmentChanges)
  const enabled = useStore(markingSwitch)
  useEffect(() => {
    if (markingSwitch.get() !== null) return
    void shareRequest('marking', async () => {
      const setting = await userSettingsApi.getMorphemeMarking().catch(() => null)
      // The pupil may have switched meanwhile.
      markingSwitch.set((present) => present ?? setting?.enabled !== false)
    })
  }, [])
  return enabled === true
}

export function setMorphemeMarkingEnabled(enabled: boolean): void {
  if (!enabled) segmentsOf.clear()
  markingSwitch.set(enabled)
}

/** The known definitions of some morphemes, by normalised key and in the order of the keys; the others are loaded. */
export function useMorphemeDefs(
  keys: readonly (string | null | undefined)[],
  studentId: string | null | undefined,
): ReadonlyMap<string, MorphemeDef> {
  const changes = useStore(definitionChanges)
  const wanted = [...new Set(keys.map(normalizeAffix))]
    .filter((key) => key && key.length <= MORPHEME_WORD_MAX_LENGTH)
    .slice(0, DEFINITIONS_A_REQUEST)
  const list = wanted.join(SEPARATOR)
  // biome-ignore lint/correctness/useExhaustiveDependencies: `list` stands for `wanted`
  useEffect(() => {
    const missing = wanted.filter((key) => !definitions.has(key))
    if (studentId && missing.length > 0) void loadMorphemeDefBatch(missing, studentId)
  }, [list, studentId])
  // biome-ignore lint/correctness/useExhaustiveDependencies: `list` stands for `wanted`
  return useMemo(
    () =>
      new Map(
        wanted.flatMap((key) => {
          const definition = definitions.get(key)
          return definition ? [[key, definition]] : []
        }),
      ),
    [list, changes],
  )
}

/** What the list is until it has been loaded. */
export const UNKNOWN_CORE: readonly MorphemeDef[] = []

/** The morphemes most worth knowing. Loaded once: the first limit asked for holds as long as the program runs. */
export function useCoreMorphemes(studentId: string | null | undefined, limit = 24): readonly MorphemeDef[] {
  const list = useStore(coreList)
  useEffect(() => {
    if (!studentId || coreList.get()) return
    void shareRequest('core', async () => {
      const answer = await vocabularyApi
        .morphemeDefsCore(studentId, { limit })
        .then(readable)
        .catch(() => null)
      coreList.set(answer ?? [])
    })
  }, [studentId, limit])
  return list ?? UNKNOWN_CORE
}

/** The words that share a morpheme; null without a request when nothing is left of the key. */
export async function loadMorphemeFamily(
  studentId: string,
  key: string,
  options?: { limit?: number; level?: string },
): Promise<MorphemeFamily | null> {
  const normalized = normalizeAffix(key)
  return normalized ? vocabularyApi.morphemeFamily(studentId, normalized, options) : null
}

// Further names of the same hooks. Call them by their own, which the linter holds to the rules of hooks.
export {
  useCoreMorphemes as coreMorphemes,
  useMorphemeDefs as morphemeDefsFor,
  useMorphemeMarking as morphemeMarkingEnabled,
  useRootMark as rootMarkOf,
  useTextMorphemes as textMorphemes,
  useWordSegments as wordSegments,
}
