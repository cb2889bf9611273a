/*
 * Keeps the list of words a pupil has looked up and drives a dialog through one lookup at a time.
 * Picking a word puts the dialog at its confirm stage; showing it fetches the explanation, and one
 * with senses is then recorded, which moves the word to the front of the list. The two calls fail
 * apart: without an explanation the dialog gets an error, without a record only a note.
 */
import { useCallback, useEffect, useMemo, useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type ClassicsAddWordResult, type ClassicsWordBook, classicsApi } from '#service/api/classicsApi.ts'
import { vocabularyApi, type WordDetail } from '#service/api/vocabularyApi.ts'
import type { WordDialogProps } from './ClassicsWordDialog.tsx'
import { type ClassicsWordPick, recordedNote } from './lookup.ts'

interface Lookup {
  pick: ClassicsWordPick | null
  stage: WordDialogProps['stage']
  detail?: WordDetail
  note?: string
  error?: string
}

/** The words that the pupil has looked up, and the dialog in which one more is. */
export function useWordLookup(studentId: string, bookId: string, chapterIndex: number) {
  const loaded = useAsyncData(() => classicsApi.words(studentId), [studentId])
  // Apart from what was loaded, since a lookup begins a list also where none could be read.
  const [book, setBook] = useState<ClassicsWordBook | null>(null)
  useEffect(() => {
    // A book that comes without words gets an empty list, since the code below maps and searches
    // it.
    if (loaded.data) setBook({ ...loaded.data, words: loaded.data.words ?? [] })
  }, [loaded.data])
  const lookedUp = useMemo(() => new Set(book?.words.map(({ key }) => key)), [book])

  const action = useAction()
  const [lookup, setLookup] = useState<Lookup>({ pick: null, stage: 'confirm' })
  const change = (part: Partial<Lookup>) => setLookup((before) => ({ ...before, ...part }))
  // Replaces the whole state instead of patching it, so no detail, note or error of the last word
  // stays behind.
  const pickWord = useCallback((pick: ClassicsWordPick | null) => setLookup({ pick, stage: 'confirm' }), [])
  const { pick } = lookup

  function takeRecorded(recorded: ClassicsAddWordResult) {
    const { word, due } = recorded
    // An older entry with the same key is dropped: keys a, b and a recorded b give b, a.
    setBook((before) => ({ due, words: [word, ...(before?.words ?? []).filter(({ key }) => key !== word.key)] }))
    change({ note: recordedNote(recorded) })
  }

  function lookUpClassicsWord() {
    if (!pick) return
    const { word, sentenceIndex } = pick
    setLookup({ pick, stage: 'detail' })
    const explainAndRecord = async () => {
      const detail = await vocabularyApi.wordDetail(studentId, word)
      change({ detail })
      if (!detail.senses?.length) return
      // The second handler turns a failed record into a note; without it action.run would report
      // the lookup itself as failed.
      await classicsApi
        .addWord(studentId, { word, bookId, chapterIndex, sentenceIndex })
        .then(takeRecorded, () => change({ note: '解释照给，但这次没能记进阅读清单（网络或服务暂时不通）。' }))
    }
    action.run(explainAndRecord, {
      onFailed: () => change({ error: '没查到：网络或服务暂时不通，稍后再点一次这个词。' }),
    })
  }

  const busy = action.busy()
  const dialog: WordDialogProps = {
    ...lookup,
    busy,
    entry: book?.words.find(({ key }) => key === pick?.key),
    onShow: lookUpClassicsWord,
    // Ignored while a lookup runs, because change() merges the answer into whatever lookup is
    // current when it arrives.
    onClose: () => busy || pickWord(null),
  }
  return { book, failed: loaded.error !== null, lookedUp, pickWord, dialog }
}
