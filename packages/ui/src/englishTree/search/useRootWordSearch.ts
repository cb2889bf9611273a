import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { RootWord } from '#service/api/englishTreeApi.ts'
import { searchRootWords } from './searchRootWords.ts'

/** A point to bring into view; a new `seq` asks again. */
export interface FocusWord {
  x: number
  y: number
  seq: number
}

const isFindKey = ({ ctrlKey, metaKey, altKey, key, code }: KeyboardEvent) =>
  (ctrlKey || metaKey) && !altKey && (key === 'f' || key === 'F' || code === 'KeyF')

/** The search among the root words that have grown (`shown`) of all that there are. */
export function useRootWordSearch(shown: readonly RootWord[] | undefined, all: readonly RootWord[] | undefined) {
  const [isOpen, setOpen] = useState(false)
  const [query, setQuery] = useState('')
  const [cursor, setCursor] = useState(0)
  const [focusWord, setFocusWord] = useState<FocusWord | null>(null)
  const lastSeq = useRef(0)
  const inputRef = useRef<HTMLInputElement>(null)

  const open = useCallback(() => {
    setOpen(true)
    // A panel that opens focuses its input itself; selecting again a frame later would swallow the first letter.
    inputRef.current?.focus()
    inputRef.current?.select()
  }, [])

  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => {
      if (!isFindKey(event)) return
      event.preventDefault()
      event.stopPropagation()
      open()
    }
    window.addEventListener('keydown', onKeyDown, true)
    return () => window.removeEventListener('keydown', onKeyDown, true)
  }, [open])

  const result = useMemo(() => searchRootWords(shown, query), [shown, query])
  const { hits } = result
  const current = hits[Math.min(cursor, hits.length - 1)]
  // The one that the pupil is at comes first, so that its name finds room.
  const highlightWords = useMemo(
    () => (current ? new Set([current.w, ...hits.map(({ w }) => w)]) : null),
    [hits, current],
  )
  const [shownWords, fullWords] = [shown?.length ?? 0, all?.length ?? 0]
  const looksFurther = result.total === 0 && shownWords !== fullWords
  const fullTotal = useMemo(() => (looksFurther ? searchRootWords(all, query).total : 0), [looksFurther, all, query])

  useEffect(() => {
    const point = current?.points[0]
    setFocusWord(point ? { ...point, seq: ++lastSeq.current } : null)
  }, [current])

  const onQuery = (text: string) => {
    setQuery(text)
    setCursor(0)
  }
  const onStep = (step: number) => {
    if (hits.length > 0) setCursor((cursor + step + hits.length) % hits.length)
  }
  const onClose = () => {
    setOpen(false)
    onQuery('')
  }
  const panel = { query, result, cursor, shownWords, fullWords, fullTotal, inputRef, onQuery, onStep, onClose }
  return { isOpen, open, highlightWords, focusWord, panel: { ...panel, onPick: setCursor } }
}
